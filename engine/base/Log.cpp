/*
 * Sends a message to stderr, if printing is on, and then to the listeners in the order they were
 * added. One lock guards the list, the id counter and the print switch. It stays held while the
 * listeners run, so a slow listener holds up other threads that log.
 */
#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>
#include <vector>

namespace {

struct Listeners {
    std::recursive_mutex lock;   // a listener may write to the log itself
    std::vector<std::pair<int, Log::Listener>> all;
    int nextId = 1;
    bool print = true;
};

Listeners& TheListeners() {
    static Listeners* listeners = new Listeners;   // never destroyed: threads may log until the very end
    return *listeners;
}

// The order must follow the values of Log::Kind, which index the table: Warning is 2 and gives
// "warning".
const char* NameOf(Log::Kind kind) {
    static const char* const names[] = {"error", "assert", "warning", "info", "exception"};
    return names[static_cast<int>(kind)];
}

}   // namespace

void Log::Write(Kind kind, std::string text, std::string place) {
    Message message{kind, std::move(text), std::move(place)};
    Listeners& listeners = TheListeners();
    std::lock_guard guard(listeners.lock);
    if (listeners.print) {
        std::fprintf(stderr, "%s: %s%s%s\n", NameOf(kind), message.text.c_str(), message.place.empty() ? "" : "  @ ",
                     message.place.c_str());
    }
    // A listener may add or remove listeners here, which would upset a loop over the list itself.
    // One removed meanwhile still gets this message.
    auto copy = listeners.all;
    for (auto& [id, listener] : copy) listener(message);
}

int Log::AddListener(Listener listener) {
    Listeners& listeners = TheListeners();
    std::lock_guard guard(listeners.lock);
    listeners.all.emplace_back(listeners.nextId, std::move(listener));
    return listeners.nextId++;
}

void Log::RemoveListener(int id) {
    Listeners& listeners = TheListeners();
    std::lock_guard guard(listeners.lock);
    std::erase_if(listeners.all, [id](auto& entry) { return entry.first == id; });
}

void Log::Print(bool toConsole) {
    Listeners& listeners = TheListeners();
    std::lock_guard guard(listeners.lock);
    listeners.print = toConsole;
}
