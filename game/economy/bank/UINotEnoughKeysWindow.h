#pragma once

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/SoftCurrencyType.h"
#include "game/ui/windows/UIBaseWindow.h"

// A task of the journal costs more than the player has. It leads to the levels that bring what he lacks.
class UINotEnoughKeysWindow : public UIBaseWindow {
 public:
    SoftCurrencyType currencyType = SoftCurrencyType::Stars;
    Ref<UIText> title, description;
    Ref<UIImage> icon;

    void OpenWindow() override;
    void ButtonContinueAction();
    void ButtonCloseAction();
};
