#pragma once

#include <vector>

#include "game/match3/pieces/GoalChip.h"

class SpriteRenderer;

// A flower that stays in its cell and counts in lines as fruit of its colour. Each line gives it the next of its
// colours; after the last one it withers.
class ColoredItem : public GoalChip {
 public:
    static constexpr float TIME_OUT = 0.05f;   // seconds between two petals

    std::vector<Ref<SpriteRenderer>> parts;    // the last one on top

    int TargetColor() const { return id; }
    bool ChangeColor();   // true: it begins to change or to wither

    void ReadCell(const CellData& cell) override;
    void WhenPlaced() override;
    bool DoMatch() override { return ChangeColor(), true; }
    bool DoExplode(Interact::Explosion) override { return true; }
    bool DoClick(IHandlerVisitor& visitor) override;

 private:
    void ForceUpdateColor();
    void TakeColor(int colour);
    void CollectColor();
    Routine ColorRoutine();
    Routine FadeRoutine();

    std::vector<int> _colorEnumeration;
    size_t _currentIndex = 0;
    int _eventCountBorn = 0;
    bool _replacingAccess = true;
};
