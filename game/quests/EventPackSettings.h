#pragma once

#include "game/story/cutscenes/QuestObject.h"

namespace Quests {
struct EventPack;
}

// When the quests of an event come: a stage for each, of which the conditions count.
class EventPackSettings : public Asset {
 public:
    std::vector<Ref<Cutscene::ActionIdleNode>> stage;

    void SetCondition(Quests::EventPack& pack) const;
};
