#pragma once

#include <memory>
#include <vector>

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/BoosterType.h"

// The button of a booster that can be chosen before a level.
class UIBoosterElement : public Component {
 public:
    static constexpr const char* MATERIAL_PROPERTY = "_Sat";

    BoosterType boosterType = BoosterType::Lightning;
    Ref<UIText> countTextElement;
    std::vector<Ref<UIImage>> forLock;      // pale until the booster is unlocked
    Ref<SceneObject> goCounterBack, goPlus, goCounter, goMark;
    Ref<Material> blackAndWhite;
    float UnlockAnimationDuration = 1;

    void UpdateElement();
    void Unlock();                          // spare: the colours come

 private:
    std::unique_ptr<Material> unlocking;
};
