#pragma once

#include "engine/base/Event.h"
#include "engine/base/Geometry.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "game/fishing/catch/view/RodRenderer.h"
#include "game/records/Enums.h"

#include <array>
#include <vector>

namespace engine {
class PolylineRenderer;
class SpriteRenderer;
} // namespace engine

namespace game {

class FishView;
class Splashes;
class Tackle;
class Wreckage;

/// All that is to be seen of a tackle: the rod that bends or breaks, the turning reel, the line, the float
/// that flies, falls in, bobs and dives. Follows the tackle frame by frame and changes nothing of it.
class TackleView : public engine::Component {
public:
    /// What is drawn beside it.
    struct Company {
        FishView& fish;
        Splashes& splashes;
        Wreckage& wreckage;
    };
    TackleView(Tackle& tackle, Company company) : tackle_(tackle), others_(company) {}

    void Created() override;
    void Frame() override;

private:
    /// Where something that swings is, and how fast it moves: it follows a moment late and overshoots.
    struct Spring {
        engine::Vec2 place;
        engine::Vec2 speed;
        void Follow(engine::Vec2 goal, float seconds);
    };
    void LoadPictures();
    engine::SpriteRenderer& AddPicture(engine::SceneObject& parent, const char* name, int order);
    void FollowCatch();
    void Plop();
    void TearLine();
    void BreakRod();
    void ShowRod(float seconds);
    void ShowStump();
    void ShowReel();
    void ShowFloat();
    void ShowFlight(float share);
    void ShowLine();
    /// What flies at the line's end: the float, or lure and bait.
    [[nodiscard]] engine::SpritePtr ThrownPicture() const;
    [[nodiscard]] engine::Vec2 TipInWorld() const;
    [[nodiscard]] engine::Vec2 LineEnd() const;
    [[nodiscard]] float FallAngle() const;
    [[nodiscard]] double Now() const;

    Tackle& tackle_;
    Company others_;
    std::array<RodRenderer::Look, 3> rods_; // by `RodType`
    std::vector<engine::SpritePtr> reels_;  // one turn
    engine::SpritePtr floatPicture_;
    engine::SpritePtr linePicture_; // where a line enters the water
    engine::SpritePtr thrownPicture_;

    RodRenderer* rod_ = nullptr;
    engine::SpriteRenderer* reel_ = nullptr;
    engine::SceneObject* floatObject_ = nullptr;
    engine::SpriteRenderer* float_ = nullptr;
    engine::PolylineRenderer* line_ = nullptr;

    Spring tip_; // in the rod's units
    float reelTurn_ = 0;
    double thrownAt_ = -10;
    double fellAt_ = -10;
    double brokeAt_ = -10;
    float under_ = 0; // 1: a fish has the float
    int fall_ = 0;
    engine::Connections connections_;
};

} // namespace game
