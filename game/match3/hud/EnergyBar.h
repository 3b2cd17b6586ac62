#pragma once

#include <string>

#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/ui/UIImage.h"

// What the level has collected towards its next rainbow. Full, it flashes until the rainbow flies off to the board.
class EnergyBar : public Component {
 public:
    Ref<UIImage> liquidImage;                      // its material shows how full it is ...
    std::string _filledParamName = "_Progress";    // ... by this value
    Ref<UIRect> rainbow;
    Ref<UIImage> rainbowBacklight;
    Ref<ClipPlayer> rainbowAnimation;              // "Flashing", "ChipBorn" and "RainbowOnBarIdle"
    Ref<ParticleSystem> rainbowPS;
    Ref<SceneObject> flyEnergyTarget;

    void SetFilled(float value);                   // 0 to 1
    Vec3 GetChipBornPos() const { return rainbow->object->Position(); }
    void PlayFilledAnim();
    void StopFilledAnim();
    Routine PlayRefreshAnim();
    void ShowRainbow() { ShowRainbow(true); }
    void HideRainbow() { ShowRainbow(false); }

 private:
    void ShowRainbow(bool visible);
};
