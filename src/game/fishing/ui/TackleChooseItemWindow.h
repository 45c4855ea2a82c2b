#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/Namespaces.h"
#include "game/records/Enums.h"
#include "game/ui/components/TackleChooseItemElement.h"
#include "game/ui/framework/IWindow.h"

#include <array>
#include <memory>
#include <string>

namespace game {

struct InventoryData;
class Tackle;

inline namespace Windows {

/// The five slots of the tackle in hand and, for the slot that was clicked, the list of what fits there.
class TackleChooseItemWindow : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/fishing/tackle-choice.xml";

    using Item = std::shared_ptr<InventoryData>;
    enum Slot { kRod, kReel, kLine, kHook, kBait };

    using IWindow::IWindow;

    void Created(const WindowSet& others) override;
    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override;
    void Hide() override;

    /// Shows anew what the tackle in hand carries.
    void UpdateTackleItems();
    /// The player repaired or lost an item, or took the other rod: only what he has and what fits may be
    /// chosen.
    void ItemsChanged();
    /// Fits an item to the slot `BtnId` of the tackle in hand.
    void SelectItem(const Item& item);
    /// Fills the list for a slot.
    void SetScrollView(int slot);

    int BtnId = kRod;
    /// Null before the first list.
    [[nodiscard]] engine::Element* GetFirstElementInScrollView() const;
    [[nodiscard]] engine::Element& ReelBtn() const { return *slotButtons_[kReel]; }
    [[nodiscard]] engine::ScrollView& ScrollView() const { return *scrollView; }

    /// The first tackle has all it needs.
    engine::Event<> TackleCompleted;
    engine::Event<> CloseWindow;
    engine::Event<> OnTackleItemChanged;
    engine::Event<const Tackle&> OnRodFitted;
    /// For the tutorial: after a click on the slot of the reel.
    engine::Event<> RodClickedBtn;

private:
    void OpenSlot(int slot);
    void ShowSlot(int slot, const Item& item);
    void RefreshList();
    void AddRow(const Item& item, const std::string& name, const std::string& value);
    engine::Connection playerCreated_;
    engine::Connection itemsChanged_;

    std::array<engine::Element*, 5> slotButtons_{};
    std::array<engine::Element*, 5> images_{};
    std::array<engine::Label*, 5> stats_{};
    std::array<engine::Label*, 3> wear_{};
    engine::Ref<TackleChooseItemElement> title{this, "tcw-title"};
    engine::Ref<engine::ScrollView> scrollView{this, "tcw-scrollview"};
};

} // namespace Windows
} // namespace game
