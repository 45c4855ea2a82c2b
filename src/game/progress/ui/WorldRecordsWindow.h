#pragma once

#include "engine/base/Event.h"
#include "engine/ui/ListView.h"
#include "game/Namespaces.h"
#include "game/progress/ui/WorldRecordElement.h"
#include "game/records/ServerRecords.h"
#include "game/ui/framework/OlderWindow.h"

#include <vector>

namespace game::Windows {

/// The world records at the older base screen. Each opening asks the server for them.
class WorldRecordsWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/older-world-records.xml";

    explicit WorldRecordsWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "world-records-container", "world-records-close-btn") {}

    void FindElements() override;
    void Show() override;

protected:
    void Refresh() override;

private:
    void RegisterNewListView();

    std::vector<WorldRecordData> records_; // those in the list
    engine::Connection updated_;
    engine::Ref<WorldRecordElement> header{this, "world-records-title"};
    engine::Ref<engine::ListView> listView{this, "world-records-listview"};
};

} // namespace game::Windows
