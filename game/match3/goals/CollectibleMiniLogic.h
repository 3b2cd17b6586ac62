#pragma once

#include "game/match3/board/Handlers.h"
#include "game/match3/goals/LevelMiniLogic.h"

struct CollectibleItem;

// Special pieces of one kind that come in with the new chips, as goals or just so.
class CollectibleMiniLogic : public LevelMiniLogic, public IChipEventHandler {
 public:
    int id = 0, chance = 0, totalCount = 0, maxOnField = 0;

    using LevelMiniLogic::Initialize;
    void Initialize(const CollectibleItem& item, const FieldData& fieldData);
    void EachFrame() override;
    void ResetAll() override;
    void OnCreated(Chip* chip) override;
    void OnDestroyed(Chip* chip) override;
    void WhenDestroyed() override;

 private:
    int _bornedCount = 0, _onFieldCount = 0;
    bool _waitForGeneration = false;   // it is in the chip set
};
