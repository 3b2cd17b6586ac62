#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/ui/UIRect.h"

// Whole new looks for a screen, as settings: its backdrop, buttons, title and presents. Each look is a list of data, and
// the screen has a target for each part that can change; the two find each other by their id.
namespace Presets {

// One part of a look.
class PresetData : public Asset {
 public:
    int id = 0;
};

class Preset : public Asset {
 public:
    std::vector<Ref<PresetData>> data;
};

// All looks of one screen.
class PresetSettings : public Asset {
 public:
    std::vector<Ref<Preset>> presets;
};

// The part of a screen that wears one kind of data.
class UIPreset : public Component {
 public:
    int id = 0;
    Ref<UIRect> root;                            // receives what it adds

    virtual bool IsReady() const { return true; }   // false while it is being cleared
    virtual void Init(PresetData& /*data*/) {}      // of its own kind, or that is an error
    virtual void Set() { Run(SetRoutine()); }
    virtual Routine SetRoutine() { co_return; }
    virtual void Clear() { Run(ClearRoutine()); }
    virtual Routine ClearRoutine() { co_return; }
};

class UIPresetManager : public Component {
 public:
    std::vector<Ref<UIPreset>> uiPresets;
    Ref<PresetSettings> presets;

    bool IsReady() const;
    void SetPreset() { SetPreset(0); }
    void SetPreset(int index);                   // one that is not there changes nothing
    void SetPreset(Preset* preset);
    void SetRandomPreset();                      // never the last one, where there are several
    int GetPresetSize() const { return presets ? static_cast<int>(presets->presets.size()) : 0; }
    void ClearPreset();
    Routine ClearStepByStepCoroutine();          // one after the other; the next look may come when it ends
};

}   // namespace Presets
