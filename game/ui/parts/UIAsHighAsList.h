#pragma once

#include <vector>

#include "engine/ui/UIScrollView.h"

// Makes its object as high as what is in its list, from its foot upwards.
class UIAsHighAsList : public Component {
 public:
    std::vector<Ref<UIScrollView>> lists;   // of which one is seen at a time
    float lowest = 0, highest = 0;
    float lowestLying = 0, highestLying = 0;   // on a screen that lies on its side; without these it stays as it is there
    float withoutList = 0;                  // its height while none of them is seen
    float above = 0;                        // what hangs over its upper edge needs room, too

    void WhenEnabled() override { Fit(1); }
    void EachFrameLate() override;

 private:
    void Fit(float share);                  // of the way there
    float Wanted(bool lies) const;
};
