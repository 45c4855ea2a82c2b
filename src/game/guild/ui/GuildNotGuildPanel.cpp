/*
 * Lets a player without a guild create one, and lists what a guild offers. A click is checked
 * against the player's gold and the name's length before the request goes out. The button then
 * stays disabled until GuildSystem reports an outcome or the longest wait runs out. Moving on to
 * the new guild's pages is left to GuildPanels.
 */
#include "game/guild/ui/GuildNotGuildPanel.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/Guilds.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::UIWindows::Scripts {
namespace {

// The error text in OnCreateGuildClicked names this number too, so change both together.
constexpr std::size_t kShortestName = 3;
constexpr std::chrono::seconds kErrorShown{3};
constexpr std::chrono::seconds kLongestWait{10};

struct Advantage {
    const char* title; // texts' keys
    const char* text;
};
// These strings are keys for LocalText, so rewording one here changes which translation is looked
// up.
constexpr Advantage kAdvantages[] = {
    {"Guild Ranking", "Join or create a guild and show your affiliation with a strong community."},
    {"Guild Chat", "Chat with your teammates anytime, wherever you're in the game."},
    {"New Quests",
     "Complete personal and guild quests to increase your guild's influence and your own progress."},
    {"Rewards for Guild Members",
     "Get various bonuses, such as a reduced waiting time for a bite, a decrease in the price of travel, an "
     "increase in the selling price of fish, and an increased chance of catching a trophy fish."}};

} // namespace

GuildNotGuildPanel::GuildNotGuildPanel(engine::Element& root) : GuildPanel(root) {
    Bind(root);
    // An error goes away as soon as the name is edited, without waiting for its timer.
    nameField->OnChange(this, [this] { error->SetVisibility(engine::Visibility::Hidden); });
    createButton->OnClick(this, [this] { OnCreateGuildClicked(); });
    auto& system = *GuildSystem::Instance();
    connections_ += system.OnGuildCreated.Connect([this] { createButton->SetEnabled(true); });
    connections_ += system.OnGuildAlreadyExist.Connect([this] {
        createButton->SetEnabled(true);
        // The answer may come after the player has left the page. The button is enabled all the
        // same, but there is no message or sound.
        if (IsShown())
            ShowGuildError("A guild by that name already exists.");
    });
}

void GuildNotGuildPanel::Refresh() {
    const auto text = LocalText;
    mainTitle->SetText(text("Create your own guild or join an existing one"));
    createTitle->SetText(text("Creating a Guild"));
    // The captions are written in as values, replacing what the fields held. GuildPanels refreshes
    // this page only by showing it, so its updates of an open window leave typed text alone.
    nameField->SetValue(text("Guild Name"));
    descriptionField->SetValue(text("Description"));
    // The cast keeps decimals out, as std::to_string would print six of them for a floating-point
    // price.
    cost->SetText(text("Guild Creation Cost") + ": " + std::to_string(static_cast<int>(Guild::kPrice)) + " " +
                  text("pgold"));
    createButton->SetText(text("Create"));
    infoTitle->SetText(text("Advantages"));
    std::string advantages;
    int number = 0;
    for (const Advantage& advantage : kAdvantages) {
        ++number;
        // The first entry starts as "<b>1. " and later ones get a blank line before them, as in
        // "\n\n<b>2. ".
        advantages += (number == 1 ? "<b>" : "\n\n<b>") + std::to_string(number) + ". " +
                      text(advantage.title) + "</b>\n" + text(advantage.text);
    }
    infoContent->SetText(advantages);
}

void GuildNotGuildPanel::OnCreateGuildClicked() {
    // Counted before the checks, so refused clicks are included.
    OrvexSDK::Analytics()->ReachGoal("CreateGuildClick");
    // Gold equal to the price is enough.
    if (LocalPlayer().Gold() < Guild::kPrice)
        return ShowGuildError("Not enough gold");
    // Spaces around the name don't help to reach the minimum, because the trimmed text is
    // measured.
    if (engine::text::Length16(engine::text::TrimTyped(nameField->Value())) < kShortestName)
        return ShowGuildError("The guild name must have at least 3 characters");
    // Keeps a second click from sending another request while the first is pending.
    createButton->SetEnabled(false);
    Guilds::CreateGuild(nameField->Value(), descriptionField->Value());
    PlaySound("uiclick");
    // An outcome doesn't stop the timer, so a new request must. After clicks at 0 and 5 seconds,
    // the first timer would enable the button at 10, halfway through the second wait.
    enablingButton_.Stop();
    enablingButton_ = Root().After(kLongestWait, [this] { createButton->SetEnabled(true); });
}

void GuildNotGuildPanel::ShowGuildError(const std::string& message) {
    error->SetText(LocalText(message));
    error->SetVisibility(engine::Visibility::Visible);
    PlaySound("alert");
    // Two errors at 0 and 2 seconds leave the second visible until 5, where the first timer would
    // have hidden it at 3.
    hidingError_.Stop(); // of an earlier error
    hidingError_ = Root().After(kErrorShown, [this] { error->SetVisibility(engine::Visibility::Hidden); });
}

} // namespace game::UI::UIWindows::Scripts
