#pragma once

#include <string>

#include "engine/scene/World.h"
#include "game/match3/board/BusyCounter.h"

class FUEAction;
class FUEMechanic;
class UIMatch3FUEWindow;
namespace Match3Engine::FUE {
class UIFUEMaskController;
}

namespace Match3Engine {

// Gives the lesson of a level, step by step. Meanwhile the board takes only what the step is about. However the lesson
// ends, the board is the player's again. Lessons of the park belong to the FUEController without a namespace.
class FUEController : public Component {
 public:
    static inline WorldValue<Ref<FUEController>> fueInProgress;
    static UIMatch3FUEWindow* Window();              // of the lesson that runs; none on a board without windows
    static FUE::UIFUEMaskController* Mask();

    std::string currentFUE;
    Ref<UIMatch3FUEWindow> popup;
    Ref<FUE::UIFUEMaskController> mask;
    Ref<FUEAction> step;                             // that is taught now

    virtual void StartTutor(const std::string& key, FUEMechanic& mechanic, bool shouldRepeat);
    virtual void SaveTutor();
    bool IsTeaching() const { return lesson.IsRunning(); }
    void EndStep() { isStepOver = true; }            // the player has seen enough

    void HoldBoard();                                // nothing falls or matches while the player reads
    void ReleaseBoard() { held.Release(); }
    void GiveBoardBack();

    void WhenDestroyed() override { GiveBoardBack(); }

 private:
    Routine TutorRoutine(Ref<FUEMechanic> mechanic);
    enum class Answer { Done, Refused };
    Routine Teach(Ref<FUEAction> action, int number, Answer& answer);
    static Routine PlayToItsEnd(Ref<FUEAction> action);
    void FollowScreen();
    Routine ShowStepAgain();

    RoutineHandle lesson, turning;
    BusyHold held;
    bool isStepOver = false;
};

}   // namespace Match3Engine
