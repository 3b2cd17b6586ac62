#pragma once

// Which neighbour of a cell: the four straight ones and the four across its corners. Rows count from the bottom up.
enum class Side { Null, Top, Bottom, Right, Left, TopRight, TopLeft, BottomRight, BottomLeft };

// Where a machine on the board faces.
enum class MoveDirection { Down, Up, Left, Right };
