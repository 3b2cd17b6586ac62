#pragma once

#include <vector>

#include "game/ui/bars/UIProgress.h"
#include "game/ui/lists/UIHorizontalGridLayout.h"

// A marker on its way from checkpoint to checkpoint, which need not lie evenly. Spare: no bar is of this kind yet.
class UIProgressBarWithCustomIntervals : public UIProgress {
 public:
    Ref<SceneObject> target;
    std::vector<int> values;                    // of the checkpoints, from the smallest
    std::vector<Ref<SceneObject>> checkPoints;  // where they stand
    UIHorizontalGridLayout::Axis axis = UIHorizontalGridLayout::Axis::Vertical;

    void Init(std::vector<int> checkPointValues);
    void SetData(int value);
    void SetData(int, int, int, bool, bool) override {}
    Vec3 TargetPosition() const { return target->Position(); }   // spare

 private:
    void PlaceBetween(Vec3 from, Vec3 to, float part);

    Vec3 startTargetPosition;
};
