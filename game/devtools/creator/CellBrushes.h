#pragma once

#include "game/devtools/creator/BaseCreatorAction.h"

// The board itself: its cells, what runs between them and what lies below everything.

class SlotAction : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
};

// An empty cell, as in a new level.
class ClearSlotAction : public BaseCreatorAction {
 public:
    void DoAction(CreatorSlot& cell) override;
};

// New fruit comes in here.
class BurnPointAction : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
};

class WallAction : public BaseCreatorAction {
 public:
    enum class WallSide { rightWall, topWall };
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    WallSide ThisWall = WallSide::rightWall;
    bool hasWall = false;   // the cell that was clicked last, before that

    void DoAction(CreatorSlot& cell) override;
    void SetWall(bool value, CreatorSlot& cell);
};

class WaterAction : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
    void SetWater(bool value, CreatorSlot& cell);
};

// The basket below a column. It hangs where the board ends, or over water.
class CollectorAction : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
    void SetCollector(bool value, CreatorSlot& cell);
};
