#pragma once

#include "game/devtools/creator/BaseCreatorAction.h"
#include "game/match3/board/Constants.h"

// What lies in a cell when the level begins.

class AddChipAction : public BaseCreatorAction {
 public:
    Match3Engine::Constants::GsChipType::Id chipType = Match3Engine::Constants::GsChipType::Juice;
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
};

class AddSimpleChipAction : public BaseCreatorAction {
 public:
    Match3Engine::Constants::SimpleChipType chipType = Match3Engine::Constants::SimpleChipType::Cherry;
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
};

// One more move under a cap; after the most that it can show it begins with one again.
class AddMovesCount : public BaseCreatorAction {
 public:
    Match3Engine::Constants::GsChipType::Id chipType = Match3Engine::Constants::GsChipType::Cap;
    void DoAction(CreatorSlot& cell) override;
};

// Ropes, ice and mowers are written into the level's file by hand; their brushes are waiting for that.
class AddLockAction : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
};
class AddShellAction : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
};
class AddLawnmowerAction : public BaseCreatorAction {
 public:
    void DoAction(CreatorSlot& /*cell*/) override {}
    void CreateLawnmower(CreatorSlot& /*cell*/) {}   // spare
};
