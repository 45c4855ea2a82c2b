/*
 * Runs one shared text box that explains panels, cells and badges. Connect pairs the built
 * elements with their configuration by index and hangs handlers on them; Show fills and places the
 * box, and Hide closes it. On a mobile device a panel's help opens by tap, and asked_ remembers
 * which one, so that a second tap closes it. CloseByTapOutside listens on the whole screen, and
 * Disconnect takes that listener off again.
 */
#include "game/economy/ui/ShopHints.h"

#include "engine/ui/Panel.h"
#include "game/core/Shortcuts.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/TranslateHelper.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {
namespace {

using engine::Element;

// Left of what stands in the screen's right half, right of all else.
constexpr float kBesideLeft = 460;
constexpr float kBesideRight = -64;

/// Known only when the platform layer runs, which comes after the screens.
bool IsMobile() {
    // Without an SDK instance the device counts as not mobile. The handlers ask on each event, so
    // a later answer still takes effect.
    return OrvexSDK::Instance() && OrvexSDK::Instance()->CurrentDevice == DeviceType::Mobile;
}

std::string HelpText(const std::string& key) {
    return key.starts_with('[') ? TranslateHelper::GetTranslatedLines(key) : LocalText(key);
}

// Best has a praise of its own; Power and Popular share the other one.
std::string BadgeText(const CellConfig& config) {
    const char* praise = config.Badge == BadgeType::Best ? "The most profitable" : "Most Popular";
    return config.PurchaseItem.GetName() + "\n" + LocalText(praise);
}

} // namespace

// Panel i must match PanelConfigs[i], and child j of its bottom part CellConfigs[j]. The cells
// must therefore already be there, in the order of the configuration.
void ShopHints::Connect(engine::Label& box, const ShopConfig& config, const std::vector<Element*>& panels) {
    box_ = std::static_pointer_cast<engine::Label>(box.shared_from_this());
    Hide();
    for (std::size_t i = 0; i < panels.size(); ++i) {
        const auto& panel = config.PanelConfigs[i];
        ConnectPanel(*panels[i]->Find("shop-panel-help"), panel.HelpViewText);
        const auto& cells = panels[i]->Find("shop-panel-bottom")->Children();
        for (std::size_t j = 0; j < cells.size(); ++j)
            ConnectCell(*cells[j], panel.CellConfigs[j]);
    }
}

void ShopHints::ConnectPanel(Element& help, const std::string& text) {
    help.On<engine::PointerEnterEvent>(this, [this, &help, text] {
        if (!IsMobile())
            Show(help, HelpText(text));
    });
    help.On<engine::PointerLeaveEvent>(this, [this] {
        if (!IsMobile())
            Hide();
    });
    help.OnClick(this, [this, &help, text](engine::ClickEvent& event) {
        event.StopPropagation();
        if (!IsMobile())
            return;
        // A second tap on the same help closes the box instead of filling it again.
        if (asked_.lock().get() == &help)
            return Hide();
        Show(help, HelpText(text));
        asked_ = help.weak_from_this();
    });
}

// Cells without an info button or badge are passed over. The handlers keep copies of what they
// need from the configuration, so it need not outlive this call.
void ShopHints::ConnectCell(Element& cell, const CellConfig& config) {
    if (auto* info = cell.Find("cell-info-button"))
        ShowOnHover(*info, [key = config.InfoText] { return LocalText(key); });
    if (auto* badge = cell.Find("badge-img"))
        ShowOnHover(*badge, [config] { return BadgeText(config); });
}

// The text is made on each hover, not when connecting, so it follows the language in force at that
// time.
void ShopHints::ShowOnHover(Element& anchor, std::function<std::string()> text) {
    anchor.On<engine::PointerEnterEvent>(this,
                                         [this, &anchor, text = std::move(text)] { Show(anchor, text()); });
    anchor.On<engine::PointerLeaveEvent>(this, [this] { Hide(); });
}

void ShopHints::Show(Element& anchor, const std::string& text) {
    box_->SetText(text);
    box_->SetDisplay(engine::Display::Flex);
    // Without this the box would be placed by the size it had for the previous text.
    box_->GetPanel()->ForceLayout(); // its size follows the text
    UtilsUI::MoveElementToTarget(*box_, anchor,
                                 UtilsUI::CheckPosition(anchor).x > 0 ? kBesideLeft : kBesideRight);
}

void ShopHints::Hide() {
    // Forgets the tapped help as well, so the next tap on it opens the box again.
    asked_.reset();
    if (box_)
        box_->SetDisplay(engine::Display::None);
}

void ShopHints::CloseByTapOutside(Element& root) {
    auto& screen = root.GetPanel()->Root();
    screen_ = screen.weak_from_this();
    screen.On<engine::PointerDownEvent>(
        this,
        [this](engine::PointerDownEvent& event) {
            // A press on the help that opened the box must not hide it here. That would clear
            // asked_ before the click arrives, and the click would open the box again instead of
            // closing it.
            const auto asked = asked_.lock();
            if (IsMobile() && box_->IsShown() && !box_->Contains(event.target) &&
                !(asked && asked->Contains(event.target)))
                Hide();
        },
        engine::Phase::Capture);
}

// Owner and phase must match those given when listening. The weak pointer makes this harmless once
// the screen is gone.
void ShopHints::Disconnect() {
    if (const auto screen = screen_.lock())
        screen->Off<engine::PointerDownEvent>(this, engine::Phase::Capture);
}

} // namespace game
