#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Element.h"
#include "engine/ui/Ref.h"
#include "game/profile/ui/wardrobe/ItemReveal.h"

#include <functional>
#include <string>

namespace game {

/// The opening of a case: it rattles until the server has said what is in it, then the thing appears. A click
/// while it rattles leaves out what is left of the rattling.
class CaseAnimationController : public engine::UiOwner {
public:
    ~CaseAnimationController() override;

    void Connect(engine::Element& root);
    /// `spriteName`: the closed case; with "Open" behind it the open one.
    void StartCaseShakeAnimation(const std::string& spriteName);
    void CompleteCaseOpenAnimation(const CollectionItem& item);
    /// Without a prize.
    void Close();
    [[nodiscard]] bool IsOpen() const { return reveal_.IsOpen(); }

private:
    void Rattle();
    void StopRattle();
    void ShowPrize(const CollectionItem& item);

    ItemReveal reveal_;
    engine::TweenHandle shake_;
    engine::RoutineHandle pending_;
    std::function<void()> showPrize_; // once the answer is there
    double startTime_ = 0;
    bool isSkipped_ = false;

    engine::Ref<engine::Element> closedCase{this, "oc-case-img"};
    engine::Ref<engine::Element> openCase{this, "oc-case-opened-img"};
};

} // namespace game
