/*
 * Counts the locks on input and switches the HUD buttons only at the first and the last.
 */
#include "game/match3/engine/ControlAssistant.h"

#include "game/match3/screens/HUDController.h"

void ControlAssistant::LockInput() {
    if (locks++ == 0) HUDController::DisableButtons();
}
void ControlAssistant::UnlockInput() {
    if (locks > 0 && --locks == 0) HUDController::EnableButtons();
}
void ControlAssistant::UnlockAllInput() {
    // Whatever the count was, one unlock now reaches zero and enables the buttons.
    locks = 1;
    UnlockInput();
}
