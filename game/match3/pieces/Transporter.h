#pragma once

#include "game/match3/pieces/Immovable.h"

// A cell of a belt. The belt is a ring: the last cell leads on to the first.
class Transporter : public Immovable {
 public:
    int TransportId = 0;
    Ref<Transporter> Next, Prev;
    bool Main = false;   // the first one moves the whole belt
};
