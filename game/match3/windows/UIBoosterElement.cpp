#include "game/match3/windows/UIBoosterElement.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "game/player/Player.h"

DESCRIBE(UIBoosterElement) {
    type.Base<Component>();
    type.Fields<&UIBoosterElement::boosterType, &UIBoosterElement::countTextElement, &UIBoosterElement::forLock,
                &UIBoosterElement::goCounterBack, &UIBoosterElement::goPlus, &UIBoosterElement::goCounter,
                &UIBoosterElement::goMark, &UIBoosterElement::blackAndWhite,
                &UIBoosterElement::UnlockAnimationDuration>();
}

void UIBoosterElement::UpdateElement() {
    const Player& player = *Player::Instance();
    const int count = player.GetBoosterCount(boosterType);
    const bool isLocked = player.IsBoosterLocked(boosterType), isSelected = player.IsBoosterSelected(boosterType);
    goCounterBack->SetActive(!isLocked);
    goPlus->SetActive(!isLocked && count == 0);
    goCounter->SetActive(!isLocked && count > 0 && !isSelected);
    goMark->SetActive(!isLocked && count > 0 && isSelected);
    if (goCounter->IsActive()) countTextElement->text = std::to_string(count);
    for (auto& image : forLock) image->material = isLocked ? blackAndWhite : nullptr;
}

void UIBoosterElement::Unlock() {
    for (auto& image : forLock) image->material = nullptr;
    unlocking = blackAndWhite->Copy();
    for (auto& image : forLock) image->material = unlocking.get();
    Tween::Value(this, unlocking->Float(MATERIAL_PROPERTY), 1.f, UnlockAnimationDuration,
                 [this](float saturation) { unlocking->SetFloat(MATERIAL_PROPERTY, saturation); });
}
