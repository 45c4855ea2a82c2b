#pragma once

#include "engine/base/Event.h"
#include "game/core/AddressablesSplitBundle.h"
#include "game/platform/Logger.h"

namespace game {

/// Holds what one request brought, the first asset of a label or all of them, until it is unloaded.
template <typename T>
class Loader {
public:
    /// `autoUnload`: the assets are let go of as soon as the callback has seen them.
    explicit Loader(bool autoUnload) {
        if (autoUnload)
            autoUnload_ = OnCompleted.Connect([this] { Unload(); });
    }
    ~Loader() { Unload(); }
    Loader(const Loader&) = delete;
    Loader& operator=(const Loader&) = delete;

    engine::Event<> OnCompleted;

    using Callback = typename AddressablesSplitBundle::Callback<T>;
    using Operation = typename AddressablesSplitBundle::Operation<T>;

    /// A second request lets go of the first one's assets.
    void LoadAsset(const std::string& key, Callback callback = {}) {
        Start(asset_, key, std::move(callback), {});
    }
    void LoadAssets(const std::string& key, Operation operation = {}, Callback callback = {}) {
        Start(assets_, key, std::move(callback), std::move(operation));
    }

    /// Null until it is there.
    [[nodiscard]] std::shared_ptr<T> Asset() const {
        if (!asset_.IsValid())
            Orvex::Logger::Log("Asset not downloaded");
        return asset_.Result().empty() ? nullptr : asset_.Result().front();
    }
    [[nodiscard]] const std::vector<std::shared_ptr<T>>& Assets() const {
        if (!assets_.IsValid())
            Orvex::Logger::Log("Assets not downloaded");
        return assets_.Result();
    }

    void Unload() {
        asset_.Release();
        assets_.Release();
    }

private:
    void Start(AssetHandle<T>& handle, const std::string& key, Callback callback, Operation operation) {
        handle.Release();
        const auto complete = [this, callback = std::move(callback)](const AssetHandle<T>& completed) {
            if (callback)
                callback(completed);
            OnCompleted(); // last: a handler may destroy the loader
        };
        handle = AddressablesSplitBundle::DefaultLoad<T>(key, complete, std::move(operation));
    }

    AssetHandle<T> asset_;
    AssetHandle<T> assets_;
    engine::Connection autoUnload_;
};

} // namespace game
