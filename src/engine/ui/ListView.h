#pragma once

#include "engine/ui/ScrollView.h"

#include <functional>
#include <map>
#include <memory>
#include <vector>

namespace engine {

/// Any number of rows of one height, of which only those in sight exist; they are used again while it
/// scrolls.
///
///     list->SetRowHeight(85);
///     list->SetRows<MailRow>([this] { return int(mails_.size()); },
///                            [this](MailRow& row, int index) { row.Show(mails_[index]); });
///
/// The data stays yours: call `Refresh` when it has changed.
class ListView : public Element {
public:
    enum class Selection { None, Single };

    ListView();

    void SetRowHeight(float height);
    template <typename Row>
    void SetRows(std::function<int()> count, std::function<void(Row&, int)> bind) {
        SetRows(
            std::move(count), [] { return std::make_shared<Row>(); },
            [bind = std::move(bind)](Element& row, int index) { bind(static_cast<Row&>(row), index); });
    }
    void SetRows(std::function<int()> count, std::function<ElementPtr()> make,
                 std::function<void(Element&, int)> bind);

    /// Asks for the count again and binds the rows in sight.
    void Refresh();
    /// Makes the rows anew, too.
    void Rebuild();

    void SetSelection(Selection selection);
    [[nodiscard]] int SelectedIndex() const { return selected_; }
    void SetSelectedIndex(int index); // raises `SelectionChangedEvent`
    void SetSelectedIndexWithoutNotify(int index);

    /// Null while the row is out of sight.
    [[nodiscard]] Element* RowAt(int index) const;
    void ScrollTo(int index);
    [[nodiscard]] ScrollView& Scroll() { return *scroll_; }
    [[nodiscard]] std::string_view TypeName() const override { return "ListView"; }

protected:
    void ReadAttributes(const Attributes& attributes) override; // row-height, selection

private:
    void FollowScroll();
    void ShowRows();
    void MarkSelected();

    std::function<int()> count_;
    std::function<ElementPtr()> make_;
    std::function<void(Element&, int)> bind_;
    std::shared_ptr<ScrollView> scroll_;
    std::map<int, ElementPtr> shown_; // by index
    std::vector<ElementPtr> spare_;
    float rowHeight_ = 60;
    int rowCount_ = 0;
    int selected_ = -1;
    Selection selection_ = Selection::None;
};

} // namespace engine
