#pragma once

#include <memory>
#include <typeinfo>
#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/match3/levels/LevelCondition.h"

namespace Tooltips {

// A suggestion what to do next.
struct TooltipData {
    virtual ~TooltipData() = default;
};

// Never shown: past its level, messages of the phone are on unless the player says no.
struct TooltipPushEnable : TooltipData {
    LevelCondition levelInfo;
};

// Makes one suggestion when the player comes back from a level. It has none yet.
class TooltipsController : public MonoSingleton<TooltipsController> {
 public:
    std::vector<std::unique_ptr<TooltipData>> tooltips;

    void ShowTooltip() {}
    template <class T>
    T* GetTooltip() const {   // of exactly that kind
        for (auto& kept : tooltips)
            if (TooltipData& tooltip = *kept; typeid(tooltip) == typeid(T)) return static_cast<T*>(&tooltip);
        return nullptr;
    }
};

}   // namespace Tooltips
