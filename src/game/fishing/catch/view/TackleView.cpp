#include "game/fishing/catch/view/TackleView.h"

#include "engine/scene/Scene.h"
#include "engine/world/PolylineRenderer.h"
#include "engine/world/SpriteMask.h"
#include "engine/world/SpriteRenderer.h"
#include "game/core/AssetsSystem.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/catch/TackleClips.h"
#include "game/fishing/catch/view/PlaceView.h"
#include "game/world/FloaterSystem.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {

namespace {

using engine::Vec2;

// Far to near.
constexpr int kSplashOrder = 8;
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
constexpr RodLook kRods[] = {
    {"FloatRod0", engine::Color::FromBytes(63, 138, 74), engine::Color::FromBytes(63, 138, 74),
     engine::Color::FromBytes(240, 208, 90), 0.13f, 5},
    {"BottomRod0", engine::Color::FromBytes(122, 44, 44), engine::Color::FromBytes(244, 240, 228),
     engine::Color::FromBytes(244, 196, 64), 0.19f, 6},
    {"SpinningRod0", engine::Color::FromBytes(44, 79, 154), engine::Color::FromBytes(44, 79, 154),
     engine::Color::FromBytes(232, 238, 244), 0.15f, 7},
};
constexpr int kReelPictures = 8;
constexpr int kSplashPictures = 6;

constexpr float kReelAt = 1.5f; // from the butt
constexpr float kReelScale = 0.5f;
constexpr float kReelTurnsASecond = 3;

constexpr float kFloatScale = 1.6f;
constexpr float kLineOnFloat = 0.05f;
constexpr float kDip = 1.8f;        // the picture is larger than the float that the fish moves
constexpr float kLongestSag = 0.3f; // of the distance to the float
constexpr float kFlightHeight = 1.6f;
constexpr float kSplashSeconds = 0.6f;
constexpr float kSplashFoot = 0.5f; // of its picture below the middle, where the water is
constexpr float kDropsFly = 0.4f;   // smaller things only make rings

} // namespace

void TackleView::Spring::Follow(Vec2 goal, float seconds) {
    constexpr float kStiffness = 260, kDamping = 17, kLongestStep = 0.01f;
    for (float left = seconds; left > 0; left -= kLongestStep) {
        const float step = std::min(left, kLongestStep);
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
    for (int i = 0; i < kSplashPictures; ++i)
        splashPictures_.push_back(load("Splash" + std::to_string(i)));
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
    tip_.place = Tackle::kRestPoint;

    floatObject_ = &Object().AddChild("float");
    floatObject_->Add<engine::SpriteMask>().window = {-2, 0, 4, 4};
    float_ = &AddPicture(*floatObject_, "picture", kFloatOrder);
    line_ = &Object().AddChild("line").Add<engine::PolylineRenderer>();
    line_->SetOrder(kLineOrder);
    line_->width = 0.022f;
    line_->color = {0.97f, 0.98f, 1, 0.85f};
    for (Splash& splash : splashes_)
        splash.picture = &AddPicture(Object(), "splash", kSplashOrder);

    connections_ += tackle_.OnThrowing.Connect([this] {
        thrownAt_ = Now();
        thrownPicture_ = ThrownPicture();
    });
    connections_ +=
        tackle_.Floater().OnSplash.Connect([this](Vec2 point, float size) { Ripple(point, size); });
    connections_ += tackle_.Floater().OnFall.Connect([this](int kind) {
        fellAt_ = Now();
        fall_ = kind;
    });
}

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
    ShowSplashes();
}

/// At the top of a float that stands, or where the line is swallowed by the water.
Vec2 TackleView::LineEnd() const {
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
        goal += Vec2{std::sin(time * 23), std::sin(time * 31)} * (0.05f + 0.03f * std::abs(tackle_.Tilt()));
    }
    tip_.Follow(goal, seconds);
    rod_->tip = tip_.place;
    rod_->lean = tackle_.BoneAngle() - Tackle::kRestAngle;
    // A broken one is gone.
    rod_->look = tackle_.Rod ? &rods_[static_cast<std::size_t>(tackle_.Rod->GetRodType())] : nullptr;
}

void TackleView::ShowReel() {
    if (tackle_.IsPulling())
        reelTurn_ += GetScene().GetClock().Delta() * kReelTurnsASecond;
    reelTurn_ -= std::floor(reelTurn_);
    reel_->sprite =
        tackle_.Rod && tackle_.Reel ? reels_[static_cast<std::size_t>(reelTurn_ * kReelPictures)] : nullptr;
    auto& place = reel_->Object().transform;
    place.position = rod_->HandleAt(kReelAt);
    place.scale = {kReelScale, kReelScale};
}

float TackleView::FallAngle() const {
    constexpr float kAngles[Floater::kFalls] = {80, -80, 55, -55, 100};
    const auto time = static_cast<float>(Now() - fellAt_);
    return time > 2 ? 0 : kAngles[fall_] * std::exp(-3.2f * time) * std::cos(6.5f * time);
}

void TackleView::ShowFloat() {
    const auto& floater = tackle_.Floater();
    const bool isFloat = tackle_.CurrentRodType() == RodType::Float;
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

    float_->isMasked = isFloat;
    floatObject_->transform = floater.Object().transform;
    // Water is never quite still.
    const auto time = static_cast<float>(Now()) + 3 * static_cast<float>(tackle_.Id);
    const float wave = 0.012f * std::sin(time * 2.1f) + 0.008f * std::sin(time * 3.7f);
    const auto& posture = floater.GetPosture();
    if (isFloat) {
        picture.position = {0, posture.height * kDip + wave};
        picture.rotation = posture.rotation + FallAngle() + 2.5f * std::sin(time * 1.3f);
    } else {
        picture.position = {0, wave};
        picture.rotation = 0;
    }
}

void TackleView::ShowFlight(float share) {
    const Vec2 target = tackle_.CastPoint();
    Vec2 place = engine::Lerp(TipInWorld(), target, share);
    place.y += kFlightHeight * 4 * share * (1 - share);
    floatObject_->transform.position = place;
    floatObject_->transform.scale = {1, 1};
    float_->isMasked = false;
    auto& picture = float_->Object().transform;
    picture.position = {};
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
    const auto count = static_cast<float>(points.size() - 1);
    if (isFlying) {
        const Vec2 from = TipInWorld(), to = floatObject_->transform.position;
        for (std::size_t i = 0; i < points.size(); ++i) {
            const float share = static_cast<float>(i) / count;
            points[i] = engine::Lerp(from, to, share);
            points[i].y += 0.5f * std::sin(std::numbers::pi_v<float> * share);
        }
        return line_->SetPoints(points);
    }
    // It joins what is drawn: the tip swings, the float is larger than it counts.
    const Vec2 from = points.front(), to = points.back();
    const Vec2 drawnFrom = TipInWorld(), drawnTo = LineEnd();
    const float slack = std::min(1.0f, (drawnTo - drawnFrom).Length() * kLongestSag / line.SagAmount());
    for (std::size_t i = 0; i < points.size(); ++i) {
        const float share = static_cast<float>(i) / count;
        const Vec2 sag = points[i] - engine::Lerp(from, to, share);
        points[i] = engine::Lerp(drawnFrom, drawnTo, share) + sag * slack;
    }
    line_->SetPoints(points);
}

void TackleView::Ripple(Vec2 point, float size) {
    if (FloaterSystem::Settings().SplashVersion == "shader") {
        place_.AddRipple(point, size);
        if (size < kDropsFly)
            return;
    }
    Splash& splash = splashes_[nextSplash_];
    nextSplash_ = (nextSplash_ + 1) % splashes_.size();
    splash.began = Now();
    auto& place = splash.picture->Object().transform;
    const float scale = 0.3f + 0.6f * size;
    place.position = {point.x, point.y + kSplashFoot * scale};
    place.scale = {scale, scale};
}

void TackleView::ShowSplashes() {
    for (Splash& splash : splashes_) {
        const auto share = static_cast<float>((Now() - splash.began) / kSplashSeconds);
        splash.picture->sprite =
            share < 1 ? splashPictures_[static_cast<std::size_t>(share * kSplashPictures)] : nullptr;
    }
}

} // namespace game
