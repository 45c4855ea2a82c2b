/*
 * Shows the members and the gold of the player's guild and turns clicks into calls on that guild.
 * The constructor binds the elements and connects the callbacks once; Refresh then rewrites the
 * texts and redraws the list from the current record. The callbacks fetch the guild anew through
 * OwnGuild instead of keeping a reference. Refusals come back separately, through GuildSystem's
 * OnNotEnoughGold, and show a short message.
 */
#include "game/guild/ui/GuildCompositionPanel.h"

#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/ui/GuildGroupMemberElement.h"
#include "game/platform/StoredData.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <array>

namespace game::UI::UIWindows::Scripts {
namespace {

// In the order of the title labels; Refresh pairs them by index and stops at the shorter of the
// two lists.
constexpr std::array kColumns{"Player", "Role", "Guild Points", "Donated", "Last Login"};
constexpr std::chrono::milliseconds kStatusShown{500};

Guild& OwnGuild() {
    return LocalPlayer().Guild();
}

} // namespace

GuildCompositionPanel::GuildCompositionPanel(engine::Element& root) : GuildPanel(root) {
    // Has to come first: the members used below are found by name under this root.
    Bind(root);
    members->SetRows<Components::GuildGroupMemberElement>(
        [] { return static_cast<int>(OwnGuild().Memberships.size()); },
        [this](auto& row, int index) {
            const auto& member = OwnGuild().Memberships.at(static_cast<std::size_t>(index));
            const bool isSelf = member->PlayerId == Saved().UserUniqueId;
            const bool isDeveloper = LocalPlayer().Title == PlayerTitle::Developer;
            // The creator gets the flag for each member but himself. A developer who isn't the
            // creator gets it for all rows, his own included. isCreator_ is read when a row is
            // bound, so it has to be up to date before the list is refreshed.
            row.Bind(member, (isCreator_ || isDeveloper) && !(isSelf && isCreator_));
        });
    statusMessage->SetVisibility(engine::Visibility::Hidden);
    leaveConfirmation->SetDisplay(engine::Display::None);
    RegisterCallbacks();
}

void GuildCompositionPanel::RegisterCallbacks() {
    refused_ = GuildSystem::Instance()->OnNotEnoughGold.Connect([this] { ShowNotEnoughGoldLabel(); });
    donateButton->OnClick(this, [this] { Donate(); });
    donateField->OnChange(this, [this] {
        // Keeps the upper bound from going below 0, since std::clamp needs its bounds in order.
        // With 30 gold, 50 becomes 30 and -5 becomes 0. The corrected value is set without notice
        // so that this handler doesn't set itself off.
        const int gold = std::max(0, static_cast<int>(LocalPlayer().Gold()));
        donateField->SetValueWithoutNotify(std::clamp(donateField->Value(), 0, gold));
    });
    UtilsUI::OnPayingClick(*upgradeButton, *this, [] {
        PlaySound("uiclick");
        OwnGuild().Upgrade();
    });
    // The inner callback copies this and display, so it stays valid after the local helper is
    // gone.
    const auto ask = [this](engine::Button& button, engine::Display display) {
        button.OnClick(this, [this, display] {
            PlaySound("uiclick");
            leaveConfirmation->SetDisplay(display);
        });
    };
    ask(*leaveButton, engine::Display::Flex);
    ask(*leaveNo, engine::Display::None);
    leaveYes->OnClick(this, [this] {
        PlaySound("uiclick");
        leaveConfirmation->SetDisplay(engine::Display::None);
        OwnGuild().Leave();
    });
}

// Closes the question too, so that it isn't still open when the panel is shown again.
void GuildCompositionPanel::Hide() {
    GuildPanel::Hide();
    leaveConfirmation->SetDisplay(engine::Display::None);
}

void GuildCompositionPanel::Refresh() {
    const auto text = LocalText;
    for (std::size_t i = 0; i < titles.size() && i < kColumns.size(); ++i)
        titles[i].SetText(UpperText(kColumns[i]));
    infoTitle->SetText(text("Information"));
    upgradeButton->SetText(text("Increase the number of slots"));
    donateButton->SetText(text("Donate"));
    donateLabel->SetText(text("Amount of gold") + ":");
    statusMessage->SetText(text("Not enough gold"));
    leaveButton->SetText(text("Leave Guild"));
    leaveQuestion->SetText(text("Are you sure you want to leave your guild?"));
    leaveYes->SetText(text("Yes"));
    leaveNo->SetText(text("No"));

    const auto& guild = OwnGuild();
    // Must precede members->Refresh() below, whose rows read it.
    isCreator_ = guild.IsCurrentUserCanEditingGuildData();
    upgradeButton->SetDisplay(engine::DisplayIf(isCreator_));
    membersCount->SetText(UpperText("Members") + ": " + std::to_string(guild.Memberships.size()) + "/" +
                          std::to_string(guild.MaxPlayers));
    ShowInfo();
    members->Refresh();
}

// Balance and upgrade price concern the guild's gold, while the donation field is limited by the
// player's own.
void GuildCompositionPanel::ShowInfo() {
    const auto text = LocalText;
    const auto& guild = OwnGuild();
    const std::string gold = " " + text("bgold");
    info->SetText(text("Guild Balance") + ": " + std::to_string(guild.Balance) + gold + "\n" +
                  text("Maximum number of members") + ": " + std::to_string(guild.MaxPlayers) + "\n\n" +
                  text("Increase the maximum number of members by") + ": " +
                  std::to_string(Guild::kNewPlaces) + "\n" + text("Price") + ": " +
                  std::to_string(guild.GetGuildUpgradePrice()) + gold);
}

void GuildCompositionPanel::Donate() {
    const int gold = donateField->Value();
    if (gold == 0)
        return;
    PlaySound("uiclick");
    // The amount was copied above, so the field can be emptied before it is donated. An amount of
    // 0 returns earlier, without a sound.
    donateField->SetValue(0);
    OwnGuild().Donate(gold);
}

void GuildCompositionPanel::ShowNotEnoughGoldLabel() {
    statusMessage->SetVisibility(engine::Visibility::Visible);
    // Drops the hiding still pending from an earlier refusal. If a second one comes after 300 ms,
    // the message stays until 800 ms, not 500.
    hidingStatus_.Stop();
    hidingStatus_ =
        Root().After(kStatusShown, [this] { statusMessage->SetVisibility(engine::Visibility::Hidden); });
}

} // namespace game::UI::UIWindows::Scripts
