#include "game/events/infinity/UIInfinityLevelsPopup.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/economy/gifts/UIRewardTooltipPopup.h"
#include "game/events/infinity/InfinityLevelsEventItem.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIInfinityLevelsPopup) {
    type.Base<UISpecialEventPopup>();
    type.Field("levelButton", &UIInfinityLevelsPopup::levelButton);
    type.Field("stageText", &UIInfinityLevelsPopup::stageText);
    type.Field("lastLevelText", &UIInfinityLevelsPopup::lastLevelText);
    type.Field("uiGift", &UIInfinityLevelsPopup::uiGift);
    type.Field("presetManager", &UIInfinityLevelsPopup::presetManager);
    type.Operation("ShowRewardTooltip", &UIInfinityLevelsPopup::ShowRewardTooltip);
}

InfinityLevelEventPart* UIInfinityLevelsPopup::Levels() const { return m_SpecialEvent->GetPart<InfinityLevelEventPart>(); }

void UIInfinityLevelsPopup::OpenWindow() {
    UISpecialEventPopup::OpenWindow();
    levelButton->OnClick.Remove(this, &UISpecialEventPopup::OnStartLevel);
    levelButton->OnClick.Add(this, &UISpecialEventPopup::OnStartLevel);
}
void UIInfinityLevelsPopup::CloseWindow() {
    levelButton->OnClick.Remove(this, &UISpecialEventPopup::OnStartLevel);
    UISpecialEventPopup::CloseWindow();
}

void UIInfinityLevelsPopup::UpdateElements() {
    if (!Levels()) return;
    if (Levels()->IsStageComplete()) GiveReward();
    ShowLevel();
    Run(ShowStage());
}

// The next land comes into view, with a present of its own, when that of the last one has been opened.
Routine UIInfinityLevelsPopup::ShowStage() {
    if (uiGift && uiGift->IsPlaying()) {
        co_await Until([this] { return !uiGift->IsPlaying(); });
        co_await Seconds(0.5f);   // its box goes
    }
    if (uiGift) uiGift->CloseGift();
    if (!presetManager || presetManager->GetPresetSize() == 0) co_return;
    co_await presetManager->ClearStepByStepCoroutine();
    presetManager->SetPreset(Levels()->GetBlock().stage % presetManager->GetPresetSize());
}

void UIInfinityLevelsPopup::ShowLevel() {
    const LevelBlock& block = Levels()->GetBlock();
    stageText->text = FormatText(Language::Get("Infinitylevels.Stage"), block.stage);
    lastLevelText->text = std::to_string(block.maxLevel - 1);
    const int done = block.currentLevel - block.minLevel;
    if (progressBar) progressBar->SetData(block.maxLevel - block.minLevel, done, std::max(0, done - 1), true, false);
    levelButton->object->SetActive(false);
    levelButton->SetButton(block.GetLastLevel(), block.currentLevel, block.blockType, block.blockKey);
    levelButton->object->SetActive(true);
    if (levelButton->numberText) levelButton->numberText->text = std::to_string(block.currentLevel);   // not that of the board
}

// The present is the player's, and the next stage has begun, before the box opens.
void UIInfinityLevelsPopup::GiveReward() {
    auto* rewards = m_SpecialEvent->GetPart<InfinityLevelRewardPart>();
    Levels()->IncreaseStage();
    if (!rewards) return;
    Ref<Products::ProductsPackWithWeight> pack = rewards->GetReward();
    rewards->rewardIndexes.clear();
    pack->Use();
    pack->Track(Products::kGranted);
    StorageController::Instance()->SaveAll(false);
    if (!uiGift) return;
    uiGift->Init(pack->Products());
    uiGift->OnGiftClick();
}

void UIInfinityLevelsPopup::ShowRewardTooltip() {
    auto* rewards = m_SpecialEvent->GetPart<InfinityLevelRewardPart>();
    auto* tooltip = FindWindow<UIRewardTooltipPopup>("RewardTooltip");
    if (!rewards || !tooltip || uiGift->IsPlaying()) return;
    tooltip->SetData(rewards->GetReward()->GetBaseProducts(), uiGift->object->Position());
    tooltip->OpenPopup();
}
