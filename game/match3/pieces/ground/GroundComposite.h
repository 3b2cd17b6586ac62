#pragma once

#include <vector>

#include "game/match3/board/Chip.h"

class BorderedTile;
class ContentComposite;
class ContentItem;
class Slot;
class SpriteRenderer;

void ShowFirst(const std::vector<Ref<SpriteRenderer>>& renderers, int count);   // and hide the others

// Says when earth should look around itself again: chips have moved, and the last look is a while ago.
class EdgeWatch {
 public:
    bool IsDue(float seconds);

 private:
    int changes = -1;
    float rest = 0;
};

// A clod of earth in a cell. Events on it or beside it break its stones one by one, then dig out what is in it.
class GroundComposite : public Chip {
 public:
    Ref<ContentComposite> _contentComposite;
    Ref<BorderedTile> _border;                           // runs together with the earth around it
    std::vector<Ref<SpriteRenderer>> _powerRenderers;    // its stones

    void Initialize(int power);   // how many stones lie on it
    int HP() const { return _power; }   // spare
    void AddContent(ContentItem* item);
    Slot* GetSlot() const;

    void Step(float seconds) override;
    bool DoExplode(Interact::Explosion) override { return Attack(); }
    bool DoMatchNear(int) override { return Attack(); }
    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    bool Attack();
    void UpdateBorder();

    int _power = 0, _eventCountBorn = 0;
    EdgeWatch watch;
};
