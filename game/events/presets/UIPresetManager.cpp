/*
 * Dresses a screen by matching the data of one look with the screen's targets by id. The ways to
 * choose a look end in the SetPreset that takes a Preset, which fills and then sets each match.
 * Clearing goes to all targets, and may still be under way when ClearPreset returns; IsReady tells
 * when it is done.
 */
#include "game/events/presets/UIPresetManager.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

using namespace Presets;

DESCRIBE(PresetData) {
    type.Base<Asset>();
    type.Field<&PresetData::id>();
}
DESCRIBE(Presets::Preset) {
    type.Base<Asset>();
    type.Field<&Preset::data>();
}
DESCRIBE(PresetSettings) {
    type.Base<Asset>();
    type.Field<&PresetSettings::presets>();
}
DESCRIBE(UIPreset) {
    type.Base<Component>();
    type.Fields<&UIPreset::id, &UIPreset::root>();
}
DESCRIBE(UIPresetManager) {
    type.Base<Component>();
    type.Fields<&UIPresetManager::uiPresets, &UIPresetManager::presets>();
    type.Operation("ClearPreset", &UIPresetManager::ClearPreset);
    type.Operation("SetRandomPreset", &UIPresetManager::SetRandomPreset);
}

bool UIPresetManager::IsReady() const {
    // A screen without targets counts as ready.
    return std::all_of(uiPresets.begin(), uiPresets.end(), [](auto& target) { return target->IsReady(); });
}

void UIPresetManager::SetPreset(int index) {
    if (index >= 0 && index < GetPresetSize()) SetPreset(presets->presets[static_cast<size_t>(index)]);
}

void UIPresetManager::SetPreset(Preset* preset) {
    if (!preset) return;
    // Several targets may share an id and all get the data. A target that finds no data keeps what
    // it wears.
    for (auto& data : preset->data)
        for (auto& target : uiPresets) {
            if (target->id != data->id) continue;
            target->Init(*data);
            target->Set();
        }
}

// With five looks the draw is below 4, so 0 to 3. With one or none it is below 1, so 0, which the
// index check turns away when there are none.
void UIPresetManager::SetRandomPreset() { SetPreset(World::Current().random.Below(std::max(1, GetPresetSize() - 1))); }

void UIPresetManager::ClearPreset() {
    for (auto& target : uiPresets) target->Clear();
}

Routine UIPresetManager::ClearStepByStepCoroutine() {
    for (size_t i = 0; i < uiPresets.size(); ++i) {
        Ref<UIPreset> target = uiPresets[i];
        target->Clear();
        // A target that is destroyed while it clears ends the wait, so the others still get their
        // turn.
        co_await Until([target] { return !target || target->IsReady(); });
    }
}
