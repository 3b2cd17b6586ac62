#pragma once

#include "game/core/Node.h"

namespace Quests {
struct Quest;
}

namespace Cutscene {

// Does one thing: places a character, lets somebody speak, opens a window.
//   Start        begins it. What is done at once calls Finish before it returns, all else later.
//   Update       each frame while it runs
//   ForceFinish  the player skips: the park is left as if it had been played, also when it had not begun
class ActionNode : public Node {
 public:
    enum class State { Waiting = 0, Running = 1, RunningDetached = 2, Completed = 3 };

    bool DoNotWaitForFinish = false;   // the nodes after it need not wait
    State CurrentState = State::Waiting;
    Ref<ActionStage> ParentStage;

    virtual void Start() { CurrentState = DoNotWaitForFinish ? State::RunningDetached : State::Running; }
    virtual void Finish() { CurrentState = State::Completed; }
    virtual void ForceFinish();
    virtual void Update() {}

    Quests::Quest* ParentQuest() const;
    bool isRunning() const { return CurrentState == State::Running || CurrentState == State::RunningDetached; }
    bool IsRunning() const { return CurrentState == State::Running; }
    bool IsCompleted() const { return CurrentState == State::Completed; }
};

}   // namespace Cutscene
