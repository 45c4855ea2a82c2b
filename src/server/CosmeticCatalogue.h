#pragma once

#include "engine/base/Json.h"

#include <cstdint>
#include <span>

namespace server {

struct CosmeticItem {
    std::int64_t id;
    std::int64_t collection;
    const char* slot;
    const char* rarity;
    double dropChance; // percent
    const char* bonusType;
    double bonus;
};

struct CosmeticCollection {
    std::int64_t id;
    const char* name;
    const char* sprite;
    std::span<const CosmeticItem> items;
};

std::span<const CosmeticCollection> CosmeticCollections();
/// Null when there is none.
const CosmeticCollection* FindCollection(std::int64_t id);
const CosmeticItem* FindCosmeticItem(std::int64_t id);

/// From 0, common, to 4, legendary.
int RarityRank(const CosmeticItem& item);

/// The members that describe an item in every answer, its ids apart.
engine::Json Describe(const CosmeticItem& item);

} // namespace server
