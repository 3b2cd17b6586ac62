#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "game/core/SoftCurrencyType.h"

// The currencies of the game: how they look, and what a new player has of them.
class CurrencySettings : public Asset {
 public:
    struct CurrencySettingsItem {
        SoftCurrencyType type = SoftCurrencyType::Stars;
        Ref<Sprite> sprite;
        int startValue = 0;
        Ref<SceneObject> effect;   // when it is rewarded
    };

    std::vector<CurrencySettingsItem> availableCurrency;
    std::vector<CurrencySettingsItem> additionalCurrency;   // pictures and effects that the first list lacks

    bool HasItem(SoftCurrencyType type) const;   // only with a picture
    CurrencySettingsItem Find(SoftCurrencyType type) const;
    Sprite* FindSprite(SoftCurrencyType type) const;
    SceneObject* FindEffect(SoftCurrencyType type) const;
};
