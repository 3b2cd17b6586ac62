#pragma once

// What the player gets to go on with a level: after a loss, or from a cap on the board.
struct ExtraMoves {
    int Count = 0;
};
struct ExtraTime {
    int Count = 0;   // seconds
};
struct ReturnLizards {
    int Count = 0;   // cells that every lizard goes back down
};
struct ExtraBundle {
    int MovesCount = 0;
    float TimeAdd = 0;   // seconds, in a level on time
    int BombsCount = 0, DynamiteCount = 0, WarheadsCount = 0, LightningCount = 0;   // placed on the board
    int HammerCount = 0;                                                            // for the player's stock
};
