#pragma once

#include <memory>

class CollectingTask;
class SceneObject;
class TargetHiddenTask;

// The fruit that a machine on the board asks for. It flies there, as long as no goal of the level wants it first.
class Charge {
 public:
    // None in a level without goals: nobody hands out fruit there.
    CollectingTask* Ask(int colour, int count, SceneObject& machine);
    void End();   // it has enough, or is gone

 private:
    std::shared_ptr<TargetHiddenTask> task;
};
