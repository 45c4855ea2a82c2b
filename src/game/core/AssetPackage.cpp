/*
 * Finds the assets of a labelled group and loads them from the game's files. Pictures go through
 * the manifest, which is parsed at the first need, and sounds through a folder listing; both are
 * remembered by file as weak pointers, so an asset is shared while somebody holds it and read
 * again afterwards. The figure library is put together from the pictures of its own group.
 */
#include "game/core/AssetPackage.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"
#include "engine/render/Sprite.h"
#include "game/core/SpriteLibrary.h"

namespace game {

using engine::AudioClip;
using engine::Json;
using engine::Sprite;

namespace {

constexpr const char* kLibraryLabel = "SpriteLibraryAssets";
constexpr const char* kLibraryName = "GlobalSkinLibrary";

// Gives a freshly loaded picture its name from the manifest. A null picture passes through.
std::shared_ptr<Sprite> NameAs(std::shared_ptr<Sprite> sprite, const Json& entry) {
    if (sprite)
        sprite->name = engine::json::ToText(engine::json::At(entry, "name"));
    return sprite;
}

// Locking yields null for an asset that nobody holds any more; such entries stay in the map but
// are left out here.
template <typename T>
AssetPackage::Assets<T> CollectLiving(const std::map<std::string, std::weak_ptr<T>>& known) {
    AssetPackage::Assets<T> living;
    for (const auto& [file, asset] : known)
        if (auto held = asset.lock())
            living.push_back(std::move(held));
    return living;
}

} // namespace

AssetPackage::Assets<AudioClip> AssetPackage::LoadedClips() const {
    return CollectLiving(clips_);
}
AssetPackage::Assets<Sprite> AssetPackage::LoadedSprites() const {
    return CollectLiving(sprites_);
}

const Json& AssetPackage::Manifest() {
    if (!manifest_) {
        const auto text = GetScene().GetFiles().Read("sprites/manifest.json");
        manifest_ = text ? engine::json::Parse(*text) : std::nullopt;
        // A missing or unreadable list is replaced by an empty one. That is kept too, so the
        // warning comes once and the file isn't tried again.
        if (!manifest_) {
            engine::Log::Warning("There is no list of pictures: none will be shown");
            manifest_ = Json::object();
        }
    }
    return *manifest_;
}

std::shared_ptr<Sprite> AssetPackage::GetSprite(const Json& entry) {
    const std::string file = engine::json::ToText(engine::json::At(entry, "file"));
    // Creates an empty entry for a new file. The reference stays good, because a `std::map` does
    // not move its elements.
    auto& known = sprites_[file];
    // A living picture is returned with its present name, even if a user has shortened it or this
    // entry names it differently.
    if (auto sprite = known.lock())
        return sprite;
    auto sprite = NameAs(Sprite::FromFile(GetScene().GetFiles(), "sprites/" + file), entry);
    // After a failed load the entry stays empty, so the next request tries the file again.
    known = sprite;
    return sprite;
}

// Takes the names from the manifest, so the keys stay the same when loaded pictures are renamed,
// and no picture has to be read.
std::vector<std::string> AssetPackage::SpriteKeys() {
    std::vector<std::string> keys;
    for (const auto& [label, group] : Manifest().items())
        for (const Json& entry : group)
            keys.push_back(label + "/" + engine::json::ToText(engine::json::At(entry, "name")));
    return keys;
}

std::shared_ptr<Sprite> AssetPackage::LoadSprite(const std::string& key) {
    // Only the first slash divides, as names may hold slashes themselves: "Looks/Hat/Red" is the
    // picture "Hat/Red" of the group "Looks". Without a slash the whole key serves as both group
    // and name, since `npos + 1` is 0.
    const auto slash = key.find('/');
    for (const Json& entry : engine::json::At(Manifest(), key.substr(0, slash)))
        if (engine::json::ToText(engine::json::At(entry, "name")) == key.substr(slash + 1))
            return GetSprite(entry);
    return nullptr;
}

template <>
std::optional<AssetPackage::Assets<Sprite>> AssetPackage::FindAll<Sprite>(const std::string& label) {
    const Json& group = engine::json::At(Manifest(), label);
    // An unknown label gives nothing, whereas a known group without pictures gives an empty list.
    // Callers treat the first as a failure.
    if (!group.is_array())
        return std::nullopt;
    Assets<Sprite> sprites;
    // A picture that can't be loaded is left out, so the result may be shorter than the group.
    for (const Json& entry : group)
        if (auto sprite = GetSprite(entry))
            sprites.push_back(std::move(sprite));
    return sprites;
}

template <>
std::optional<AssetPackage::Assets<AudioClip>> AssetPackage::FindAll<AudioClip>(const std::string& label) {
    const auto names = GetScene().GetFiles().List("audio/" + label);
    // For sounds an empty listing counts as no group.
    if (names.empty())
        return std::nullopt;
    Assets<AudioClip> clips;
    for (const auto& name : names) {
        auto& known = clips_[label + "/" + name];
        auto clip = known.lock();
        // Sets both: `clip` holds the sound for now, while `known` only remembers it.
        if (!clip)
            known = clip = AudioClip::FromFile(GetScene().GetFiles(), "audio/" + label + "/" + name);
        if (clip)
            clips.push_back(std::move(clip));
    }
    return clips;
}

// The figure's looks are pictures named "Category/Label" in a group of their own.
template <>
std::optional<AssetPackage::Assets<SpriteLibrary>>
AssetPackage::FindAll<SpriteLibrary>(const std::string& label) {
    // There is just this one library, and any other label is unknown.
    if (label != kLibraryLabel)
        return std::nullopt;
    const auto sprites = FindAll<Sprite>(label);
    if (!sprites)
        return std::nullopt;
    // The library is made anew for each request; only its pictures are shared.
    auto library = std::make_shared<SpriteLibrary>();
    library->name = kLibraryName;
    for (const auto& sprite : *sprites) {
        // "Hat/Red" goes to the category "Hat" under the label "Red". A picture without a slash in
        // its name belongs to no category and is skipped.
        const auto slash = sprite->name.find('/');
        if (slash != std::string::npos)
            library->categories[sprite->name.substr(0, slash)].emplace_back(sprite->name.substr(slash + 1),
                                                                            sprite);
    }
    return Assets<SpriteLibrary>{std::move(library)};
}

} // namespace game
