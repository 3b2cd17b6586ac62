#pragma once

#include "game/economy/gifts/UIAnimatedProduct.h"
#include "game/events/windows/UISpecialEventPopup.h"
#include "game/ui/presets/UIPresetManager.h"

class InfinityLevelEventPart;
struct LevelBlock;
namespace Products {
class ProductsPack;
}

// The endless levels: how far the stage is, and the present at its end.
class UIInfinityLevelsPopup : public UISpecialEventPopup {
 public:
    Ref<UIAdditionalWithCustomLevelMatch3Button> levelButton;
    Ref<UIText> stageText;                     // how many stages are done
    Ref<UIAnimatedGiftList> uiGift;
    Ref<Presets::UIPresetManager> presetManager;   // each stage leads through another land

    void UpdateElements() override;
    void InitElements() override {}
    void OpenWindow() override;
    void CloseWindow() override;
    void ShowRewardTooltip();

 private:
    InfinityLevelEventPart* Levels() const;
    Products::ProductsPack* TakeReward();
    void ShowLevelButton();
    void ShowStones(const LevelBlock& stage, int shownBefore);   // so many levels the player has seen won
    Routine ShowLand(int stage);
    Routine EndStage(Ref<Products::ProductsPack> won);
};
