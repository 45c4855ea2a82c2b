/*
 * Registers the tutorials at the start and sends each request, made by name, to the overlay that
 * fits the current tutorial version. A request that comes before the game is loaded is kept in
 * waiting_ and repeated when the cloud has its tables. The older tutorials and their triggers are
 * added only if the older overlay is already set when Started runs.
 */
#include "game/tutorial/ui/TutorialSystem.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/net/Cloud.h"
#include "game/net/Message.h"
#include "game/platform/StoredData.h"
#include "game/platform/TutorialVersion.h"
#include "game/social/ModerationSystem.h"
#include "game/tutorial/ui/FirstTutorial.h"
#include "game/tutorial/ui/FourthTutorial.h"
#include "game/tutorial/ui/ThirdTutorial.h"
#include "game/tutorial/ui/TutorialUI.h"
#include "game/tutorial/ui/TutorialUIV3.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"

#include <utility>

namespace game {

using engine::Log;

TutorialSystem* TutorialSystem::Instance() {
    auto* scene = engine::Scene::Current();
    // Null without a current scene, so callers that may run outside of one have to check.
    return scene ? scene->Find<TutorialSystem>() : nullptr;
}

void TutorialSystem::Started() {
    Log::Info("[TutorialSystem] Creating tutorials for version: " + TutorialVersion::Current());
    tutorials_.AddTutorial(MakeThirdTutorial());
    tutorials_.AddTutorial(MakeFourthTutorial());
    // The handlers connected there use overlay_ without a check, which this condition makes
    // possible.
    if (overlay_)
        AddOlderTutorials();
    areCreated_ = true;
    if (auto* cloud = Cloud::Instance())
        connections_ += cloud->OnTablesLoaded.Connect([this] { StartWaiting(); });
    OnTutorialsReady();
}

void TutorialSystem::StartTutorial(const std::string& name) {
    Log::Info("TutorialSystem.StartTutorial(string): Requesting tutorial '" + name + "'");
    if (!Game::Instance()->GameLoaded) {
        // There is room for one name: a second early request replaces the first.
        waiting_ = name;
        return;
    }
    const auto tutorial = tutorials_.GetTutorial(name);
    if (!tutorial)
        return Log::Error("TutorialSystem: Attempted to start a null tutorial.");
    Show(tutorial);
}

void TutorialSystem::Show(std::shared_ptr<Tutorial> tutorial) {
    // Both conditions count: without the older overlay, even an older version goes on to the newer
    // one below.
    if (overlay_ && !TutorialVersion::IsNewer(TutorialVersion::Current()))
        return overlay_->StartTutorial(std::move(tutorial));
    if (!overlayV3_)
        return Log::Error("TutorialSystem: TutorialUIV3 is not assigned.");
    overlayV3_->Show();
    overlayV3_->StartTutorial(std::move(tutorial));
}

void TutorialSystem::AddOlderTutorials() {
    tutorials_.AddTutorial(MakeFirstTutorial());
    tutorials_.AddTutorial(MakeLineCrashTutorial());
    tutorials_.AddTutorial(MakeRodCrashTutorial());
    // Asked at each event and not once here: the handlers stay connected and keep quiet while a
    // newer version is current.
    const auto isCurrent = [] { return !TutorialVersion::IsNewer(TutorialVersion::Current()); };
    connections_ += Game::Instance()->OnTutorialBaseLoaded.Connect([this, isCurrent] {
        if (!isCurrent())
            return;
        // The tutorial starts only from the confirmation, after the name has been stored and sent.
        overlay_->AskForName([this](const std::string& name) {
            TakeName(name);
            StartTutorial("First Tutorial");
        });
    });
    auto& moments = FishingSystem::Instance()->Events;
    connections_ += moments.OnLineCrash.Connect([this, isCurrent](auto&) {
        // The flag is only read here; as long as it stays unset, each line break asks for the tip
        // again.
        if (isCurrent() && !Saved().TutLineCrash)
            StartTutorial("LineCrashTutorial");
    });
    connections_ += moments.OnRodCrash.Connect([this, isCurrent](auto&) {
        if (isCurrent() && !Saved().TutRodCrash)
            StartTutorial("RodCrashTutorialName");
    });
}

void TutorialSystem::StartWaiting() {
    // Emptied before the start, so a name is used once. If the game still isn't loaded,
    // StartTutorial puts it back and it waits for the next event.
    if (const auto name = std::exchange(waiting_, {}); !name.empty())
        StartTutorial(name);
}

void TutorialSystem::TakeName(const std::string& name) {
    auto& player = LocalPlayer();
    // Trimmed first, then masked. What follows reads the name back from the player, so that the
    // save, the player's value and the message all carry the same text, not the one typed.
    player.SetName(ModerationSystem::ReplaceMessage(engine::text::TrimTyped(name)));
    Saved().UserName = player.Name();
    Players::SetValue("user_name", player.Name());
    SendMessage(PacketTypes::updatePlayerName, player.Name());
}

} // namespace game
