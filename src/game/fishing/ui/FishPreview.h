#pragma once

#include "engine/base/DateTime.h"
#include "engine/ui/Button.h"
#include "engine/ui/Element.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/records/Records.h"

namespace game {

/// One fish of the keep net with all that is known of it. The page of the keep-net window that owns it and
/// binds its buttons.
class FishPreview : public engine::UiOwner {
public:
    void FindElements(engine::Element& window) { Bind(window); }

    /// `position` counts from 0 in the list that is paged through.
    void ShowFish(const SFData& fish, int position, int count);
    void ShowLock(bool isBlocked);
    /// Tells the chat, unless the last time was a moment ago, and the platform's wall where there is one.
    void Brag(const SFData& fish);

    engine::Ref<engine::Element> page{this, "f-c-fish-view-content"};
    engine::Ref<engine::Element> backButton{this, "fcfv-close-btn"};
    engine::Ref<engine::Label> recordLabel{this, "fcfv-fish-record"};
    engine::Ref<engine::Button> boastButton{this, "fcfv-boast-btn"};
    engine::Ref<engine::Button> releaseButton{this, "fcfv-release-btn"};
    engine::Ref<engine::Element> leftButton{this, "fcfv-btn-swap-left"};
    engine::Ref<engine::Element> rightButton{this, "fcfv-btn-swap-right"};
    engine::Ref<engine::Element> lockButton{this, "fcfv-lock-btn"};

private:
    void ShowBadges(const SFData& fish);

    engine::Ref<engine::Element> backPicture{this, "fcfv-close-btn-img"};
    engine::Ref<engine::Element> picture{this, "fcfv-fish-img"};
    engine::Ref<engine::Label> nameLabel{this, "fcfv-fish-name"};
    engine::Ref<engine::Element> greenBadge{this, "fcfv-badge-green-element"};
    engine::Ref<engine::Element> orangeBadge{this, "fcfv-badge-orange-element"};
    engine::Ref<engine::Element> purpleBadge{this, "fcfv-badge-purple-element"};
    engine::Ref<engine::Element> blueBadge{this, "fcfv-badge-blue-element"};
    engine::Ref<engine::Element> redBadge{this, "fcfv-badge-red-element"};
    engine::Ref<engine::Label> bigWeight{this, "fcfv-fish-big-weight"};
    engine::Ref<engine::Label> weightLabel{this, "fcfv-fish-weight"};
    engine::Ref<engine::Label> statLabel{this, "fcfv-fish-stat"};
    engine::Ref<engine::Label> baitLabel{this, "fcfv-fish-baits"};
    engine::Ref<engine::Label> statusLabel{this, "fcfv-fish-rarity"};
    engine::Ref<engine::Label> indexLabel{this, "fcfv-fish-index-label"};
    engine::Ref<engine::Element> lockPicture{this, "fcfv-lock-btn-img"};
    engine::DateTime lastBrag_;
};

} // namespace game
