#pragma once

#include "game/core/AssetHandle.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {
class AudioClip;
class Sprite;
} // namespace engine

namespace game {

struct SpriteLibrary;

/// Requests groups of assets by their label. Everything arrives on a later frame: first `operation` with each
/// asset, then `callback`. A group that doesn't exist fails.
///
///     AddressablesSplitBundle::DefaultLoad<engine::Sprite>("Base0", [](const auto& handle) {
///     Take(handle.Result()); });
class AddressablesSplitBundle {
public:
    /// The form in which a device likes its textures.
    enum class TextureCompressionFormat { Default = 0, DXT = 1, ETC = 3, ASTC = 4 };

    static constexpr const char* ASTC = "ASTC";
    static constexpr const char* DXT = "DXT";

    template <typename T>
    using Callback = std::function<void(const AssetHandle<T>&)>;
    template <typename T>
    using Operation = std::function<void(const std::shared_ptr<T>&)>;
    using Sprites = std::vector<std::shared_ptr<engine::Sprite>>;

    /// Every asset of a class that carries `key`. For `Sprite`, `AudioClip` and `SpriteLibrary`.
    template <typename T>
    static AssetHandle<T> DefaultLoad(const std::string& key, Callback<T> callback = {},
                                      Operation<T> operation = {});
    /// Every asset that carries both labels.
    template <typename T>
    static AssetHandle<T> Load(const std::string& key, const std::string& label, Callback<T> callback,
                               Operation<T> operation = {});
    /// As `DefaultLoad`, but pictures come in the device's own form when the package has several.
    template <typename T>
    static AssetHandle<T> Load(const std::string& key, Callback<T> callback, Operation<T> operation = {});

    /// All pictures of several groups in one list. Their names end before the first "_", for everyone.
    static void MultipleLoadSprites(const std::vector<std::string>& keys,
                                    std::function<void(const Sprites&)> callback,
                                    Operation<engine::Sprite> operation = {});

    /// The same for one name.
    [[nodiscard]] static std::string ShortName(const std::string& name) {
        return name.substr(0, name.find('_'));
    }

    /// Whether pictures come in one form only, which is so in this build.
    static constexpr bool IsDefaultLoading = true;
    static constexpr TextureCompressionFormat CompressionFormat = TextureCompressionFormat::ASTC;
    /// The label of the pictures made for a format.
    [[nodiscard]] static const char* LabelOf(TextureCompressionFormat format) {
        return format == TextureCompressionFormat::DXT ? DXT : ASTC;
    }
};

} // namespace game
