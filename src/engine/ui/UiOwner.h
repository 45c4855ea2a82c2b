#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Element;
class RefBase;

/// Base of whatever looks elements up and handles their events: screens, windows, rows. Its handlers end with
/// it, and its `Ref` members are found all at once by `Bind`.
class UiOwner {
public:
    UiOwner() = default;
    virtual ~UiOwner() = default;
    UiOwner(const UiOwner&) = delete;
    UiOwner& operator=(const UiOwner&) = delete;

    /// Finds the elements of all `Ref` members below `root`. May be called again, for another root too. What
    /// is missing is logged in one message and given back; the screen goes on with stand-ins that nobody
    /// sees.
    std::vector<std::string> Bind(Element& root);

    /// Ends when the owner does.
    [[nodiscard]] std::weak_ptr<void> Alive() const;

private:
    friend class RefBase;
    std::vector<RefBase*> refs_;
    mutable std::shared_ptr<void> alive_;
};

/// Whose handler it is. An owner that binds the same event of the same element again replaces its handler; to
/// have two of them, name them: `{this, "sound"}`.
struct HandlerKey {
    const UiOwner* owner;
    const char* name = "";

    HandlerKey(const UiOwner* owner, const char* name = "") : owner(owner), name(name) {}
};

} // namespace engine
