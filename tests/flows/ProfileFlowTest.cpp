/*
 * Changes settings and the player's name through the screens and checks that the change shows at
 * once, reaches the server and, for settings, outlives a restart. Each test starts with a server
 * of its own and an entered game; a second Enter serves as the restart.
 */
#include "flows/ServerFlow.h"

#include "engine/ui/DropDown.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "game/core/Shortcuts.h"
#include "game/platform/Language.h"
#include "game/platform/StoredData.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::test {
namespace {

struct ProfileFlow : ScreenFlow {
    ProfileFlow() {
        StartServer({});
        Enter();
    }
    // Rows count from 0 in the order they are found; a row that doesn't exist throws.
    template <typename T>
    T& Setting(int row) const {
        return *screens->Shown("SettingsScreen")
                    .FindAll<engine::Element>("settings-element")
                    .at(row)
                    ->Find<T>();
    }
};

TEST_F(ProfileFlow, SettingsWorkAtOnceAndAreThereAfterARestart) {
    screens->Click("menu-screen__settings-btn");
    Setting<engine::IntegerSlider>(1).SetValue(15);
    Setting<engine::DropDown>(4).SetIndex(static_cast<int>(LanguageId::DE));
    screens->Wait(0.1);
    EXPECT_EQ(screens->Text("SettingsScreen/window-name"), "EINSTELLUNGEN");
    screens->Click("SettingsScreen/home-btn");
    EXPECT_EQ(screens->Text("fishing-button/menu-big-btn-label"), "Angeln");
    // The restart has to wait until the server has received the message.
    ASSERT_TRUE(server->WaitFor("[23,3,"));

    Enter();
    EXPECT_EQ(OrvexSDK::Language()->Current, LanguageId::DE);
    EXPECT_EQ(Saved().SoundEffects, 15);
}

TEST_F(ProfileFlow, ANewNameIsPaidForAndEverybodySeesIt) {
    // Enough for one name: the first costs 4 and leaves 1, so the second is refused and must
    // change neither name nor gold.
    LocalPlayer().SetGold(5);
    screens->Click("profile-bar");
    ASSERT_TRUE(screens->WaitUntil([&] { return screens->IsShown("profile-text-name"); }));
    screens->Wait(1); // it slides in
    for (const char* name : {"Ann", "Bea"}) {
        screens->Click("profile-text-name");
        dynamic_cast<engine::TextField&>(screens->Shown("name-edit-field")).SetValue(name);
        screens->Click("name-edit-confirm");
    }
    EXPECT_TRUE(screens->IsShown("name-edit-warning")) << "the second one is too dear";
    EXPECT_EQ(screens->Text("profile-text-name"), "Ann");
    ASSERT_TRUE(screens->WaitUntil([&] { return Stored("user_name") == "Ann"; }));
    EXPECT_EQ(std::stof(Stored("gold")), 1);
}

} // namespace
} // namespace game::test
