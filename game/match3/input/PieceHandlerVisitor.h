#pragma once

#include "engine/scene/World.h"
#include "game/match3/input/IHandlerVisitor.h"

// Knows how each piece answers a touch that means nothing else. What a touch means is up to the mode of input.
class PieceHandlerVisitor : public IHandlerVisitor {
 public:
    using IHandlerVisitor::OnClick;
    void OnClick(Chip* piece) override;
    void OnClick(RiddleBox* piece) override;
    void OnClick(ColoredItem* piece) override;
    void OnClick(Cap* piece) override;
    void OnClick(Bomb* piece) override;
    void OnClick(Rainbow* piece) override;
    void OnClick(LockAbility* piece) override;
    void OnClick(HoneyAbility* piece) override;
    void OnClick(Stone* piece) override;
    void OnClick(ColorBottle* piece) override;
    void OnClick(Flowerbed* piece) override;
    void OnClick(Lawnmower* piece) override;
    void OnClick(BerriesBush* piece) override;
    void OnClick(MultiBlock* piece) override;
    void OnClick(Block* piece) override;
    void OnClick(Juice* piece) override;
    void OnClick(Pumpkin* piece) override;
    void OnClick(IceAbility* piece) override;
    void OnClick(ToyBox* piece) override;
    void OnClick(Snowflake* piece) override;
    void OnClick(ColorBall* piece) override;
    void OnClick(HeartBox* piece) override;
    void OnClick(BlockAbility* piece) override;
    void OnClick(Panther* piece) override;
    void OnClick(PantherTargetAbility* piece) override;

 protected:
    struct Answer {
        const char *effect = nullptr, *sound = nullptr;
        bool squash = false;
        bool IsNone() const { return !effect && !sound && !squash; }   // the piece is as good as its cell
    };
    virtual void OnTap(Slot& slot, Component& piece, const Answer& answer) = 0;

    static void Squash(const Component& piece);
    static void ShowEffect(const char* name, const Component& piece);
    static void Give(const Answer& answer, const Component& piece);

 private:
    template <class Piece>
    void Tap(Piece* piece, const Answer& answer);
};
