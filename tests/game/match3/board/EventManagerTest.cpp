#include <doctest/doctest.h>

#include "engine/base/Describe.h"
#include "game/match3/board/Handlers.h"

using Match3Engine::Core::EventSystem::EventManager;

namespace {

std::string Heard(std::string& all) { return std::exchange(all, {}); }

struct Listener : Component, IMovesHandler, IJellyEventHandler {
    std::string* heard = nullptr;
    char letter = 'a';
    bool leaves = false;
    void StartLevel(int moves) override {
        *heard += letter + std::to_string(moves) + " ";
        if (leaves) EventManager::RemoveHandler(this);
    }
    void OnChipDestroy(Slot*) override { *heard += letter + std::string("grass "); }
};

}   // namespace
DESCRIBE(Listener) { type.Base<Component>(); }

TEST_CASE("the bus tells all who listen for something, in the order in which they came") {
    World world;
    std::string heard;
    Listener* all[3];
    for (char letter : {'a', 'b', 'c'}) {
        auto*& listener = all[letter - 'a'];
        listener = NewObject("Listener")->Add<Listener>();
        listener->heard = &heard;
        listener->letter = letter;
        EventManager::AddHandler(listener);
    }
    auto start = [](IMovesHandler& handler) { handler.StartLevel(5); };
    EventManager::Notify<IMovesHandler>(start);
    CHECK(Heard(heard) == "a5 b5 c5 ");
    EventManager::Notify<IJellyEventHandler>([](IJellyEventHandler& handler) { handler.OnChipDestroy(nullptr); });
    CHECK(Heard(heard) == "agrass bgrass cgrass ");
    EventManager::NotifyFirst<IMovesHandler>(start);
    EventManager::NotifyLast<IMovesHandler>(start);
    CHECK(Heard(heard) == "a5 c5 ");
    EventManager::Notify<IRainbowHandler>([](IRainbowHandler&) { CHECK(false); });
    CHECK_THROWS_WITH(EventManager::AddHandler(all[1]), "Handler Listener already exist!");

    all[0]->leaves = true;   // the one after it is passed over this time
    EventManager::Notify<IMovesHandler>(start);
    CHECK(Heard(heard) == "a5 c5 ");
    EventManager::Notify<IMovesHandler>(start);
    CHECK(Heard(heard) == "b5 c5 ");
    DestroyNow(all[2]->object);   // without saying goodbye
    EventManager::Notify<IMovesHandler>(start);
    CHECK(Heard(heard) == "b5 ");
}
