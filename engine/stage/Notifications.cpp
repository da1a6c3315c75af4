/*
 * Delivers named messages to whoever has asked for them. `observe` files a handler under a name,
 * `post` calls the handlers of that name in the order they were added, and `unobserve` takes them
 * out. Targets are held weakly: observing keeps nobody alive, and entries of dead targets are
 * skipped until a later `observe` of the same name clears them out.
 */
#include "stage/Notifications.h"

#include "stage/Stage.h"

#include <algorithm>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace engine {

namespace {
// Shared, so that a `post` going through its copy of the list sees `removed` as soon as it is set.
struct Entry {
    WeakPtr<Ref> target;
    Observer handler;
    bool removed = false;
};
using Entries = std::vector<std::shared_ptr<Entry>>;

std::map<std::string, Entries, std::less<>>& observers()
{
    // Made at first use and never destroyed, so it works for static objects that start before or
    // end after this code.
    static auto* observers = new std::map<std::string, Entries, std::less<>>;
    return *observers;
}

[[maybe_unused]] const bool closesWithStage =
    (Stage::onClose([] { const auto gone = std::exchange(observers(), {}); }), true);

// Handlers go when the list is in order again: what they hold may observe, too.
template <class Condition> void removeIf(Entries& entries, Condition condition)
{
    // Stable, since the order of the entries is the order of the calls.
    const auto first = std::stable_partition(
        entries.begin(), entries.end(), [&](const auto& entry) { return !condition(*entry); });
    const Entries gone(first, entries.end());
    entries.erase(first, entries.end());
    for (const auto& entry : gone)
        entry->removed = true; // for a post that is on its way
}
} // namespace

void notifications::observe(Ref* target, std::string_view name, Observer handler)
{
    if (!target || !handler)
        return;
    Entries& entries = observers()[std::string(name)];
    removeIf(entries, [](const Entry& entry) { return !entry.target; });
    // One handler for each target and name: a second `observe` changes nothing and the first
    // handler stays.
    if (std::none_of(
            entries.begin(), entries.end(), [&](const auto& entry) { return entry->target.get() == target; }))
        entries.push_back(std::make_shared<Entry>(Entry{target, std::move(handler)}));
}

void notifications::unobserve(Ref* target, std::string_view name)
{
    if (const auto found = observers().find(name); target && found != observers().end())
        removeIf(found->second, [&](const Entry& entry) { return entry.target.get() == target; });
}

void unobserveAll(Ref* target)
{
    for (auto& [name, entries] : observers())
        if (target)
            removeIf(entries, [&](const Entry& entry) { return entry.target.get() == target; });
}

void notifications::post(std::string_view name, const Value& payload)
{
    const auto found = observers().find(name);
    if (found == observers().end())
        return;
    // Copies: observers come and go meanwhile, and may destroy what the payload was taken from. Those added
    // are not called, nor those removed.
    const Value kept = payload;
    // `keep` holds the target through its own handler. `removed` is read just before each call, so
    // a handler can still silence those after it.
    for (const auto& entry : Entries(found->second))
        if (const RefPtr<Ref> keep = entry->target.lock(); keep && !entry->removed)
            entry->handler(kept);
}

bool notifications::isObserved(std::string_view name)
{
    const auto found = observers().find(name);
    // A list may hold nothing but dead targets, so finding the name is not enough.
    return found != observers().end()
        && std::ranges::any_of(found->second, [](const auto& entry) { return bool(entry->target); });
}

} // namespace engine
