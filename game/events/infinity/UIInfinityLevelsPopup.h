#pragma once

#include "game/economy/gifts/UIAnimatedProduct.h"
#include "game/events/presets/UIPresetManager.h"
#include "game/events/windows/UIEventSystem.h"
#include "game/events/windows/UISpecialEventPopup.h"
#include "game/ui/windows/UIConstants.h"

class InfinityLevelEventPart;
class InfinityLevelsEventItem;
struct LevelBlock;
namespace Products {
class ProductsPack;
}

// What joins the window of the endless levels.
class UIInfinityLevelsEventItemHandler : public UIEventHandler {
 public:
    virtual void OnInit(InfinityLevelsEventItem& /*item*/) {}         // once
    virtual void OnStartLevel(InfinityLevelsEventItem& /*item*/) {}   // the player goes into the next one
    virtual void UpdateProgress(InfinityLevelsEventItem& /*item*/) {}   // at each opening
};

// The way into the next level.
class UIMatch3ButtonInfinityLevelsEventItemHandler : public UIInfinityLevelsEventItemHandler {
 public:
    Ref<UIAdditionalWithCustomLevelMatch3Button> match3Button;

    void OnInit(InfinityLevelsEventItem& item) override;
    void UpdateProgress(InfinityLevelsEventItem& item) override;
};

// The endless levels: how far the stage is, and the present at its end.
class UIInfinityLevelsPopup : public UISpecialEventPopup {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_INFINITY_LEVELS;

    Ref<UIEventSystem> eventSystem;
    Ref<UIText> stageText;                     // how many stages are done
    Ref<UIAnimatedGiftList> uiGift;
    Ref<Presets::UIPresetManager> presetManager;   // each stage leads through another land

    void UpdateElements() override;
    void InitElements() override;
    void OnStartLevel() override;
    void ShowRewardTooltip();

 private:
    InfinityLevelsEventItem& Road() const;
    InfinityLevelEventPart* Levels() const;
    Products::ProductsPack* TakeReward();
    void ShowStones(const LevelBlock& stage, int shownBefore);   // so many levels the player has seen won
    Routine ShowLand(int stage);
    Routine EndStage(Ref<Products::ProductsPack> won);

    bool isInit = false;
};
