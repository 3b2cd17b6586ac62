#pragma once

// After several lost tries of a level, a booster at a lower price. No level offers any yet.
struct UINoobHelpWindow {
    static void OfferWhenDue() {}
};
