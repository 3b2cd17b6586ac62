#pragma once

#include <memory>

#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"

class IExplosion;

// Four or more fruits in a line become a bomb. It goes off when a blast reaches it, when it is swapped, or when it is
// tapped twice, and destroys a pattern of cells around its own.
class Bomb : public Chip {
 public:
    static inline WorldValue<bool> LockDoubleTapForBomb;   // a lesson about swapping runs

    int Radius = 0;   // 0 to 3: its pattern, effects and sound
    int Energy = 2;   // for the bottle
    bool isLeftMove = false;   // of a won level: whatever its size, it counts as the smallest
    Ref<SceneObject> _fuse;

    void Explode();                                            // once
    void SetExplosion(std::shared_ptr<IExplosion> explosion);   // in place of its own
    bool IsExploding() const { return _explodeProcessing; }

    void ShowFuse();
    void HideFuse();
    void CollectSelf();   // counts for the goals and gives its energy, or coins when the level is won
    void DoCrushEffect();
    void DoBlotEffect();

    void DestroyChip(bool notify) override;
    float PlayImpulse(Vec3 direction, float force, float duration) override;
    bool DoExplode(Interact::Explosion) override { return Explode(), true; }
    bool DoClick(IHandlerVisitor& visitor) override;
    void DoFocused() override;   // nothing covers it any more
    void DoUnocused() override;

    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    Routine ExplodeRoutine();
    void ShowEffect(const char* name);

    std::shared_ptr<IExplosion> _explosion;
    bool _explodeProcessing = false;
};
