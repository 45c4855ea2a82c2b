#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "game/Namespaces.h"
#include "game/fishing/ui/FishPreview.h"
#include "game/ui/framework/IWindow.h"

#include <optional>
#include <string>
#include <vector>

namespace game {

inline namespace UI {
inline namespace Components {
class FishCageFishElement;
}
} // namespace UI

inline namespace Windows {

/// The keep net at the water: its fish as cards that can be searched and sorted, and one fish close up. Opens
/// by itself on each fish that is landed. Fish are remembered by their place in the net, which only changes
/// when one is taken out: the server replaces their ids.
class FishCageWindow : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/fishing/keep-net.xml";

    explicit FishCageWindow(engine::LayoutDocument& document);

    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override;
    void Hide() override;

    /// The newest fish, close up.
    void ShowFishView();
    void LeftSwap() { Swap(-1); }
    void RightSwap() { Swap(1); }
    [[nodiscard]] bool IsFishPreviewVisible() const { return preview_.page->IsShown(); }

    engine::Event<> OnClose;

private:
    enum SortRow { kAutomatically, kByWeight, kByName, kEvaluated, kBeautiful };

    void BindList();
    void BindPreview();
    void SetSpecies();
    void SpeciesSelected(int row);
    void SortClicked();
    void Filter(const std::string& text);
    void Sort();
    void ShowCards();
    void ShowCapacity();
    void OpenFish(int position);
    void RefreshPreview();
    void Swap(int step);
    void PopUp();
    void Release();
    /// Who reels by taps taps on after the landing, and the window lies over the reel now.
    [[nodiscard]] bool IsTapOnReel() const;
    void ToggleLock();
    void ShowRecordHolder();
    void ShowAdvert();
    /// Records or pictures have arrived: for the cards, too, when one fish is close up.
    void RefreshFish();
    /// Null when it is gone.
    [[nodiscard]] SFData* Current() const;
    [[nodiscard]] const std::vector<int>& PagingList() const { return filtered_.empty() ? all_ : filtered_; }

    FishPreview preview_;
    std::vector<FishCageFishElement*> cards_; // as `filtered_`
    std::vector<int> filtered_;               // places in the net
    std::vector<int> all_;
    std::vector<std::string> species_;
    int current_ = -1;
    // Each click on a sorting turns it round: the first one sorts upwards.
    bool isWeightDescending_ = true;
    bool isNameDescending_ = true;
    std::optional<engine::DateTime> lastAdvert_;
    double poppedUpAt_ = -1e9; // scene time
    engine::Connections connections_;
    engine::Connection adverts_;
    engine::Connection capacity_;

    engine::Ref<engine::Element> shade{this, "fish-cage-shade"};
    engine::Ref<engine::Label> title{this, "fcage-title-label"};
    engine::Ref<engine::Button> closeButton{this, "fcc-close-btn"};
    engine::Ref<engine::Element> listPage{this, "f-c-content"};
    engine::Ref<engine::ScrollView> scrollView{this, "f-c-scroll-view"};
    engine::Ref<engine::Label> capacityTitle{this, "f-c-left-capacity-title"};
    engine::Ref<engine::ProgressBar> capacityBar{this, "f-c-left-capacity-progress-bar"};
    engine::Ref<engine::TextField> searchField{this, "f-c-search-text-field"};
    engine::Ref<engine::Label> speciesTitle{this, "f-c-select-fish-type-title"};
    engine::Ref<engine::ListView> speciesList{this, "f-c-select-fish-type-list-view"};
    engine::Ref<engine::Label> sortTitle{this, "f-c-sort-type-title"};
    engine::Ref<engine::ListView> sortList{this, "f-c-sort-type-list-view"};
};

} // namespace Windows
} // namespace game
