#pragma once

#include <vector>

#include "game/match3/board/ContentComposite.h"

class SpriteRenderer;

// Coins in the earth. Each blow digs out one; the last takes the earth with it.
class CoinContent : public ContentItem {
 public:
    Ref<ArtRootComponent> _artRoot;
    std::vector<Ref<SpriteRenderer>> _coinRenderers;

    void Initialize(int power) override;
    ArtRootComponent* ArtRoot() const override { return _artRoot; }
    bool Attack() override;

 private:
    int _power = 0;
};
