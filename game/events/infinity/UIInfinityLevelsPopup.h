#pragma once

#include "game/economy/gifts/UIAnimatedProduct.h"
#include "game/events/windows/UISpecialEventPopup.h"
#include "game/ui/presets/UIPresetManager.h"

class InfinityLevelEventPart;
class InfinityLevelRewardPart;

// The endless levels: how far the stage is, and the present at its end.
class UIInfinityLevelsPopup : public UISpecialEventPopup {
 public:
    Ref<UIAdditionalWithCustomLevelMatch3Button> levelButton;
    Ref<UIText> stageText, lastLevelText;      // how many stages are done, and the last level of this one
    Ref<UIAnimatedGiftList> uiGift;
    Ref<Presets::UIPresetManager> presetManager;   // each stage leads through another land

    void UpdateElements() override;
    void InitElements() override {}
    void OpenWindow() override;
    void CloseWindow() override;
    void ShowRewardTooltip();

 private:
    InfinityLevelEventPart* Levels() const;
    void GiveReward();
    void ShowLevel();
    Routine ShowStage();
};
