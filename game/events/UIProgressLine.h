#pragma once

#include <vector>

#include "game/events/UIEventStateElement.h"
#include "game/ui/bars/UIProgress.h"
#include "game/ui/lists/UILineRendererLayout.h"

// Numbered steps along a line: those that are done, the current one and those ahead.
class UIProgressLine : public UIProgress {
 public:
    enum StepState { Ahead = 0, Current = 1, Done = 2 };

    Ref<UILineRendererLayout> layout;   // none: each step has a place of its own
    Ref<UIEventStateElement> elementTemplate;
    std::vector<Ref<UIEventStateElement>> elements;
    bool useGradient = false;        // the line has keyColor up to the current step, then turns into key2Color
    Color keyColor, key2Color;

    void SetData(int newMaxValue, int newNeedValue, int newOldValue, bool animation, bool isFull) override;
    virtual void InstantiateElements();
    virtual void SetElementsState();
    virtual void SetLineRendererGradient();
    static int State(int value, int needValue) { return value < needValue ? Done : value == needValue ? Current
                                                                                                      : Ahead; }

 protected:
    int maxValue = 0, needValue = 0, oldValue = 0;   // one more than there are steps, and the current one from 0
    bool needAnimation = false;
};
