#pragma once

#include "game/match3/board/Chip.h"
#include "game/match3/board/Container.h"

class ArtRootComposite;
class SpriteListResource;
class SpriteRenderer;

// Holds the chip inside a crate, drawn with it and a little smaller.
class BlockContainer : public Container<Chip> {
 public:
    Ref<ArtRootComposite> _artRoot;
    Vec3 _contentScale{1, 1, 1};

 protected:
    void OnInsertHandler(Chip* chip) override;
    void OnExtractHandler(Chip* chip) override;

 private:
    Vec3 _cacheContentScale, _cacheContentDefScale;
};

// A crate. Every event beside it or on it takes a level; the last one lets out what is inside.
class BlockChip : public Chip {
 public:
    Ref<SpriteRenderer> _skinRenderer;
    Ref<SpriteListResource> _skinResource;   // by level, from 1 on
    Ref<BlockContainer> _container;

    Chip* Content() const;
    void SetPower(int power);

    void ReadCell(const CellData& cell) override;
    bool DoExplode(Interact::Explosion) override { return Attack(), true; }
    bool DoMatchNear(int) override { return Attack(), true; }
    void DestroyChip(bool notify) override;   // with what is inside
    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    void Attack();
    void SpawnContent();
    void ShowPower();

    int _power = 1, _eventCountBorn = 0;
};
