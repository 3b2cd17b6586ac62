#pragma once

#include "engine/scene/Component.h"

class Chip;
class IHandlerVisitor;
struct CellData;

// Answers for a chip, or for a piece that belongs to a cell. The board has a list of each kind: whoever wants to know
// all stones asks FieldAssistant::GetCachedItems<Stone>().
class ChipBehaviour : public Component {
 public:
    virtual int Priority() const { return priority; }
    virtual void SetPriority(int value) { priority = value; }   // spare
    virtual bool StopDispatch() const { return stopDispatch; }   // those after it do not hear of the event
    virtual void SetStopDispatch(bool value) { stopDispatch = value; }   // spare
    virtual Chip* GetChip() const = 0;

    // What the level's cell says of it, when the board is built.
    virtual void ReadCell(const CellData& /*cell*/) {}

    // A tap on its chip: kinds that a mode of input knows by name hand themselves to it and answer true.
    virtual bool OnPointerClick(IHandlerVisitor& /*visitor*/) { return false; }

    void WhenCreated() override;   // kinds call these two first
    void WhenDestroyed() override;

 private:
    int priority = 0;
    bool stopDispatch = false;
};
