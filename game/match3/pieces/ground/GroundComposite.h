#pragma once

#include "game/match3/board/Chip.h"

class ContentComposite;
class ContentItem;
class Slot;

// A clod of earth in a cell, with stones on it and things in it.
class GroundComposite : public Chip {
 public:
    Ref<ContentComposite> _contentComposite;

    virtual void Initialize(int /*power*/) {}   // how many stones lie on it
    void AddContent(ContentItem* item);
    Slot* GetSlot() const;
};
