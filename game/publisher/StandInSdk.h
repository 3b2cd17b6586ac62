#pragma once

class World;
class NativeObject;

// Stands in for the publisher's SDK on a computer, as a phone would have it: it knows the pay points, asks before it "takes"
// any money, accepts codes, has a film a day to watch, and remembers what happened. It takes no money and advertises nothing,
// and says so. Its answers come on the main thread.
struct StandInSdk {
    bool isShopReady = false;   // to testers and stories only: nobody else gets for nothing what others pay for
    static void Define(World& world);
    static void DefineAdverts(NativeObject& sdk);
};
