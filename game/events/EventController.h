#pragma once

#include <memory>
#include <vector>

class IMatch3TaskLogic;

// The live events of the park. None are running yet.
class EventController {
 public:
    void Clear() {}
    void Restart() {}
    void UpdateEvents() {}
    std::vector<std::shared_ptr<IMatch3TaskLogic>> GetMatch3TaskLogics() const { return {}; }
};
