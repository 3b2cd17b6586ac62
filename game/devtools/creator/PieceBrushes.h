#pragma once

#include "game/devtools/creator/BaseCreatorAction.h"
#include "game/match3/board/Constants.h"

// What is in the way: boxes, stones, earth, grass and who lives there.

// Each click makes the box or stone stronger; the one after the last strength takes it away.
class BlockAction : public BaseCreatorAction {
 public:
    bool isStone = false;
    int level = 1;
    void DoAction(CreatorSlot& cell) override;
};
class RemoveBlockAction : public BaseCreatorAction {
 public:
    void DoAction(CreatorSlot& cell) override;
};

class GrassAction : public BaseCreatorAction {
 public:
    int level = 1;
    void DoAction(CreatorSlot& cell) override;
};

class GroundAction : public BaseCreatorAction {
 public:
    void DoAction(CreatorSlot& cell) override;
};
class GroundDiamondAction : public BaseCreatorAction {
 public:
    void DoAction(CreatorSlot& cell) override;
};
class OccupantAction : public BaseCreatorAction {   // honey is not painted yet
 public:
    void DoAction(CreatorSlot& cell) override;
};

class FlowerbedAction : public BaseCreatorAction {
 public:
    Match3Engine::Constants::SimpleChipType chipType = Match3Engine::Constants::SimpleChipType::Cherry;
    void DoAction(CreatorSlot& cell) override;
};

// A hidden picture, from its lower left cell.
class GnomeAction : public BaseCreatorAction {
 public:
    int type = 1;
    void DoAction(CreatorSlot& cell) override;
};
class RemoveGnomeAction : public BaseCreatorAction {
 public:
    void DoAction(CreatorSlot& cell) override;
};

class LizardAction : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    int lizardId = 0;   // its colour; -1: any
    bool lizardPlus = false;
    void DoAction(CreatorSlot& cell) override;
    void SetLizard(bool value, CreatorSlot& cell);
};
