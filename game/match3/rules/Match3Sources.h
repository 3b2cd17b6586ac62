#pragma once

#include "game/economy/products/ProductSource.h"

// What helps a player who has lost to go on with the same board.
namespace Products {

class Match3MovesSource : public ProductSource {
 public:
    void DoAction(int count) override;
};

class Match3TimeSource : public ProductSource {
 public:
    void DoAction(int count) override;
};

// Power-ups that appear in place of fruit.
class Match3PowerUpSource : public ProductSource {
 public:
    int m_Radius = 0;

    int Radius() const { return m_Radius; }
    void DoAction(int count) override;
};

class Match3RainbowSource : public ProductSource {
 public:
    void DoAction(int count) override;
};

// Lizards move back down the board.
class Match3ReturnLizzardSource : public ProductSource {
 public:
    void DoAction(int count) override;
};

}   // namespace Products
