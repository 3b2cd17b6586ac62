#pragma once

// For lessons that end as soon as the player presses something.
struct TouchWatch {
    static bool IsScreenPressed();   // a button, a panel: anything but the park
};
