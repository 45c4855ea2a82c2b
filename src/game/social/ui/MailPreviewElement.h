#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

namespace game {

struct MailEntry;

inline namespace UI {
inline namespace Components {

/// A mail in the list: envelope, title, date and whether a reward lies inside.
class MailPreviewElement : public engine::Element {
public:
    MailPreviewElement();

    void Show(const MailEntry& mail);

private:
    engine::Element* mailImage_ = nullptr;
    engine::Label* titleLabel_ = nullptr;
    engine::Label* dateLabel_ = nullptr;
    engine::Label* rewardLabel_ = nullptr;
};

} // namespace Components
} // namespace UI
} // namespace game
