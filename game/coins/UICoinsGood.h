#pragma once

#include <optional>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIText.h"
#include "game/core/BoosterType.h"
#include "game/core/EventManager.h"
#include "game/core/SoftCurrencyType.h"
#include "game/economy/products/FirstTap.h"

// Something that coins buy: three boosters of a kind, or without one all hearts.
class UICoinsGood : public Component {
 public:
    std::optional<BoosterType> booster;
    Ref<UIText> price, has, instead;   // how many of them the player has; and why there is no price today
    Ref<SceneObject> badge;
    Ref<UIButton> button;

    void Buy();

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    void Show();
    void OnCurrencyChanged(SoftCurrencyType type, ValueChangedArgs<int> change);
    void OnHeartsChanged(ValueChangedArgs<int> change);
    int Price() const;

    FirstTap tap;
};
