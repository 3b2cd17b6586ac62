#pragma once

// The live events of the park. None are running yet.
class EventController {
 public:
    void Clear() {}
    void Restart() {}
    void UpdateEvents() {}
};
