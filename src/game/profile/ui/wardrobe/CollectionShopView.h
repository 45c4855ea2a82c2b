#pragma once

#include "engine/base/Event.h"
#include "game/economy/ui/BaseShopView.h"
#include "game/profile/ui/wardrobe/CaseAnimationController.h"

#include <cstdint>

namespace game {

struct CollectionCase;
struct CollectionItem;

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// Cases of clothes: a shelf of all that are sold, and a look into one of them, where it is bought and
/// opened.
class CollectionShopView : public BaseShopView {
public:
    static constexpr const char* kDocument = "layouts/profile/collection-shop.xml";
    static constexpr const char* kRoot = "CollectionShopScreen";

    explicit CollectionShopView(engine::Element& root) : BaseShopView(root, {"Collection", {}}) {}

    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;
    void HideElements() override;

    void OpenCollectionPreview(const PurchaseItem& item);

protected:
    void Refresh() override;

private:
    void OnAllCollectionsUpdated();
    /// Back to the shelf.
    void Open();
    void OnBackButtonClicked();
    void BuyCollectionCase();
    void OpenCollectionCase();
    void OnCaseOpened(const CollectionItem& prize);
    void UnlockCaseOpenButton();

    /// Brings the open preview up to date.
    void UpdateCases();
    void ShowCollectionItems(const CollectionCase& collection);
    void AddItem(const CollectionItem& item);

    CaseAnimationController animation_;
    std::int64_t currentCollectionId_ = 0; // 0: the shelf is shown
    bool isCaseOpening_ = false;
    engine::ScheduledCall timeout_;
    engine::Connections connections_;

    engine::Ref<engine::Element> shelf{this, "shop-collections"};
    engine::Ref<engine::Element> preview{this, "shop-collection-preview"};
    engine::Ref<engine::Label> previewTitle{this, "preview-title"};
    engine::Ref<engine::Element> picture{this, "collection-img"};
    engine::Ref<engine::Label> countLabel{this, "collection-count"};
    engine::Ref<engine::Label> collectedLabel{this, "collected-items-label"};
    engine::Ref<engine::Label> notice{this, "case-notice"};
    engine::Ref<engine::Button> openButton{this, "collection-case-open"};
    engine::Ref<engine::Button> buyButton{this, "collection-case-action"};
    engine::Ref<engine::Label> price{this, "collection-case-action/price"};
    engine::Ref<engine::Element> contents{this, "bg-elements-list"};
    engine::Ref<engine::Element> bonuses{this, "preview-bonus-list"};
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
