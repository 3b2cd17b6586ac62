#pragma once

#include "engine/base/Routine.h"
#include "game/match3/board/BusyCounter.h"
#include "game/match3/board/Side.h"
#include "game/match3/pieces/Immovable.h"

class SpriteRenderer;
class TransporterBack;

// A cell of a belt. After each spent move the belt takes all its chips one cell on; from its last cell they come back to
// the first. Where both are no neighbours, the chip vanishes and comes up again.
class Transporter : public Immovable {
 public:
    int TransportId = 0;
    Ref<Transporter> Next, Prev;
    bool Main = false;   // the first one moves the whole belt
    bool Inverse = false;
    float MoveDuration = 0.4f;
    Ref<SpriteRenderer> arrow;       // where it goes
    Ref<SpriteRenderer> Substrate;   // the plate that travels with a chip
    Ref<TransporterBack> back;

    void Initialize() override;
    void WhenStarted() override;
    void WhenDestroyed() override;

 private:
    void MovesChanged(int from, int to);
    Routine ShiftRoutine();
    void Shift();
    bool IsMoving() const;   // in any cell of the belt
    Routine Slide(Ref<Slot> from, Ref<Chip> chip);
    Routine Teleport(Ref<Slot> from, Ref<Chip> chip);

    Side SideOf(const Transporter& other) const;   // none unless they are neighbours
    void UpdateArrow();
    void CheckSubstrateForChip(const Chip* chip);

    Side _nextSide = Side::Null, _prevSide = Side::Null;
    BusyCounter _movingCounter;   // chips on their way into this cell
    int _count = 0;               // steps still to go
    bool listens = false;
};
