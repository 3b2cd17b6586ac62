#pragma once

#include "game/match3/board/Handlers.h"

// A part of the level's course that cares for some of its moments.
class Match3TaskLogic : public IMatch3TaskLogic {
 public:
    explicit Match3TaskLogic(int prior = 0) : m_Prior(prior) {}
    int Prior() const override { return m_Prior; }
    void SetPrior(int value) override { m_Prior = value; }
    int CompareTo(const IMatch3TaskLogic& other) const {   // spare: the lower priority comes first
        return m_Prior == other.Prior() ? 0 : m_Prior > other.Prior() ? 1
                                                                      : -1;
    }

 private:
    int m_Prior;
};
