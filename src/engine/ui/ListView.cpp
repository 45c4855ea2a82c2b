/*
 * Shows a list of any length with only the rows near the viewport in existence. `ShowRows` works
 * out which indices are in sight, puts rows outside them into `spare_` and binds spare or new rows
 * to the missing ones. `Refresh` asks for the count again and rebinds, `Rebuild` drops the rows
 * first, and scrolling or resizing comes in through `FollowScroll`. The selection is kept as an
 * index, so it outlives the row that shows it.
 */
#include "engine/ui/ListView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"

#include <algorithm>
#include <cmath>

namespace engine {

ListView::ListView() {
    scroll_ = AddPart<ScrollView>("list-scroll");
    scroll_->On<ScrolledEvent>({this, "rows"}, [this] { FollowScroll(); });
    scroll_->Viewport().On<GeometryChangedEvent>({this, "rows"}, [this] { FollowScroll(); });
}

void ListView::SetRowHeight(float height) {
    // `ShowRows` divides by the height, so it must not reach zero.
    rowHeight_ = std::max(1.0f, height);
    Rebuild();
}

void ListView::SetRows(std::function<int()> count, std::function<ElementPtr()> make,
                       std::function<void(Element&, int)> bind) {
    count_ = std::move(count);
    make_ = std::move(make);
    bind_ = std::move(bind);
    Rebuild();
}

void ListView::Refresh() {
    rowCount_ = count_ ? std::max(0, count_()) : 0;
    if (selected_ >= rowCount_)
        selected_ = -1;
    scroll_->ContentElement().SetHeight(static_cast<float>(rowCount_) * rowHeight_);
    // A copy, so that a `bind_` which calls back into the list cannot upset the loop. Rows past
    // the new count are not bound; `ShowRows` puts them aside.
    const auto rows = shown_;
    for (const auto& [index, row] : rows)
        if (index < rowCount_ && bind_)
            bind_(*row, index);
    ShowRows();
    MarkSelected();
}

void ListView::Rebuild() {
    shown_.clear();
    spare_.clear();
    scroll_->Clear();
    Refresh();
}

/// The data may have shrunk while nobody looked.
void ListView::FollowScroll() {
    const bool isChanged = count_ && count_() != rowCount_;
    isChanged ? Refresh() : ShowRows();
}

void ListView::ShowRows() {
    // A row more on each side: nothing is missing while a frame is on its way.
    const float height = scroll_->Viewport().LayoutHeight(), offset = scroll_->Offset().y;
    // `last` is exclusive. With rows of 60, an offset of 150 and a height of 300, `first` is 2 - 1
    // = 1 and `last` is 8 + 1 = 9, so rows 1 to 8 exist. Before the first layout the height is 0
    // and there are none.
    const int first = std::max(0, static_cast<int>(offset / rowHeight_) - 1);
    const int last =
        height > 0 ? std::min(rowCount_, static_cast<int>(std::ceil((offset + height) / rowHeight_)) + 1) : 0;
    for (auto row = shown_.begin(); row != shown_.end();) {
        if (row->first >= first && row->first < last) {
            ++row;
            continue;
        }
        // A spare row stays a child of the scroll view, merely hidden; taking it up again clears
        // this setting.
        row->second->SetDisplay(Display::None);
        spare_.push_back(row->second);
        row = shown_.erase(row);
    }
    for (int index = first; index < last; ++index) {
        if (shown_.contains(index))
            continue;
        ElementPtr row;
        if (spare_.empty()) {
            row = make_ ? make_() : std::make_shared<Label>();
            row->AddClass("list-row");
            row->Set(style::Position, PositionKind::Absolute);
            row->Set(style::Left, 0);
            row->Set(style::Right, 0);
            row->SetHeight(rowHeight_);
            scroll_->Add(row);
        } else {
            row = spare_.back();
            spare_.pop_back();
            row->Clear(style::Display);
        }
        shown_[index] = row;
        row->SetTop(static_cast<float>(index) * rowHeight_);
        row->SetClass("selected", index == selected_);
        // The handler holds the index, so it has to be set again whenever a row is used for
        // another one.
        row->OnClick({this, "select"}, [this, index] {
            if (selection_ == Selection::Single)
                SetSelectedIndex(index);
        });
        if (bind_)
            bind_(*row, index);
    }
}

void ListView::SetSelection(Selection selection) {
    selection_ = selection;
    if (selection == Selection::None)
        SetSelectedIndexWithoutNotify(-1);
}

// The comparison comes after the range check: with nothing selected, an index out of range becomes
// -1 and raises no event.
void ListView::SetSelectedIndex(int index) {
    const int before = selected_;
    SetSelectedIndexWithoutNotify(index);
    if (selected_ == before)
        return;
    SelectionChangedEvent event;
    event.index = selected_;
    Send(event);
}

void ListView::SetSelectedIndexWithoutNotify(int index) {
    selected_ = index >= 0 && index < rowCount_ ? index : -1;
    MarkSelected();
}

void ListView::MarkSelected() {
    for (const auto& [index, row] : shown_)
        row->SetClass("selected", index == selected_);
}

Element* ListView::RowAt(int index) const {
    const auto found = shown_.find(index);
    return found == shown_.end() ? nullptr : found->second.get();
}

// Scrolls no further than needed. With rows of 60, a height of 300 and offset 0, row 7 ends at
// 480, so the offset becomes 180; a row wholly in sight changes nothing.
void ListView::ScrollTo(int index) {
    if (GetPanel())
        GetPanel()->ForceLayout();
    const float top = static_cast<float>(index) * rowHeight_, height = scroll_->Viewport().LayoutHeight();
    const float offset = scroll_->Offset().y;
    if (top < offset)
        scroll_->SetOffset({0, top});
    else if (top + rowHeight_ > offset + height)
        scroll_->SetOffset({0, top + rowHeight_ - height});
}

void ListView::ReadAttributes(const Attributes& attributes) {
    Element::ReadAttributes(attributes);
    if (attributes.Has("row-height"))
        SetRowHeight(attributes.Number("row-height", rowHeight_));
    if (attributes.Has("selection"))
        SetSelection(attributes.Choice("selection", {"none", "single"}, selection_));
}

} // namespace engine
