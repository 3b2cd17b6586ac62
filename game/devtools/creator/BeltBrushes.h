#pragma once

#include "game/devtools/creator/BaseCreatorAction.h"

class Slot;

// A belt is made in two steps: cells that can move, then a line over them that says in which order.

class TransporterAction : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
    void SetTransporter(bool value, CreatorSlot& cell);

 private:
};

// Draws a straight piece of its line, from the cell clicked first to the one clicked next.
class TransporterLine : public BaseCreatorAction {
 public:
    enum class LineDirection { LeftToRight, RightToLeft, TopToBottom, BottomToTop };

    int LineId = 1;
    Color LineColor;
    Ref<Slot> StartPoint, FinishPoint;
    LineDirection CurrentLineDirection = LineDirection::LeftToRight;

    void DoAction(CreatorSlot& cell) override;
    static bool TransporterLineClearWay(LineDirection direction, const Slot* start, const Slot* finish);
    void ActiveHover() override;
    void DisActiveHover() override;
    void WhenStarted() override;

 private:
    void ChoosePoint(Slot* cell);
    void ChooseDirection();
    void Draw();
};

// A cell of a line that is not locked brings a bomb along.
class TransporterLineLocked : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
    static bool SetTransporterLocked(bool value) { return !value; }   // spare
};
