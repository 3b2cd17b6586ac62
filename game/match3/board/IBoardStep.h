#pragma once

// Acts with the board's time, which plays a slow frame as the short ones that it stands for: what moves among the
// chips takes the same way on every device. FieldAssistant::StepWithBoard(this), once, when it is created.
class IBoardStep {
 public:
    virtual ~IBoardStep() = default;
    virtual void Step(float seconds) = 0;
};
