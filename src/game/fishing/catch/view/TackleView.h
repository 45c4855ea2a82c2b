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

class PlaceView;
class Tackle;

/// All that is to be seen of a tackle: the rod that bends, the turning reel, the line, the float that flies,
/// falls in, bobs and dives, and its splashes. Follows the tackle frame by frame and changes nothing of it.
class TackleView : public engine::Component {
public:
    TackleView(Tackle& tackle, PlaceView& place) : tackle_(tackle), place_(place) {}

    void Created() override;
    void Frame() override;

private:
    /// Where something that swings is, and how fast it moves: it follows a moment late and overshoots.
    struct Spring {
        engine::Vec2 place;
        engine::Vec2 speed;
        void Follow(engine::Vec2 goal, float seconds);
    };
    struct Splash {
        engine::SpriteRenderer* picture = nullptr;
        double began = -10;
    };

    void LoadPictures();
    engine::SpriteRenderer& AddPicture(engine::SceneObject& parent, const char* name, int order);
    void ShowRod(float seconds);
    void ShowReel();
    void ShowFloat();
    void ShowFlight(float share);
    void ShowLine();
    void ShowSplashes();
    void Ripple(engine::Vec2 point, float size);
    /// What flies at the line's end: the float, or lure and bait.
    [[nodiscard]] engine::SpritePtr ThrownPicture() const;
    [[nodiscard]] engine::Vec2 TipInWorld() const;
    [[nodiscard]] engine::Vec2 LineEnd() const;
    [[nodiscard]] float FallAngle() const;
    [[nodiscard]] double Now() const;

    Tackle& tackle_;
    PlaceView& place_;
    std::array<RodRenderer::Look, 3> rods_; // by `RodType`
    std::vector<engine::SpritePtr> reels_;  // one turn
    std::vector<engine::SpritePtr> splashPictures_;
    engine::SpritePtr floatPicture_;
    engine::SpritePtr linePicture_; // where a line enters the water
    engine::SpritePtr thrownPicture_;

    RodRenderer* rod_ = nullptr;
    engine::SpriteRenderer* reel_ = nullptr;
    engine::SceneObject* floatObject_ = nullptr;
    engine::SpriteRenderer* float_ = nullptr;
    engine::PolylineRenderer* line_ = nullptr;
    std::array<Splash, 4> splashes_;
    std::size_t nextSplash_ = 0;

    Spring tip_; // in the rod's units
    float reelTurn_ = 0;
    double thrownAt_ = -10;
    double fellAt_ = -10;
    int fall_ = 0;
    engine::Connections connections_;
};

} // namespace game
