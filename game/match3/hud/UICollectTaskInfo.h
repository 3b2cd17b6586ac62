#pragma once

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"

// One goal of a level: its picture, and how many are still to come.
class UICollectTaskInfo : public Component {
 public:
    int Need = 0, Count = 0;
    Ref<UIImage> Icon, CompleteIcon;
    Ref<UIText> Counter;

    void SetData(int count);                      // a plain number
    virtual void SetData(int count, int need);    // what is left of it, or that nothing is
    void SetIcon(int id);
    Vec3 GetPos() const;                          // in the world, where collected pieces fly to
};
