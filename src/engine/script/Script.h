#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Element;
class UserInterface;

/// Plays the program as a player would, by lines such as "click save-btn": for tests, screenshots and reports
/// of faults. A name may be a path, "outer/inner", and "#2" at its end means the second of that name that is
/// shown.
///
///     wait NAME [SECONDS]        until it is shown, at most 20 seconds
///     wait-gone NAME [SECONDS]
///     click NAME                 waits until it is shown, then presses and releases the pointer on it
///     click-at X Y               on the reference canvas; also press-at, release, move X Y
///     type TEXT                  into the field that has the focus
///     key NAME                   Escape, Enter, Space, A, 1 …
///     scroll NAME Y              turns the wheel over it
///     sleep SECONDS              of game time, also while the game is paused
///     expect NAME TEXT           its text must hold this
///     screenshot FILE
///     log TEXT
///     quit
///
/// The game adds commands of its own. Empty lines and those that begin with # are passed over.
class Script {
public:
    enum class Result { Done, Again, Failed }; // Again: ask once more in the next frame

    using Words = std::vector<std::string>;
    using Command = std::function<Result(const Words& arguments)>;

    explicit Script(UserInterface& userInterface);

    void Add(const std::string& name, Command command) { commands_[name] = std::move(command); }
    void Load(std::string_view lines);
    /// Once a frame, before the scene's. False when there is nothing left to do.
    bool Run(double seconds);
    [[nodiscard]] bool HasFailed() const { return !failure_.empty(); }
    /// Which line failed, and how.
    [[nodiscard]] const std::string& Failure() const { return failure_; }
    /// For a command that knows more than "failed".
    Result Fail(std::string reason);

    /// The element a name stands for, if it is shown.
    [[nodiscard]] Element* FindShown(const std::string& name) const;

private:
    void AddPointerCommands();
    void AddWaits();
    void AddKeyCommands();
    void ClickAt(float x, float y);

    UserInterface& userInterface_;
    std::map<std::string, Command> commands_;
    std::vector<std::string> lines_;
    std::size_t next_ = 0;
    double waited_ = 0; // on the current line
    std::string reason_;
    std::string failure_;
};

} // namespace engine
