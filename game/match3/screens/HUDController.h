#pragma once

#include "game/core/BoosterType.h"
#include "game/core/MonoSingleton.h"

// The boosters that were chosen before the level, until they are on the board.
class UIBoughtBoosterPanel : public Component {
 public:
    void Add(BoosterType) {}
    void Remove(BoosterType) {}
};

// What stands around the board while a level is played. There is nothing yet.
class HUDController : public MonoSingleton<HUDController> {
 public:
    static void ResetToInitialState() {}
    static void SetLevelNum(int) {}
    static void SetMovesCount(int) {}
    static void ShowHUD() {}
    static void HideHUD() {}
    static void HideInventory() {}
    static void HideRuroz(bool) {}
    static void HideAllRuroz() {}
    static void DisableButtons() {}
    static void EnableButtons() {}
    static void HideBoosterButton() {}
    static void RefreshBoosterButton() {}
    static void ShowShufflePopup() {}
    static void HideShufflePopup() {}
    void ShowTaskPanel(int) {}
    void UnblurSlots() {}

    Ref<UIBoughtBoosterPanel> BoughtBoosterPanel;
};
