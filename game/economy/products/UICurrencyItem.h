#pragma once

#include <functional>
#include <string>

#include "engine/animation/Tween.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/SoftCurrencyType.h"
#include "game/ui/parts/IAnchor.h"

// How much the player has of one currency. Rewards fly to its picture: it is the anchor of the currency's name.
class UICurrencyItem : public Component, public IAnchor {
 public:
    SoftCurrencyType type = SoftCurrencyType::Stars;
    Ref<UIText> text;
    Ref<UIButton> currencyButton;           // tells what the currency is for
    Ref<UIImage> currencyImage;
    Ref<SceneObject> rewardedAnimation;     // flies into the counter after a reward

    void SetType(SoftCurrencyType newType);
    void SetImage(SoftCurrencyType ofType);
    void SetText(const std::string& amount);
    void CountUp(int from, int to);         // one after the other, while they fly in
    void SetButtonAction(std::function<void()> action);
    UIImage* GetIcon() const { return currencyImage; }
    SceneObject* GetIconTransform() const { return currencyImage ? currencyImage->object : nullptr; }

    const std::string& Id() const override;
    SceneObject* Position() const override { return GetIconTransform(); }

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    Tween counting;
};
