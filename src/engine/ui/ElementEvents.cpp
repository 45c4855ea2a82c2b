/*
 * Keeps the handlers of an element in one list and carries an event from the root down to its
 * target and back up again. Dispatch gathers the path of elements, then lets CallHandlers run on
 * them, first in the capture phase and then in the bubble phase. A handler is told apart by event
 * type, phase, owner and name; one with an owner runs only while the owner's token lives. Bind
 * resolves an owner's element references and reports those not found.
 */
#include "engine/base/MainQueue.h"
#include "engine/ui/ElementInternals.h"
#include "engine/ui/Ref.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace engine {

// The token is made on first demand. Handlers hold it weakly, so it expires when alive_ is
// released and they can tell that their owner is gone.
std::weak_ptr<void> UiOwner::Alive() const {
    if (!alive_)
        alive_ = std::make_shared<char>();
    return alive_;
}

std::vector<std::string> UiOwner::Bind(Element& root) {
    std::vector<std::string> missing;
    for (RefBase* ref : refs_)
        if (!ref->Resolve(root))
            missing.push_back(ref->path_);
    if (missing.empty())
        return missing;
    std::string list;
    for (const auto& path : missing)
        list += (list.empty() ? "" : ", ") + path;
    Log::Error("missing below \"" + root.name + "\": " + list);
    return missing;
}

void Element::AddHandler(std::type_index type, HandlerKey key, Phase phase,
                         std::function<void(UiEvent&)> call) {
    // Shared, because CallHandlers runs copies of the entries: a handler that replaces or removes
    // itself must not destroy the function it is still running in.
    auto shared = std::make_shared<std::function<void(UiEvent&)>>(std::move(call));
    for (auto& entry : handlers_)
        if (entry.type == type && entry.phase == phase && entry.owner == key.owner &&
            entry.name == key.name) {
            entry.call = std::move(shared);
            // Taken anew with the call, since a new owner may sit at the address of one that has
            // died and the old token would count as expired. The entry keeps its place in the
            // order.
            entry.alive = key.owner ? key.owner->Alive() : std::weak_ptr<void>();
            return;
        }
    handlers_.push_back({type, key.owner, key.owner ? key.owner->Alive() : std::weak_ptr<void>(), key.name,
                         phase, std::move(shared)});
}

void Element::RemoveHandler(std::type_index type, HandlerKey key, Phase phase) {
    std::erase_if(handlers_, [&](const HandlerEntry& entry) {
        return entry.type == type && entry.phase == phase && entry.owner == key.owner &&
               entry.name == key.name;
    });
}

bool Element::HasHandler(std::type_index type) const {
    return std::any_of(handlers_.begin(), handlers_.end(),
                       [&](const HandlerEntry& entry) { return entry.type == type; });
}

void Element::CallHandlers(std::type_index type, UiEvent& event, Phase phase, Hears hears) {
    if (handlers_.empty() || (hears == Hears::WhileEnabled && !IsEnabled()))
        return;
    // Handlers may bind, unbind and destroy while they run.
    std::vector<HandlerEntry> calls;
    // A handler added during the run is not called in this round; one removed still is, as long as
    // its owner lives.
    for (const auto& entry : handlers_)
        if (entry.type == type && entry.phase == phase)
            calls.push_back(entry);
    event.currentTarget = this;
    for (const auto& entry : calls)
        if (!entry.owner || !entry.alive.expired())
            RunGuarded("a handler of an element", [&] { (*entry.call)(event); });
    // The test for an owner comes first: entries without one hold an empty token, which counts as
    // expired too.
    std::erase_if(handlers_, [](const HandlerEntry& entry) { return entry.owner && entry.alive.expired(); });
}

void Element::Dispatch(std::type_index type, UiEvent& event, bool bubbles, Hears hears) {
    std::vector<ElementPtr> path; // from the target to the root; kept alive until the end
    // Without bubbling the path is the target alone, which still gets both phases.
    for (Element* element = this; element; element = bubbles ? element->parent_ : nullptr)
        if (auto shared = element->weak_from_this().lock())
            path.push_back(std::move(shared));
    event.target = this;
    event.isStopped = false;
    // Stopping takes effect between elements: the other handlers of the current one still run, but
    // a stop while capturing skips the whole bubble phase.
    for (auto element = path.rbegin(); element != path.rend() && !event.isStopped; ++element)
        (*element)->CallHandlers(type, event, Phase::Capture, hears);
    for (auto element = path.begin(); element != path.end() && !event.isStopped; ++element)
        (*element)->CallHandlers(type, event, Phase::Bubble, hears);
}

void Element::Click() {
    ClickEvent event;
    event.position = WorldBound().Centre();
    Send(event);
}

} // namespace engine
