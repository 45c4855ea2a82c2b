#pragma once

#include <memory>
#include <string>
#include <vector>

namespace game {

/// What became of one request for assets. Copies share it. The assets of a request that is still open, failed
/// or was released read as none.
template <typename T>
class AssetHandle {
public:
    enum class Status { Open, Succeeded, Failed };

    AssetHandle() = default;

    [[nodiscard]] static AssetHandle Open() {
        AssetHandle handle;
        handle.state_ = std::make_shared<State>();
        return handle;
    }

    /// False before it was requested and after `Release`.
    [[nodiscard]] bool IsValid() const { return state_ && !state_->isReleased; }
    [[nodiscard]] bool IsDone() const { return state_ && state_->status != Status::Open; }
    [[nodiscard]] Status GetStatus() const { return state_ ? state_->status : Status::Failed; }
    [[nodiscard]] const std::vector<std::shared_ptr<T>>& Result() const {
        static const std::vector<std::shared_ptr<T>> kNone;
        return state_ ? state_->assets : kNone;
    }
    [[nodiscard]] std::string Error() const { return state_ ? state_->error : "never requested"; }

    /// Lets go of the assets; others who hold them keep them.
    void Release() {
        if (!state_)
            return;
        state_->isReleased = true;
        state_->assets.clear();
    }

    void Succeed(std::vector<std::shared_ptr<T>> assets) { Finish(Status::Succeeded, std::move(assets), {}); }
    void Fail(std::string error) { Finish(Status::Failed, {}, std::move(error)); }

private:
    struct State {
        Status status = Status::Open;
        std::vector<std::shared_ptr<T>> assets;
        std::string error;
        bool isReleased = false;
    };

    void Finish(Status status, std::vector<std::shared_ptr<T>> assets, std::string error) {
        if (state_->isReleased)
            return;
        state_->status = status;
        state_->assets = std::move(assets);
        state_->error = std::move(error);
    }

    std::shared_ptr<State> state_;
};

} // namespace game
