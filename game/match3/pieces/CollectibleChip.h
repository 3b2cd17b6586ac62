#pragma once

#include <string_view>

#include "game/match3/pieces/GoalChip.h"

// A chip that is gathered once, when it comes to rest in a basket. Blasts do not harm it.
class CollectibleChip : public GoalChip {
 public:
    bool DoExplode(Interact::Explosion type) override { return type == Interact::Explosion::Fire; }
    virtual void DoCollect() {}
    void Step(float seconds) override;

 protected:
    bool IsCollecting() const { return _collecting; }
    Routine CollectRoutine(const char* effect, std::string_view unwanted = {});   // for the log, when no goal takes it

 private:
    bool _collecting = false;
};
