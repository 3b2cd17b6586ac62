#pragma once

class World;

// Stands in for the publisher's SDK on a computer: it knows the pay points, asks in a window of its own whether to "pay",
// takes no money, and remembers the answer as the publisher would.
struct StandInSdk {
    static void Define(World& world);
};
