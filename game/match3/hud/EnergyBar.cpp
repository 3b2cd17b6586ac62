#include "game/match3/hud/EnergyBar.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(EnergyBar) {
    type.Base<Component>();
    type.Fields<&EnergyBar::liquidImage, &EnergyBar::_filledParamName, &EnergyBar::rainbow,
                &EnergyBar::rainbowBacklight, &EnergyBar::rainbowAnimation, &EnergyBar::rainbowPS,
                &EnergyBar::flyEnergyTarget>();
}

void EnergyBar::SetFilled(float value) { liquidImage->OwnMaterial().SetFloat(_filledParamName, value); }

void EnergyBar::PlayFilledAnim() {
    rainbowAnimation->Play("Flashing");
    rainbowPS->Play();
}
void EnergyBar::StopFilledAnim() {
    rainbowAnimation->Stop();
    rainbowPS->Stop();
}
Routine EnergyBar::PlayRefreshAnim() {
    rainbowAnimation->Play("ChipBorn");
    co_await Until([animation = rainbowAnimation] { return !animation || !animation->IsPlaying(); });
    if (rainbowAnimation) rainbowAnimation->Play("RainbowOnBarIdle");
}

void EnergyBar::ShowRainbow(bool visible) {
    rainbow->object->SetActive(visible);
    rainbowBacklight->object->SetActive(visible);
}
