/*
 * Turns a request for a group of assets into a handle that is fulfilled later from the scene's
 * queue. The public loaders all lead to `Request`, which opens the handle and appends the work;
 * there `Fulfil` asks `AssetPackage`, the outcome is logged, and the operation and then the
 * callback run. The caller's handle and the queued one share one state, so the caller can watch
 * the request or release it before its turn.
 */
#include "game/core/AddressablesSplitBundle.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "engine/render/Sprite.h"
#include "game/core/AssetPackage.h"
#include "game/core/SpriteLibrary.h"

#include <algorithm>
#include <type_traits>

namespace game {

using engine::Log;
using engine::Scene;
using engine::Sprite;

namespace {

// Ends the request in success or failure. An unknown `key` or a missing package fails it, while an
// unknown `label` leaves a success with an empty list.
template <typename T>
void Fulfil(AssetHandle<T>& handle, const std::string& key, const std::string& label) {
    auto* package = AssetPackage::Instance();
    auto assets = package ? package->FindAll<T>(key) : std::nullopt;
    if (!assets)
        return handle.Fail("there is no such group");
    if (!label.empty()) {
        const auto labelled = package->FindAll<T>(label);
        // Keeps the assets that are in both groups, in the order of the first. Comparing pointers
        // is enough, because the package hands out the same object for a file as long as somebody
        // holds it, and `assets` does so here.
        std::erase_if(*assets, [&](const auto& asset) {
            return !labelled || std::find(labelled->begin(), labelled->end(), asset) == labelled->end();
        });
    }
    handle.Succeed(std::move(*assets));
}

// Reads the result's size, so it must run after `Fulfil` and before a handler can release the
// handle.
template <typename T>
void SayHowItWent(const AssetHandle<T>& handle, const std::string& key, double seconds) {
    if (handle.GetStatus() == AssetHandle<T>::Status::Failed)
        return Log::Error("[AssetLoading] Ошибка загрузки " + key + ": " + handle.Error());
    Log::Info("[AssetLoading] Загрузка " + key + " завершена успешно за " +
              engine::Culture::Invariant().Format(seconds, 2) + "с. Загружено " +
              std::to_string(handle.Result().size()) + " ассетов.");
}

template <typename T>
AssetHandle<T> Request(const std::string& key, const std::string& label,
                       AddressablesSplitBundle::Callback<T> callback,
                       AddressablesSplitBundle::Operation<T> operation) {
    auto handle = AssetHandle<T>::Open();
    Scene* scene = Scene::Current();
    // Without a scene there is no queue to wait in: the handle stays open and neither handler is
    // called.
    if (!scene)
        return handle;
    Log::Info("[AssetLoading] Начало загрузки: " + key);
    const auto start = scene->GetWallClock().UtcNow(); // the frame clock stands still while files are read
    // The lambda holds copies, since the caller's arguments are gone when it runs. It is mutable
    // because `Fulfil` takes the handle by a reference that isn't const.
    scene->Queue().Append([=]() mutable {
        // Whoever released the handle before its turn has cancelled the request: nothing is read
        // and no handler runs.
        if (!handle.IsValid())
            return;
        Fulfil(handle, key, label);
        SayHowItWent(handle, key, engine::ToSeconds(scene->GetWallClock().UtcNow() - start));
        const auto assets = handle.Result(); // the handlers may release it
        // A failed request has no assets, so the operation is skipped. Each asset has its own
        // guarded call.
        for (const auto& asset : assets)
            if (operation)
                engine::RunGuarded("an arrived asset", [&] { operation(asset); });
        // This runs after a failure too, so a callback has to look at the status before it relies
        // on the result.
        if (callback)
            callback(handle);
    });
    return handle;
}

} // namespace

template <typename T>
AssetHandle<T> AddressablesSplitBundle::DefaultLoad(const std::string& key, Callback<T> callback,
                                                    Operation<T> operation) {
    return Request<T>(key, {}, std::move(callback), std::move(operation));
}

template <typename T>
AssetHandle<T> AddressablesSplitBundle::Load(const std::string& key, const std::string& label,
                                             Callback<T> callback, Operation<T> operation) {
    return Request<T>(key, label, std::move(callback), std::move(operation));
}

template <typename T>
AssetHandle<T> AddressablesSplitBundle::Load(const std::string& key, Callback<T> callback,
                                             Operation<T> operation) {
    // While `IsDefaultLoading` is true this is false for every class and the label stays empty, so
    // the call equals `DefaultLoad`. If it were false, pictures would be narrowed to the label of
    // `CompressionFormat`, and other classes still would not.
    const bool isNarrowed = !IsDefaultLoading && std::is_same_v<T, Sprite>;
    return Request<T>(key, isNarrowed ? LabelOf(CompressionFormat) : "", std::move(callback),
                      std::move(operation));
}

void AddressablesSplitBundle::MultipleLoadSprites(const std::vector<std::string>& keys,
                                                  std::function<void(const Sprites&)> callback,
                                                  Operation<Sprite> operation) {
    // Shared by the callbacks of all the requests, as each request gets its own copy of `collect`.
    // `awaited` counts the groups still to come.
    struct Collector {
        Sprites sprites;
        std::size_t awaited;
    };
    auto collector = std::make_shared<Collector>(Collector{{}, keys.size()});
    const auto collect = [collector, callback = std::move(callback)](const AssetHandle<Sprite>& handle) {
        if (handle.GetStatus() != AssetHandle<Sprite>::Status::Succeeded)
            return;
        for (const auto& sprite : handle.Result()) {
            // The name changes on the shared object: "Pike_0" becomes "Pike". Doing it again does
            // no harm, since a short name has no "_" left. `operation` ran earlier and may have
            // seen the whole name.
            sprite->name = ShortName(sprite->name);
            collector->sprites.push_back(sprite);
        }
        // The last group to arrive finds the count at zero and delivers the full list. With three
        // keys the count goes 2, 1, 0.
        if (--collector->awaited == 0 && callback)
            callback(collector->sprites);
    };
    for (const auto& key : keys)
        Load<Sprite>(key, collect, operation);
}

// The templates are defined in this file, so other files can link only the forms listed from here
// on. A new asset class needs its lines here and a `FindAll` of its own in `AssetPackage`.
// `SpriteLibrary` has no form with two labels.
template AssetHandle<Sprite> AddressablesSplitBundle::DefaultLoad(const std::string&, Callback<Sprite>,
                                                                  Operation<Sprite>);
template AssetHandle<Sprite> AddressablesSplitBundle::Load(const std::string&, const std::string&,
                                                           Callback<Sprite>, Operation<Sprite>);
template AssetHandle<Sprite> AddressablesSplitBundle::Load(const std::string&, Callback<Sprite>,
                                                           Operation<Sprite>);
template AssetHandle<engine::AudioClip> AddressablesSplitBundle::DefaultLoad(const std::string&,
                                                                             Callback<engine::AudioClip>,
                                                                             Operation<engine::AudioClip>);
template AssetHandle<engine::AudioClip> AddressablesSplitBundle::Load(const std::string&, const std::string&,
                                                                      Callback<engine::AudioClip>,
                                                                      Operation<engine::AudioClip>);
template AssetHandle<engine::AudioClip>
AddressablesSplitBundle::Load(const std::string&, Callback<engine::AudioClip>, Operation<engine::AudioClip>);
template AssetHandle<SpriteLibrary>
AddressablesSplitBundle::DefaultLoad(const std::string&, Callback<SpriteLibrary>, Operation<SpriteLibrary>);
template AssetHandle<SpriteLibrary> AddressablesSplitBundle::Load(const std::string&, Callback<SpriteLibrary>,
                                                                  Operation<SpriteLibrary>);

} // namespace game
