#pragma once

#include "engine/ui/ListView.h"
#include "engine/ui/TextField.h"
#include "game/records/ServerRecords.h"
#include "game/ui/framework/WindowUIView.h"

#include <string>
#include <vector>

namespace game::UI::UIWindows::Scripts {

/// The heaviest fish of each species that anybody has caught, beside the player's own, with a search.
class WorldRecordsView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/progress/world-records.xml";
    static constexpr const char* kRoot = "WorldRecordsScreen";

    explicit WorldRecordsView(engine::Element& root) : WindowUIView(root, "World records") {}

    void RegisterCallbacks() override;
    void Created() override;

protected:
    void Refresh() override;

private:
    void Search(const std::string& text);
    void DisplayRecords(std::vector<std::size_t> positions);

    /// As they were when the window opened: the list doesn't jump while somebody reads it.
    std::vector<WorldRecordData> allRecords_;
    std::vector<std::size_t> shown_; // positions in `allRecords_`

    engine::Ref<engine::TextField> searchField{this, "search-textfield"};
    engine::Ref<engine::ListView> listView{this, "wr-listview"};
    engine::Ref<engine::Label> searchCount{this, "search-count-label"};
    engine::Ref<engine::Label> nothing{this, "wr-nothing"};
};

} // namespace game::UI::UIWindows::Scripts
