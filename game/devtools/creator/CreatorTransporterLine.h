#pragma once

#include "engine/base/Math.h"
#include "game/match3/board/Side.h"
#include "game/match3/pieces/Immovable.h"

class SpriteRenderer;
class Transporter;
class UIText;

// Shows a cell's number on a belt, in the colour of the belt.
class CreatorTransporterLine : public Immovable {
 public:
    int LineId = 0, LineStep = 0;
    Color LineColor;
    bool Locked = false;
    Ref<SpriteRenderer> Substrate;
    Ref<UIText> TextArea;

    // A copy of a segment in its cell.
    static void Draw(const CreatorTransporterLine& segment, int lineId, Slot& cell, int step, bool locked);
    void SetParams(int lineId, Slot& cell, Color color, int step, bool locked);
    void SetColor(bool locked);
    void SetChip(Chip* chip);
    Side GetNeighborSide(const Slot& other) const;   // spare

    Chip* GetChip() const override;
    void Initialize() override {}
    void WhenCreated() override;
    void WhenStarted() override;
};
