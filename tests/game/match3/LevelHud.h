#pragma once

#include "engine/scene/World.h"
#include "engine/ui/UIText.h"
#include "game/match3/hud/EnergyBar.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/hud/UICollectTaskInfo.h"
#include "game/match3/hud/UILevelProgressPanel.h"

// A HUD that nobody sees: goals need a place to fly to.
inline HUDController* MakeLevelHud() {
    SceneObject* hud = NewObject("HUD");
    auto label = [](const char* name, SceneObject* parent) { return NewObject(name, NewObject("Group", parent))->Add<UIText>(); };
    auto* panel = NewObject("Goals", hud)->Add<UILevelProgressPanel>();
    panel->object->SetPosition({0, 4});
    panel->LevelNumLabel = label("Level", panel->object);
    panel->MovesCountLabel = label("Moves", panel->object);
    panel->TimeLeftLabel = label("Time", panel->object);
    panel->AlertsGlow = NewObject("Glow", panel->object);
    panel->CollectSlotsContainer = NewObject("Slots", panel->object);
    auto* slot = NewObject("Slot", panel->object)->Add<UICollectTaskInfo>();
    slot->Icon = NewObject("Icon", slot->object)->Add<UIImage>();
    slot->Counter = label("Counter", slot->object);
    slot->object->SetActive(false);
    panel->CollectSlotTemplate = slot->object;

    auto* bar = NewObject("Energy", hud)->Add<EnergyBar>();
    bar->liquidImage = bar->object->Add<UIImage>();
    bar->flyEnergyTarget = bar->object;
    bar->rainbow = bar->object->Get<UIRect>();
    bar->rainbowBacklight = bar->liquidImage;
    bar->rainbowAnimation = bar->object->Add<ClipPlayer>();
    bar->rainbowPS = bar->object->Add<ParticleSystem>();

    auto* controller = hud->Add<HUDController>();
    controller->ProgressPanel = panel;
    controller->EnergyBarSlider = bar;
    return controller;
}
