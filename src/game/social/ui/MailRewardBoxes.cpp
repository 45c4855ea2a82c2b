/*
 * Turns the reward text of a mail into boxes: silver, gold, VIP days, then the items. AddBox
 * builds the part they share, a framed picture with an optional value, and AddItem puts name,
 * details and tooltip on top. Pictures come from LoadIcon for the first three and from ItemIcon
 * for items.
 */
#include "game/social/ui/MailRewardBoxes.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/social/MailReward.h"

namespace game {
namespace {

/// Baits and accessories have translated names, and their packs say themselves how many there are.
bool IsPack(int category) {
    // Both ends belong to the range: 8, 9 and 10 are packs, 7 and 11 are not.
    return category >= 8 && category <= 10;
}

// Looks among the menu icons first, then the menu sprites. If both fail it logs a warning and
// returns the empty picture, and the box is built all the same.
SpriteRef LoadIcon(const std::string& name) {
    const auto& assets = *AssetsSystem::Instance();
    auto icon = assets.GetMainMenuIconsByName(name);
    if (!icon)
        icon = assets.GetMainMenuSpriteByName(name);
    if (!icon)
        engine::Log::Warning("Could not find icon: " + name + " in MainMenuIcons or MainMenuSprites.");
    return icon;
}

engine::Element& AddBox(engine::Element& parent, const SpriteRef& picture, const std::string& value) {
    auto& box = parent.Add<engine::Element>();
    box.AddClass("reward-box");
    auto& frame = box.Add<engine::Element>();
    frame.AddClass("reward-icon-container");
    auto& icon = frame.Add<engine::Element>();
    icon.AddClass("reward-icon");
    icon.SetBackgroundImage(picture);
    if (!value.empty())
        box.Add<engine::Label>(value, "reward-value");
    return box;
}

/// The picture may be named as the item, or only after its first word.
SpriteRef ItemIcon(const std::string& name) {
    const auto& assets = *AssetsSystem::Instance();
    const auto icon = assets.GetSpriteByName(name);
    // "reel-blue" is looked up again as "reel". Without a hyphen find gives npos, so the whole
    // name is tried a second time.
    return icon ? icon : assets.GetSpriteByName(name.substr(0, name.find('-')));
}

void AddItem(engine::Element& parent, const MailReward::Item& item) {
    // Three of an ordinary item give "3x"; a single one, or a pack of any count, gives an empty
    // text, for which AddBox adds no label.
    const std::string count =
        !IsPack(item.CategoryId) && item.Count >= 2 ? std::to_string(item.Count) + "x" : std::string();
    auto& box = AddBox(parent, ItemIcon(item.Icon), count);
    std::string name = MailReward::GetItemName(item.CategoryId, item.ItemId);
    if (IsPack(item.CategoryId))
        name = LocalItemName(name);
    // The spaces inside the brackets become non-breaking, while the one before the bracket stays
    // ordinary, so a line may still break between name and details.
    if (const std::string info = MailReward::GetRewardItemInfo(item.CategoryId, item.ItemId); !info.empty())
        name += " (" + engine::text::Replace(info, " ", "\u00A0") + ")"; // stays on one line
    box.Add<engine::Label>(name, "reward-value").SetWidth(200);
    box.SetTooltip(item.Description);
}

} // namespace

void AddRewardBoxes(engine::Element& parent, const std::string& rewardJson) {
    const auto reward = MailReward::ParseRewardJson(rewardJson);
    // Text that yields no reward leaves the parent without even an empty container.
    if (!reward)
        return;
    auto& container = parent.Add<engine::Element>();
    container.AddClass("rewards-container");
    if (reward->Silver > 0)
        AddBox(container, LoadIcon("silver64"), std::to_string(reward->Silver));
    if (reward->Gold > 0)
        AddBox(container, LoadIcon("gold64"), std::to_string(reward->Gold));
    if (reward->VipDays > 0)
        AddBox(container, LoadIcon("Vip"), Utils::DayString(reward->VipDays));
    for (const auto& item : reward->Items)
        AddItem(container, item);
}

} // namespace game
