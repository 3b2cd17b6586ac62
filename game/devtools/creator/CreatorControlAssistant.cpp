/*
 * Keeps the one brush that is in hand and passes clicked cells on to it; with none in hand a click
 * does nothing.
 */
#include "game/devtools/creator/CreatorControlAssistant.h"

#include "engine/base/Describe.h"
#include "game/devtools/creator/BaseCreatorAction.h"

DESCRIBE(CreatorControlAssistant) { type.Base<Component>(); }

void CreatorControlAssistant::DoAction(CreatorSlot& cell) {
    if (currentDelegate) currentDelegate->DoAction(cell);
}
void CreatorControlAssistant::SetDelegate(BaseCreatorAction* brush) {
    // Off comes before on, so pressing the same brush again leaves it active.
    if (currentDelegate) currentDelegate->DisActiveHover();
    currentDelegate = brush;
    if (brush) brush->ActiveHover();
}
