#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/records/Enums.h"

#include <set>
#include <string>

namespace game {

/// Under which name and title the others see the local player.
class Identity : public engine::Singleton<Identity> {
public:
    /// `NoName`: of a name that shows nothing.
    enum class Renaming { Done, NotNeeded, NoName, NotEnoughGold };

    /// In gold, for a new name.
    static constexpr float kNamePrice = 4;

    Renaming Rename(const std::string& newName);
    /// A title whose condition is no longer met becomes that of a beginner.
    void ChooseTitle(PlayerTitle title);
    /// Titles that were given, not earned: by the server, or to the staff.
    [[nodiscard]] static std::set<PlayerTitle> GivenTitles();
    /// Tells the players around how the local player is called, titled and how far he is.
    static void UpdateProfileInfo();

    /// What guild members see of the player is out of date.
    engine::Event<> OnMemberChanged;

    void Created() override;

private:
    void FollowPlayer();

    engine::Connection playerCreated_;
    engine::Connection levelChanged_;
};

} // namespace game
