#pragma once

#include "engine/base/Json.h"
#include "engine/scene/Singleton.h"

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {
class AudioClip;
class Sprite;
} // namespace engine

namespace game {

struct SpriteLibrary;

/// The pictures, sounds and figure looks that ship with the game, in labelled groups. Pictures are listed in
/// "sprites/manifest.json"; the sounds of a group are the files of its folder below "audio". An asset that
/// belongs to several groups is one object.
class AssetPackage : public engine::Singleton<AssetPackage> {
public:
    template <typename T>
    using Assets = std::vector<std::shared_ptr<T>>;

    /// All assets of a class that carry the label, in the group's order; nothing when there is no such group.
    /// For `Sprite`, `AudioClip` and `SpriteLibrary`.
    template <typename T>
    [[nodiscard]] std::optional<Assets<T>> FindAll(const std::string& label);

    /// The sounds that somebody holds now.
    [[nodiscard]] Assets<engine::AudioClip> LoadedClips() const;
    [[nodiscard]] Assets<engine::Sprite> LoadedSprites() const;

    /// All pictures as "Group/Name".
    [[nodiscard]] std::vector<std::string> SpriteKeys();
    /// Null when there is none of this key.
    [[nodiscard]] std::shared_ptr<engine::Sprite> LoadSprite(const std::string& key);

private:
    const engine::Json& Manifest();
    std::shared_ptr<engine::Sprite> GetSprite(const engine::Json& entry);

    std::optional<engine::Json> manifest_;
    std::map<std::string, std::weak_ptr<engine::Sprite>> sprites_;  // by file
    std::map<std::string, std::weak_ptr<engine::AudioClip>> clips_; // by file
};

} // namespace game
