#pragma once

#include <functional>

#include "engine/base/Object.h"

// What the park tells by itself: presents that wait, a cup that is over, an event that begins. One thing after the other, when
// nothing else is open, in the order of its kinds; and at each return only so much that the park is soon the player's. The
// rest waits for the next one. It is gone with its owner, who says it again after a new start of the game.
namespace ParkNews {

enum class Kind { ListOfEvents, Absence, Today, Chest, Offer, Cup, EventEnds, EventBegins, OwnLevels, EventGave };

struct News {
    Ref<Object> owner;             // has one of each kind
    Kind kind;
    int answers;                   // that it asks of the player
    std::function<void()> tell;    // may find that there is nothing to tell any more
};
void Add(News news);
void Forget(Kind first = {});      // and all kinds behind it
void Forget(const Object& owner);  // what it has to tell

void Begin(int answers);           // the player has come to the park, and gives so many at once
void End();                        // he leaves it
bool IsPlayerBusy();               // in a level, or with something in the park
bool HasRoom(int answers);         // beside all that waits

}   // namespace ParkNews
