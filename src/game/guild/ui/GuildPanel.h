#pragma once

#include "engine/ui/Element.h"

namespace game {

/// One page of the guild window. Finds its elements below its own root and fills them from the guild's rules
/// each time it is shown.
class GuildPanel : public engine::UiOwner {
public:
    explicit GuildPanel(engine::Element& root) : root_(root) {}

    void Show() {
        root_.SetDisplay(engine::Display::Flex);
        Refresh();
    }
    virtual void Hide() { root_.SetDisplay(engine::Display::None); }
    [[nodiscard]] bool IsShown() const { return root_.IsDisplayed(); }
    /// The player is in the middle of something that late answers must not end.
    [[nodiscard]] virtual bool IsBusy() const { return false; }
    /// Brings the content up to date.
    virtual void Refresh() = 0;

protected:
    [[nodiscard]] engine::Element& Root() const { return root_; }

private:
    engine::Element& root_;
};

} // namespace game
