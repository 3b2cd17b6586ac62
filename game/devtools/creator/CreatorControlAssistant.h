#pragma once

#include "game/core/MonoSingleton.h"

class BaseCreatorAction;
class CreatorSlot;

// Knows the brush that is in the designer's hand.
class CreatorControlAssistant : public MonoSingleton<CreatorControlAssistant> {
 public:
    Ref<BaseCreatorAction> currentDelegate;

    void DoAction(CreatorSlot& cell);
    void SetDelegate(BaseCreatorAction* brush);
};
