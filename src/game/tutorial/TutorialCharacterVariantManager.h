#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

#include <map>
#include <memory>
#include <string>

namespace engine {
class Sprite;
}

namespace game {

/// Who leads through the newer tutorials: the pictures and the name of one of the tutors.
struct TutorialCharacterVariantDefinition {
    const char* Id;
    const char* CharacterSpriteAddress;
    const char* CircleSpriteAddress;
    const char* LocalizationKey;
    const char* FallbackDisplayName;
};

/// Chooses the tutor by remote configuration.
class TutorialCharacterVariantManager : public engine::Singleton<TutorialCharacterVariantManager> {
public:
    static constexpr const char* DefaultVariantId = "fedor";
    using Picture = std::shared_ptr<engine::Sprite>;

    [[nodiscard]] const TutorialCharacterVariantDefinition& CurrentVariant() const { return *current_; }
    /// An unknown one means the first.
    void SetVariant(const std::string& id);
    engine::Event<> OnVariantChanged;

    /// The whole figure, and the face in a circle. Null when there is none.
    [[nodiscard]] Picture GetCharacterSprite() { return Load(current_->CharacterSpriteAddress); }
    [[nodiscard]] Picture GetCircleSprite() { return Load(current_->CircleSpriteAddress); }

    TutorialCharacterVariantManager();
    void Started() override;

private:
    Picture Load(const std::string& address);

    const TutorialCharacterVariantDefinition* current_;
    std::map<std::string, Picture> pictures_; // by address
    engine::Connection configured_;
};

} // namespace game
