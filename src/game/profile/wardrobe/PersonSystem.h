#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/profile/wardrobe/CosmeticItem.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Sprite;
}

namespace game {

/// Dresses the player: what the server says that he wears, or what a window lets him try on. The figures at
/// the base and in the windows follow `OnOutfitShown`.
class PersonSystem : public engine::Singleton<PersonSystem> {
public:
    engine::Event<> OnOutfitShown;
    /// What the figures should wear now.
    [[nodiscard]] const Outfit& ShownOutfit() const { return shown_; }

    [[nodiscard]] static Outfit EquipmentItems();
    [[nodiscard]] static std::vector<CosmeticItem> CosmeticItems();

    /// Back to what is worn.
    void UpdateSkinView();
    /// Shows a look without wearing it.
    void PreviewSkinView(const Outfit& outfit);
    /// Tells the server what changed; its new list of items brings the bonuses. False when nothing did.
    static bool Wear(const Outfit& outfit);

    /// For a cell; null while the pictures are on their way.
    [[nodiscard]] static std::shared_ptr<engine::Sprite> GetItemSprite(int collectionId,
                                                                       ItemCategory category);
    /// Which item of the outfit a part of the figure belongs to, by the part's name: sleeves and hands come
    /// with the jacket.
    [[nodiscard]] static ItemCategory CategoryOfPart(const std::string& part);
    /// The women among the faces are a little smaller.
    [[nodiscard]] static float SizeOf(const Outfit& outfit);

    void Started() override;

private:
    Outfit shown_;
    engine::Connections connections_;
};

} // namespace game
