// Things that stand for what the menus sell and show: money, chests, boxes, letters, ribbons.
#pragma once

#include "art/draw/SvgDrawing.h"

#include <vector>

namespace art {

constexpr Rect kPropCanvas = {0, 0, 100, 100};

enum class Metal { Silver, Gold };

SvgDrawing DrawCoin(Metal metal);

/// From a few coins (0) to a chest that cannot hold them all (6).
SvgDrawing DrawMoney(Metal metal, int amount);

struct ChestLook {
    Colour body;
    Colour trim;
    enum class Lid { Closed, OverCoins, OverLight } lid = Lid::Closed;
};

SvgDrawing DrawChest(const ChestLook& look);

/// A box from which things look out.
SvgDrawing DrawCrate(Colour colour, const std::vector<SvgDrawing>& content);

SvgDrawing DrawVipCrown();

enum class Letter { Read, Unread };

SvgDrawing DrawLetter(Letter letter);

/// A screen with an advertisement, or the same struck out.
SvgDrawing DrawVideoAd();
SvgDrawing DrawNoAds();

enum class Award { Star, Heart, Lightning };

/// A rosette in the corner of an offer.
SvgDrawing DrawRosette(Award award, Colour colour);

SvgDrawing DrawMap();
SvgDrawing DrawFishBook();

} // namespace art
