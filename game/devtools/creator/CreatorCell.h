#pragma once

struct CellData;

// What the creator's board shows of one cell, and how the file of a level says it. The board looks at each cell when a
// level was loaded and once more before it is saved: only what has changed in between is written.
struct CreatorCell {
    bool exists = false, birth = false, water = false, collector = false;
    bool flowerbed = false, well = false, honey = false;

    int belt = 0;   // above 0: a belt runs here
    int lineId = 0, lineStep = 0;
    bool lineLocked = false;

    int block = 0;   // how strong; 0: none
    bool stone = false;

    bool ground = false, groundBomb = false;
    int groundStones = 0, groundDiamonds = 0;

    bool lizard = false, lizardPlus = false;
    int lizardColor = 0;

    int color = -1;         // its chip
    int bombPower = 0;      // and what that can do
    int moves = 0;          // under a cap
    bool converted = false;   // the board takes the chip for another one: counts once the cell was edited

    int portal = 0, grass = 0;
    bool wallRight = false, wallTop = false;   // two cells know of a wall: the board writes it into both

    bool operator==(const CreatorCell&) const = default;

    // `before`: how it was when the file was read; none: all of it is new.
    void Write(CellData& cell, const CreatorCell* before) const;

 private:
    void WriteBlock(CellData& cell) const;
    void WriteGround(CellData& cell) const;
    const char* GroundText() const;
};
