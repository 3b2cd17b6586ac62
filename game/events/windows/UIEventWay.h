#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UIImage.h"
#include "game/events/EventSteps.h"
#include "game/events/UIProgressLine.h"

// A step on the way of an event. The pictures that it has of its own, its event says.
class UIEventStep : public UIEventStateElement {
 public:
    Ref<UIImage> won;                  // when it is done ...
    std::vector<Ref<UIImage>> ahead;   // ... and before
    Ref<SceneObject> spark;            // seen for a moment when a win fills it
    Ref<SceneObject> smoke;            // over the newest one, while it can go out, and when it does

    void Take(const EventSteps::Step& step);
    Tween Swell();
};

// What the player fills, level by level. After a win the next step fills before his eyes, and Pim hops on: he stands where
// one plays next.
class UIEventWay : public UIProgressLine {
 public:
    Ref<EventSteps> steps;
    Ref<SceneObject> walker;
    Vec2 seat;                         // his, from the middle of a step
    int firstNumber = 1;
    std::string lostSound;
    std::string endSound;              // with the last step
    float secondsToSpark = 0;          // before a step is full
    float songSeconds = 0;             // for each step: after a win all ring again, from the first one on
    float secondsToOpen = 0;           // all done, they open one after the other, so long apart ...
    std::string openSound;

    void SetData(int newMaxValue, int newNeedValue, int newOldValue, bool animation, bool isFull) override;
    void InstantiateElements() override;
    void SetElementsState() override;
    bool IsFilling() const { return filling.IsRunning(); }

 private:
    UIEventStep& StepAt(int index) const { return static_cast<UIEventStep&>(*elements[static_cast<size_t>(index)]); }
    bool IsComplete() const { return needValue >= maxValue - 1; }
    Vec3 SeatAt(int index) const;
    Routine Go(int from);
    Routine Open();
    Routine Fill(int index);
    Routine TakeBack(int index);
    Routine Sing();

    RoutineHandle filling;
};
