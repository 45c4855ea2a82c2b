/*
 * Draws one tackle: its rod, reel, float or line entry, and the line. Events note moments, such as
 * the start of a throw or the break of the rod, or set off splashes and wreckage; the motion that
 * follows is worked out from the time since. Within a frame the order counts: the rod settles the
 * tip and whether a rod is seen, the reel is set on its handle, a flying float starts from the
 * tip, and the line at last joins tip and float as drawn.
 */
#include "game/fishing/catch/view/TackleView.h"

#include "engine/scene/Scene.h"
#include "engine/world/PolylineRenderer.h"
#include "engine/world/SpriteMask.h"
#include "engine/world/SpriteRenderer.h"
#include "game/core/AssetsSystem.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/CatchSounds.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/catch/TackleClips.h"
#include "game/fishing/catch/view/FishView.h"
#include "game/fishing/catch/view/Splashes.h"
#include "game/fishing/catch/view/Wreckage.h"
#include "game/world/FloaterSystem.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <span>

namespace game {

namespace {

using engine::Vec2;

// Far to near.
constexpr int kFloatOrder = 10;
constexpr int kLineOrder = 20;
constexpr int kRodOrder = 30;

struct RodLook {
    const char* picture;
    engine::Color blank;
    engine::Color tip;
    engine::Color wrap;
    float width;
    int guides;
};
// Indexed by the value of RodType in ShowRod, so the order here must follow that enum.
constexpr RodLook kRods[] = {
    {"FloatRod0", engine::Color::FromBytes(63, 138, 74), engine::Color::FromBytes(63, 138, 74),
     engine::Color::FromBytes(240, 208, 90), 0.13f, 5},
    {"BottomRod0", engine::Color::FromBytes(122, 44, 44), engine::Color::FromBytes(244, 240, 228),
     engine::Color::FromBytes(244, 196, 64), 0.19f, 6},
    {"SpinningRod0", engine::Color::FromBytes(44, 79, 154), engine::Color::FromBytes(44, 79, 154),
     engine::Color::FromBytes(232, 238, 244), 0.15f, 7},
};
constexpr int kReelPictures = 8;

constexpr float kReelAt = 1.5f; // from the butt
constexpr float kReelScale = 0.5f;
constexpr float kReelTurnsASecond = 3;

constexpr float kFloatScale = 1.6f;
constexpr float kLineOnFloat = 0.05f;
// While it is nibbled at, its top stays above the water; when the fish has it, it is gone.
constexpr float kNibbleDip = 0.85f;
constexpr float kUnder = -1.3f;
constexpr float kSinkSeconds = 0.16f;
constexpr float kPlop = 0.5f;       // of a big splash
constexpr float kLongestSag = 0.3f; // of the distance to the float
constexpr float kFlightHeight = 1.6f;
// A broken rod.
constexpr float kStump = 0.46f; // share of its blank
constexpr float kStumpSeconds = 1.9f;
constexpr float kLetGoSeconds = 0.5f; // of them, at the end

} // namespace

void TackleView::Spring::Follow(Vec2 goal, float seconds) {
    // The damping is about half of what would stop all swinging (2 * sqrt(260) is about 32), so
    // the tip overshoots and sways before it rests.
    constexpr float kStiffness = 260, kDamping = 17, kLongestStep = 0.01f;
    // Long frames are cut up, 0.025 seconds into 0.01, 0.01 and 0.005: in one big step so stiff a
    // spring would swing wider and wider.
    for (float left = seconds; left > 0; left -= kLongestStep) {
        const float step = std::min(left, kLongestStep);
        // The new speed is used at once for the place; this order keeps the spring steadier than
        // moving first.
        speed += ((goal - place) * kStiffness - speed * kDamping) * step;
        place += speed * step;
    }
}

double TackleView::Now() const {
    return GetScene().GetClock().Time();
}

void TackleView::LoadPictures() {
    const auto& files = GetScene().GetFiles();
    const std::string folder = "sprites/FishingScene/";
    const auto load = [&](const std::string& name) {
        return engine::Sprite::FromFile(files, folder + name + ".svg");
    };
    for (std::size_t i = 0; i < rods_.size(); ++i)
        rods_[i] = {load(kRods[i].picture), kRods[i].blank, kRods[i].tip,
                    kRods[i].wrap,          kRods[i].width, kRods[i].guides};
    for (int i = 0; i < kReelPictures; ++i)
        reels_.push_back(load("Reel" + std::to_string(i)));
    floatPicture_ = load("Float" + std::to_string(tackle_.Id - 1));
    linePicture_ = load("LineEntry");
}

engine::SpriteRenderer& TackleView::AddPicture(engine::SceneObject& parent, const char* name, int order) {
    auto& picture = parent.AddChild(name).Add<engine::SpriteRenderer>();
    picture.SetOrder(order);
    return picture;
}

void TackleView::Created() {
    LoadPictures();
    auto& rodObject = tackle_.RodObject();
    reel_ = &AddPicture(rodObject, "reel", kRodOrder);
    rod_ = &rodObject.Add<RodRenderer>();
    rod_->SetOrder(kRodOrder);
    // The spring starts at the rest point instead of having to swing there first.
    tip_.place = Tackle::kRestPoint;

    floatObject_ = &Object().AddChild("float");
    // The window begins at the object's own height and reaches upwards, so a masked float is cut
    // off at the water line.
    floatObject_->Add<engine::SpriteMask>().window = {-2, 0, 4, 4};
    float_ = &AddPicture(*floatObject_, "picture", kFloatOrder);
    line_ = &Object().AddChild("line").Add<engine::PolylineRenderer>();
    line_->SetOrder(kLineOrder);
    line_->width = 0.022f;
    line_->color = {0.97f, 0.98f, 1, 0.85f};
    // Comes last, when the parts that the handlers use exist.
    FollowCatch();
}

void TackleView::FollowCatch() {
    // The picture is chosen once, as the throw begins, and kept for the whole flight.
    connections_ += tackle_.OnThrowing.Connect([this] {
        thrownAt_ = Now();
        thrownPicture_ = ThrownPicture();
    });
    connections_ += tackle_.Floater().OnSplash.Connect(
        [this](Vec2 point, float size) { others_.splashes.Show(point, size); });
    connections_ += tackle_.Floater().OnFall.Connect([this](int kind) {
        fellAt_ = Now();
        fall_ = kind;
    });
    // These moments are told for either tackle, so the address is compared first; else a break of
    // one rod would show on both.
    const auto follow = [this](CatchEvents::Moment& moment, void (TackleView::*show)()) {
        connections_ += moment.Connect([this, show](Tackle& tackle) {
            if (&tackle == &tackle_)
                (this->*show)();
        });
    };
    auto& events = FishingSystem::Instance()->Events;
    follow(events.OnBaitSwallowed, &TackleView::Plop);
    follow(events.OnDumped, &TackleView::TearLine);
    follow(events.OnRodCrash, &TackleView::BreakRod);
}

/// The float is gone: now is the time to strike.
void TackleView::Plop() {
    if (tackle_.CurrentRodType() != RodType::Float)
        return;
    others_.splashes.Show(tackle_.Floater().Position(), kPlop);
    CatchSounds::Play("waterdrop");
}

void TackleView::TearLine() {
    // The points are those of the last drawn frame. A line that isn't shown leaves nothing to
    // whip.
    if (line_->IsEnabled())
        others_.wreckage.Whip(line_->Points());
}

void TackleView::BreakRod() {
    if (!rod_->look)
        return;
    brokeAt_ = Now();
    // Blank gives units of the rod object, while the broken part falls apart from it and needs
    // world points. They are taken before the next frame straightens the stump.
    auto points = rod_->Blank();
    std::transform(points.begin(), points.end(), points.begin(),
                   [this](Vec2 point) { return tackle_.RodObject().ToWorld(point); });
    // 0.46 of 25 points is 11 when cut to a whole number: points 11 to 24 fall, and the splinters
    // of the stump start from point 11 too.
    const auto upper = std::span(points).subspan(static_cast<std::size_t>(kStump * points.size()));
    others_.wreckage.Fall(upper, rod_->look->width * 0.5f, rod_->look->blank);
}

// A float rod throws its float, the others show their bait. Null when there is no bait or no
// assets to look it up in.
engine::SpritePtr TackleView::ThrownPicture() const {
    if (tackle_.CurrentRodType() == RodType::Float)
        return floatPicture_;
    const auto* assets = AssetsSystem::Instance();
    return assets && tackle_.Bait ? assets->GetSpriteByName(tackle_.Bait->Name) : nullptr;
}

void TackleView::Frame() {
    const float seconds = GetScene().GetClock().Delta();
    ShowRod(seconds);
    ShowReel();
    ShowFloat();
    ShowLine();
}

/// At the top of a float that stands, or where the line is swallowed by the water.
Vec2 TackleView::LineEnd() const {
    // The object stays at the water line while the picture sinks below it, so the larger height
    // ends the line at the water and not at a float pulled under.
    const Vec2 end =
        float_->Object().ToWorld({0, tackle_.CurrentRodType() == RodType::Float ? kLineOnFloat : 0.0f});
    return {end.x, std::max(end.y, floatObject_->transform.position.y)};
}

Vec2 TackleView::TipInWorld() const {
    return tackle_.RodObject().ToWorld(tip_.place);
}

void TackleView::ShowRod(float seconds) {
    Vec2 goal = tackle_.RodObject().ToLocal(tackle_.TackleLine().Start());
    if (const auto& fish = tackle_.CurrentFish(); fish && fish->IsFight) {
        // The fish shakes its head.
        const auto time = static_cast<float>(Now());
        // Two different rates keep the tip from going to and fro on one line; the shaking grows
        // from 0.05 units with the tilt to either side.
        goal += Vec2{std::sin(time * 23), std::sin(time * 31)} * (0.05f + 0.03f * std::abs(tackle_.Tilt()));
    }
    tip_.Follow(goal, seconds);
    rod_->tip = tip_.place;
    // The handle is upright at the rest angle.
    rod_->lean = tackle_.BoneAngle() - Tackle::kRestAngle;
    // Undoes what ShowStump set, or the next rod would be drawn broken.
    rod_->left = 1;
    if (tackle_.Rod)
        rod_->look = &rods_[static_cast<std::size_t>(tackle_.Rod->GetRodType())];
    else
        ShowStump();
}

/// What is left of a broken rod springs back, is looked at for a moment and laid down.
void TackleView::ShowStump() {
    const auto time = static_cast<float>(Now() - brokeAt_);
    // From here on nothing is drawn until the tackle has a rod again; the reel goes with it, since
    // it asks for the look as well.
    if (time >= kStumpSeconds) {
        rod_->look = nullptr;
        return;
    }
    // Stays 0 for the first 1.4 seconds, then rises to 1 at 1.9.
    const float down = std::max(0.0f, (time - kStumpSeconds + kLetGoSeconds) / kLetGoSeconds);
    // The first part is a swing from 14 degrees that has shrunk to about a quarter of a degree
    // after a second. The second lays the rod down ever faster: halfway, at 1.65 seconds, it adds
    // 25 degrees, at the end 100.
    rod_->lean = 14 * std::exp(-4 * time) * std::cos(18 * time) + 100 * down * down;
    rod_->left = kStump;
    // On the handle's own line, so the stump is straight. HandleAt uses the lean, which must be
    // set before.
    rod_->tip = rod_->HandleAt(Tackle::kRestPoint.y);
}

void TackleView::ShowReel() {
    if (tackle_.IsPulling())
        reelTurn_ += GetScene().GetClock().Delta() * kReelTurnsASecond;
    // Keeps the fraction of a turn, from 0 to below 1, so the picture index stays from 0 to 7:
    // half a turn gives picture 4.
    reelTurn_ -= std::floor(reelTurn_);
    reel_->sprite =
        rod_->look && tackle_.Reel ? reels_[static_cast<std::size_t>(reelTurn_ * kReelPictures)] : nullptr;
    auto& place = reel_->Object().transform;
    place.position = rod_->HandleAt(kReelAt);
    place.scale = {kReelScale, kReelScale};
}

float TackleView::FallAngle() const {
    constexpr float kAngles[Floater::kFalls] = {80, -80, 55, -55, 100};
    const auto time = static_cast<float>(Now() - fellAt_);
    // The angle swings out and dies away. After 2 seconds less than 0.2 degrees of it is left, so
    // the cut to 0 isn't seen.
    return time > 2 ? 0 : kAngles[fall_] * std::exp(-3.2f * time) * std::cos(6.5f * time);
}

void TackleView::ShowFloat() {
    const auto& floater = tackle_.Floater();
    const bool isFloat = tackle_.CurrentRodType() == RodType::Float;
    // 0 when the line is released, 1 at the landing, negative while the rod still swings.
    const auto flight = static_cast<float>((Now() - thrownAt_ - TackleClips::kRelease) /
                                           (TackleClips::kLanding - TackleClips::kRelease));
    const bool isFlying = tackle_.IsTackleThrowing() && flight > 0;
    floatObject_->SetActive(isFlying || floater.Object().IsActive());
    if (!floatObject_->IsActive())
        return;
    float_->sprite = isFlying ? thrownPicture_ : isFloat ? floatPicture_ : linePicture_;
    auto& picture = float_->Object().transform;
    picture.scale = {kFloatScale, kFloatScale};
    if (isFlying)
        return ShowFlight(std::min(flight, 1.0f));

    // Only a float is pulled below the water line; the entry of a line is drawn whole.
    float_->isMasked = isFloat;
    floatObject_->transform = floater.Object().transform;
    // A fighting fish leads the line. This must follow the copy of the transform, which would
    // overwrite it, and ShowLine takes the place from here.
    if (const auto mouth = others_.fish.Mouth())
        floatObject_->transform.position = *mouth;
    const auto& fish = tackle_.CurrentFish();
    const float sinks = GetScene().GetClock().Delta() / kSinkSeconds;
    // Goes from 0 to 1 in 0.16 seconds once a fish does more than nibble, and back as fast when it
    // is gone; a frame of 0.016 seconds moves it by 0.1.
    under_ = std::clamp(under_ + (fish && !fish->IsNibble ? sinks : -sinks), 0.0f, 1.0f);
    // Water is never quite still.
    const auto time = static_cast<float>(Now()) + 3 * static_cast<float>(tackle_.Id);
    // Two sines that together never exceed 0.02. The shift of time by the id keeps the two floats
    // from bobbing in step.
    const float wave = 0.012f * std::sin(time * 2.1f) + 0.008f * std::sin(time * 3.7f);
    const auto& posture = floater.GetPosture();
    if (isFloat) {
        // At 0 the float follows its posture, at 1 it is 1.3 below the water line, whatever the
        // posture.
        picture.position = {0, engine::Lerp(posture.height * kNibbleDip + wave, kUnder, under_)};
        picture.rotation = posture.rotation + FallAngle() + 2.5f * std::sin(time * 1.3f);
    } else {
        picture.position = {0, wave};
        picture.rotation = 0;
    }
}

void TackleView::ShowFlight(float share) {
    const Vec2 target = tackle_.CastPoint();
    Vec2 place = engine::Lerp(TipInWorld(), target, share);
    // A parabola over the straight way: nothing at both ends, 1.6 at the middle.
    place.y += kFlightHeight * 4 * share * (1 - share);
    floatObject_->transform.position = place;
    floatObject_->transform.scale = {1, 1};
    float_->isMasked = false;
    auto& picture = float_->Object().transform;
    picture.position = {};
    // One and a half turns in the flight.
    picture.rotation = -540 * share;
}

void TackleView::ShowLine() {
    const bool isFlying =
        tackle_.IsTackleThrowing() && floatObject_->IsActive() && FloaterSystem::Settings().LineView == "new";
    auto& line = tackle_.TackleLine();
    line_->SetEnabled((isFlying || line.IsVisible()) && tackle_.Object().IsActive());
    if (!line_->IsEnabled())
        return;
    auto points = line.Points();
    // The number of gaps between points, so the last point gets a share of exactly 1. It is a
    // divisor: the line needs two points or more.
    const auto count = static_cast<float>(points.size() - 1);
    if (isFlying) {
        const Vec2 from = TipInWorld(), to = floatObject_->transform.position;
        for (std::size_t i = 0; i < points.size(); ++i) {
            const float share = static_cast<float>(i) / count;
            points[i] = engine::Lerp(from, to, share);
            // The line bows upwards by half a unit at the middle and by nothing at the ends, where
            // it must meet tip and float.
            points[i].y += 0.5f * std::sin(std::numbers::pi_v<float> * share);
        }
        return line_->SetPoints(points);
    }
    // It joins what is drawn: the tip swings, the float is larger than it counts.
    const Vec2 from = points.front(), to = points.back();
    const Vec2 drawnFrom = TipInWorld(), drawnTo = LineEnd();
    // Limits the sag to 0.3 of the drawn distance: at a distance of 2 with a sag of 1.2 it is
    // halved. A short line thus doesn't hang in a deep loop.
    const float slack = std::min(1.0f, (drawnTo - drawnFrom).Length() * kLongestSag / line.SagAmount());
    for (std::size_t i = 0; i < points.size(); ++i) {
        const float share = static_cast<float>(i) / count;
        // What the point departs from the straight line between the old ends is laid on the line
        // between the drawn ones. It is zero at both ends, so they meet tip and float exactly.
        const Vec2 sag = points[i] - engine::Lerp(from, to, share);
        points[i] = engine::Lerp(drawnFrom, drawnTo, share) + sag * slack;
    }
    line_->SetPoints(points);
}

} // namespace game
