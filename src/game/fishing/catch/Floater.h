#pragma once

#include "engine/base/Event.h"
#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"
#include "game/fishing/AnimationCurve.h"

namespace game {

class Tackle;

/// The float of a tackle; for bottom rods and lures the place where the line enters the water. Its object's
/// place is the place on the water. It shows by bobbing what the fish does; the tackle throws and hides it,
/// the fish moves it.
class Floater : public engine::Component {
public:
    /// How the picture lies on the water, in units of the object.
    struct Posture {
        float height = 0;   // below 0 it is drawn under
        float rotation = 0; // degrees; 90 is flat
    };
    /// How far up the picture stands when it lies flat.
    static constexpr float kFlatHeight = 0.1f;

    void Init(Tackle& tackle);
    /// A float that lay flat goes on rising, however short the nibble.
    void FixedStep() override;

    bool IsAbandoned = false; // lies in the water
    float CurrentY = 0;       // height of the nibbling float
    float MinY = -0.25f;
    float MaxY = 0;
    float VerticalStep = 0.02f;

    void SetActive(bool isActive);
    [[nodiscard]] engine::Vec2 Position() const;
    [[nodiscard]] engine::Vec2 PicturePosition() const;
    void MoveTo(engine::Vec2 position);
    [[nodiscard]] const Posture& GetPosture() const { return posture_; }
    /// Of the water below, in centimetres.
    [[nodiscard]] int CurrentPointDepth() const { return currentPointDepth_; }

    /// Lands at the end of a cast.
    void Throwing(engine::Vec2 point);
    void SetPosition(engine::Vec2 point);
    void SetDefaultFloatPosition();
    /// The picture follows `CurrentY`.
    void SinkTo(float currentY);

    /// Something stirs the water here; 1 is the splash of a big fish.
    void BiteAnim(float size = kBiteImpactSize);

    /// A fish begins to nibble, for so many seconds.
    void Nibble(float duration);
    /// One fixed step of it. False when it is over.
    bool NibbleStep();

    /// A splash: where, and how big.
    engine::Event<engine::Vec2, float> OnSplash;
    /// It fell in and has to find its balance: one of `kFalls` ways.
    engine::Event<int> OnFall;
    static constexpr int kFalls = 5;

private:
    static constexpr float kBiteImpactSize = 0.3f;
    enum class CurveDirection { Down = 0, Up = 1 };

    void FallAnimation();
    [[nodiscard]] bool IsTooShallow() const;
    void Bob();
    void FollowCurve();

    Tackle* tackle_ = nullptr;
    Posture posture_;
    int currentPointDepth_ = 0;

    AnimationCurve animationCurve_;
    CurveDirection curveDirection_ = CurveDirection::Down;
    float nibbleDuration_ = 0; // seconds; so all below
    float nibbleTime_ = 0;
    float curveTime_ = 0;
    float standUpTime_ = 0; // until a float that lay flat stands
};

} // namespace game
