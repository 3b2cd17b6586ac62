#pragma once

#include "engine/ui/UIRect.h"

// How long something wants to be; -1 where it does not care.
struct UISizes {
    float min = -1, preferred = -1, flexible = -1;   // flexible: its share of what is left over
    bool operator==(const UISizes&) const = default;
};

// Components that know how large their object should be. Of several on one object those of the highest rank count,
// and of these the largest.
class UISizeGiver {
 public:
    virtual ~UISizeGiver() = default;
    virtual UISizes SizesAlong(Axis axis) = 0;
    virtual int SizeRank() const { return 0; }
};

// What all of them say together, with 0 where nobody cares.
UISizes SizesOf(const UIRect& rect, Axis axis);
