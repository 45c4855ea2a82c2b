#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/economy/FishSales.h"
#include "game/world/Base.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

class EchoSounder;
class Player;
class Tackle;

/// The world: its bases, the player in it, the two rod sets, and what is known of everybody else online.
/// Lives for the whole run; a second one removes itself.
class Game : public engine::Singleton<Game> {
public:
    Game();
    ~Game() override;
    void Created() override;
    void Started() override;

    /// Null until the platform knows the user.
    [[nodiscard]] game::Player* Player() const { return player_.get(); }
    void CreatePlayerFromUserInfo();

    [[nodiscard]] const std::vector<std::unique_ptr<Base>>& Bases() const { return bases_; }
    /// Null when there is none; so for all below.
    [[nodiscard]] Base* GetBaseByName(const std::string& name) const;
    [[nodiscard]] Base* GetBaseById(int id) const;
    [[nodiscard]] Base* GetBaseByMapColor(int mapColor) const;
    /// A place by its base's position and the server's number for the place.
    [[nodiscard]] Location* GetLocationById(int baseId, int serverLocationId) const;

    [[nodiscard]] const std::vector<Tackle*>& Tackles() const { return tackles_; }
    void SetTackles(std::vector<Tackle*> tackles) { tackles_ = std::move(tackles); }
    [[nodiscard]] Tackle* GetActiveTackle() const;
    /// By the number that stored items carry: 1 or 2.
    [[nodiscard]] Tackle* GetTackleById(int id) const;
    game::EchoSounder* EchoSounder = nullptr;
    [[nodiscard]] game::FishSales& FishSales() { return fishSales_; }

    int NumberOfPlayersOnline = 0;
    std::vector<std::string> DeveloperIds; // unique ids of the staff
    std::vector<std::string> HelperIds;
    std::vector<std::string> ModeratorIds;

    /// The player's tables have arrived. Cleared when the player starts anew.
    bool GameLoaded = false;
    bool GameIsLoadedForGameReadyApi = false;

    /// The player chose a place of the current base: enters it, tells the server and starts the music.
    void GoToLocation(int location);
    /// Forgets a place whose entry still waits for its record.
    void StopWaiting() { waitingForLocation_.Stop(); }
    /// True while the player stands at the water, false at the base.
    [[nodiscard]] bool IsFishing() const { return isFishing_; }
    /// Who goes to the base lays both rods down.
    void SetFishing(bool isFishing);

    /// Leaves the water for the base.
    void ReturnToBase();

    engine::Event<> OnReturnedToBase;
    engine::Event<> NumberOfPlayersOnlineChanged;
    engine::Event<> OnPlayerCreated;
    /// So many pictures of a base that is being loaded have arrived, of `kPicturesOfBase`.
    engine::Event<int> OnBasePictureLoaded;
    /// The pictures of a base the player went to are in place: nothing left to wait for.
    engine::Event<> OnBaseLoaded;
    /// The tutorial's base is ready and its only place entered: no menu, no loading window, the overlay on.
    engine::Event<> OnTutorialBaseLoaded;
    engine::Event<> OnFishingChanged;
    /// The player looks at the places of the current base, and will soon go to one; or turns away.
    engine::Event<bool> OnPlacesShown;
    /// The player came to a place: its pictures and name are to be shown, the chat of the last one is over.
    engine::Event<Location&> OnLocationEntered;

    /// For the achievements: so much more of this kind.
    engine::Event<AchievementType, int> OnAchievementProgress;
    /// A line for the chat of the player's guild.
    engine::Event<const std::string&> OnGuildNews;

    static constexpr int kPicturesOfBase = 12;

private:
    friend class Location;
    void LoadTutorialPlace();
    engine::Routine FollowSubscription();
    engine::Routine WaitAndEnter(Location* location);

    std::vector<std::unique_ptr<Base>> bases_;
    std::unique_ptr<game::Player> player_;
    std::vector<Tackle*> tackles_;
    game::FishSales fishSales_;
    engine::RoutineHandle waitingForLocation_;
    bool isFishing_ = false;
    engine::Connections connections_;
};

} // namespace game
