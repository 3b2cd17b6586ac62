#pragma once

#include <typeinfo>
#include <vector>

#include "game/core/LevelCondition.h"
#include "game/core/MonoSingleton.h"
#include "game/core/Node.h"

namespace Tooltips {

// A suggestion what to do next, for whoever comes back from a certain level.
class TooltipData : public Cutscene::Node {
 public:
    ComparerType comparerType = ComparerType::Equal;
    LevelCondition levelInfo;

    virtual bool IsReady() const;   // after the level just played
    virtual void Show() {}
};

class TooltipOpenQuests : public TooltipData {         // the journal: the story's quests
 public:
    void Show() override;
};
class TooltipOpenAnimalQuests : public TooltipData {   // the journal: those of the animal areas
 public:
    void Show() override;
};
class TooltipFacebookSignIn : public TooltipData {     // for who has not
 public:
    bool IsReady() const override;
    void Show() override;
};
class TooltipInviteFriends : public TooltipData {      // for who has
 public:
    bool IsReady() const override;
    void Show() override;
};
// Never shown by themselves.
class SilentTooltip : public TooltipData {
 public:
    bool IsReady() const override { return false; }
};
class TooltipPushEnable : public SilentTooltip {};     // past its level, messages of the phone are on unless the player says no
class TooltipFollowUs : public SilentTooltip {};
class TooltipRateUs : public SilentTooltip {};

// The first that is ready counts.
class TooltipDatabase : public Asset {
 public:
    std::vector<Ref<TooltipData>> tooltips;
};

// Makes one suggestion when the player comes back from a level.
class TooltipsController : public MonoSingleton<TooltipsController> {
 public:
    Ref<TooltipDatabase> tooltipsDatabase;

    void ShowTooltip();
    template <class T>
    T* GetTooltip() const {   // of exactly that kind
        if (!tooltipsDatabase) return nullptr;
        for (auto& kept : tooltipsDatabase->tooltips)
            if (TooltipData& tooltip = *kept; typeid(tooltip) == typeid(T)) return static_cast<T*>(&tooltip);
        return nullptr;
    }
    void Init() override;
};

}   // namespace Tooltips
