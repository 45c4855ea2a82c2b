/*
 * Keeps the player's name, money, gold, experience and level, and sends each change of the last
 * four to the server before raising its event. Experience drives the level: setting it may raise
 * the level and then set what remains, which repeats until the rest falls short of the next
 * threshold. Guild membership and the subscription come from the save instead, and `IsVIP` needs
 * that save to exist.
 */
#include "game/world/Player.h"

#include "engine/base/Culture.h"
#include "engine/scene/Scene.h"
#include "game/core/DateText.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/economy/Inventory.h"
#include "game/fishing/IGuildBonuses.h"
#include "game/guild/Guild.h"
#include "game/net/Message.h"
#include "game/net/NetworkManager.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/social/ChatTypes.h"
#include "game/world/Game.h"
#include "game/world/Players.h"
#include "game/world/Stats.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace game {

namespace {

/// Amounts are kept to four decimals: else many small payments leave the player with slightly less than he is
/// shown, and he can't spend the last of it. In large amounts a float has room for two.
double ToShownGold(float gold) {
    // 12.34567 becomes 12.3457, while 1234.567 becomes 1234.57. The sign plays no part in choosing
    // the factor.
    const double parts = std::abs(gold) < 1000 ? 10000 : 100;
    return std::nearbyint(static_cast<double>(gold) * parts) / parts;
}

} // namespace

Player::Player(std::string name)
    : name_(std::move(name)), inventory_(std::make_unique<game::Inventory>()),
      guild_(std::make_unique<game::Guild>()) {}

Player::~Player() = default;

void Player::SetName(std::string name) {
    // Setting the same name again raises no event.
    if (name == name_)
        return;
    name_ = std::move(name);
    OnNameChanged(name_);
}

void Player::SetMoney(std::int64_t money) {
    constexpr std::int64_t kMost = std::numeric_limits<int>::max();
    // The clamp works on 64 bits before the cast, so a sum too large for an int stops at
    // 2147483647 instead of wrapping round.
    money_ = static_cast<int>(std::clamp(money, -kMost, kMost));
    Players::SetValue("silver", money_);
    OnMoneyChanged();
}

void Player::SetGold(float gold) {
    // The rounded amount is what is kept, sent and shown, so the three agree.
    gold_ = RoundGold(gold);
    Players::SetValue("gold", gold_);
    OnGoldChanged();
}

void Player::SetExperience(int experience) {
    experience_ = experience;
    // This goes out before the check, because a gained level calls this method again with the
    // remainder. The remainder is then the last value the server receives.
    Players::SetValue("experience", experience_);
    CheckExperience();
    OnExperienceChanged();
}

void Player::SetLevel(int level) {
    level_ = level;
    Players::SetValue("level", level_);
    OnLevelChanged();
}

int Player::GetExperienceForNextLevel(int level) {
    // Calculated in double so that the square of a high level can't overflow an int; the result is
    // capped at the largest int. Levels 1, 2 and 3 need 100, 200 and 400.
    const double exact = 50.0 * level * level - 50.0 * level + 100;
    return static_cast<int>(std::min<double>(exact, std::numeric_limits<int>::max()));
}

void Player::CheckExperience() {
    const int needed = ExperienceForNextLevel();
    if (experience_ < needed)
        return;
    // The level must rise before the remainder is set, as the nested check measures against the
    // new level. From level 1 with 350, the first step leaves 250 at level 2, which needs 200, and
    // the second leaves 50 at level 3.
    SetLevel(level_ + 1);
    SetExperience(experience_ - needed); // climbs on from here when it is enough for several levels
    NewLevel();
}

void Player::NewLevel() {
    Orvex::Logger::Log("Новый уровень! - " + std::to_string(level_));
    if (auto* analytics = GameAnalyticsSystem::Instance())
        analytics->NewDesignEvent("Player:LevelUp:" + std::to_string(level_));
    auto* game = Game::Instance();
    game->OnAchievementProgress(AchievementType::LevelUp, 1);
    OnLevelGained();
    auto* link = NetworkManager::Instance();
    // The achievement and the event above also happen offline; the chat message and the guild news
    // need a connection.
    if (!link || !link->IsConnected())
        return;
    SendMessage(PacketTypes::chat, ChatType::Events, MessageType::LevelUp, level_);
    if (IsInGuild())
        game->OnGuildNews("%GM%" + name_ + " получает " + std::to_string(level_) + " уровень!");
}

bool Player::IsInGuild() const {
    // A guild number of -1 in the save stands for no guild. Before the save is there, the answer
    // is no.
    return OrvexSDK::Saves() && Saved().GuildId != -1;
}

float Player::GuildBonus(SkillType skill) const {
    return GuildBonuses && IsInGuild() ? static_cast<float>(GuildBonuses->GetRewardValue(skill)) : 0;
}

std::string Player::GetMoneyString() const {
    return Utils::FormatPrice(money_);
}

std::string Player::FormatGold(float gold) {
    return OrvexSDK::Culture().Format(ToShownGold(gold));
}

float Player::RoundGold(float gold) {
    return static_cast<float>(ToShownGold(gold));
}

bool Player::IsAccessorBuyed(const std::string& accessoryName) const {
    const auto& accessories = inventory_->Accessories;
    // Part of a name is enough for a match, so a short text can find several different
    // accessories.
    return std::any_of(accessories.begin(), accessories.end(),
                       [&](const auto& item) { return item->Name.find(accessoryName) != std::string::npos; });
}

void Player::IsVIP() {
    auto& saved = OrvexSDK::Saves()->StoredData;
    const engine::DateTime end =
        DateText::Read(saved.TimePurchasedVIPStatus).AddDays(saved.VIPStatusDurationTime);
    // The comparison is strict: at the exact moment of the end the subscription is over.
    const bool isVip = end > engine::Scene::Current()->GetWallClock().Now();
    // Stores the new state and compares it with the old one, so the statistics and the fish cage
    // are touched just when the state flips. The save already holds the new state by then.
    if (std::exchange(saved.IsVIP, isVip) == isVip)
        return;
    Stats::SetValue("is_vip", isVip);
    fishCage_.SetFishCageMaxFishes();
}

} // namespace game
