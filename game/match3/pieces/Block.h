#pragma once

#include <string_view>
#include <vector>

#include "engine/graphics/Sprite.h"
#include "game/match3/board/ChipDef.h"
#include "game/match3/pieces/Immovable.h"

class SpriteRenderer;
enum class Side;

// Lies on a cell and takes the hits meant for it, one level at a time. A chip that it covers waits below, unseen.
class Block : public Immovable {
 public:
    int level = 1;
    int color = -1;                     // only matches of this fruit reach it from the side; -1: all
    std::vector<Color> colors;          // its tint by that fruit
    std::vector<Ref<Sprite>> sprites;   // by level, from 1 on

    void Initialize() override;   // no chip falls into its cell any more

    // What a cell offers its block before anything else. True: the block took it.
    virtual bool ProcessMatchIn() { return true; }
    virtual bool ProcessExplodeIn() { return TryCrush(), true; }
    virtual bool ProcessMatchNear(int nearId);
    virtual bool TakesBlows() const { return true; }   // a trowel is not wasted on it
    virtual void TryCrush();   // loses a level, once for each event of the board

    // Each kind hands itself to the mode of input.
    bool OnPointerClick(IHandlerVisitor& visitor) override;
    virtual void OnPointerSwap(IHandlerVisitor& visitor, Side swapSide);

 protected:
    virtual void CoverChip(Chip& chip);   // until Uncover

    // What kinds put their own TryCrush together from.
    bool IsNewEvent();            // false for the rest of the event in which it was hit, or made
    void ShowCrush() const;       // splinters and a crack
    void SetLevel(int value);     // on the board's plan, too: from 1 on it locks the cell
    void ShowLevel();
    void Uncover();               // the cell and its chip are as they were
    void Leave();                 // the same, and it is gone
    void ReportGoal(int goal, std::string_view effect);

    Ref<SpriteRenderer> sr;       // its own picture
    int eventCountBorn = 0;

 private:
    ChipDef _defChip;
    Ref<Chip> _covered;
    bool _defSlotGravity = true;
};
