#include "game/devtools/testpopup/DebugWidgets.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/UISlider.h"
#include "engine/ui/UIText.h"
#include "game/core/GeneralSettings.h"

DESCRIBE(FpsCounterC) {
    type.Base<Component>();
    type.Fields<&FpsCounterC::Text, &FpsCounterC::updateInterval>();
}
DESCRIBE(TimeScaleController) {
    type.Base<Component>();
    type.Field<&TimeScaleController::timeScaleSlider>();
    type.Operation("SetTimeScale", &TimeScaleController::SetTimeScale);
    type.Operation("SetDefaultTimeScale", &TimeScaleController::SetDefaultTimeScale);
}

void FpsCounterC::WhenStarted() {
    timeleft = updateInterval;
    const GeneralSettings* general = GeneralSettings::Find();
    isEnable = general && general->environment != GeneralSettings::Environment::Production;
}
void FpsCounterC::EachFrame() {
    if (!isEnable) return Text->SetEnabled(false);
    const Clock& clock = World::Current().clock;
    if (clock.frameSeconds <= 0) return;   // time stands still
    timeleft -= clock.frameSeconds;
    accum += clock.Scale() / clock.frameSeconds;
    ++frames;
    if (timeleft > 0) return;
    Text->text = fmt::format("FPS - {:.2f}", accum / frames);
    timeleft = updateInterval;
    accum = frames = 0;
}

void TimeScaleController::WhenEnabled() { timeScaleSlider->onChange.Add(this, &TimeScaleController::SetTimeScale); }
void TimeScaleController::WhenDisabled() { timeScaleSlider->onChange.listeners.Clear(); }
void TimeScaleController::SetTimeScale(float value) { World::Current().clock.SetScale(value); }
void TimeScaleController::SetDefaultTimeScale() {
    SetTimeScale(1);
    timeScaleSlider->SetValue(1);
}
