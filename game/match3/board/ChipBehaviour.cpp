/*
 * Keeps each behaviour in the board's cache from its creation to its destruction; without a board
 * both steps are skipped.
 */
#include "game/match3/board/ChipBehaviour.h"

#include "game/match3/board/FieldAssistant.h"

void ChipBehaviour::WhenCreated() {
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->CacheItem(this);
}
void ChipBehaviour::WhenDestroyed() {
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->RemoveCachedItem(this);
}
