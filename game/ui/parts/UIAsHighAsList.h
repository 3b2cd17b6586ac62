#pragma once

#include <vector>

#include "engine/ui/UIScrollView.h"

// Makes its object as high as what is in its list, from its foot upwards. With none of its lists to be seen, or on a
// screen that lies on its side, it is as high as its template says.
class UIAsHighAsList : public Component {
 public:
    std::vector<Ref<UIScrollView>> lists;   // of which one is seen at a time
    float lowest = 0, highest = 0;
    float above = 0;                        // what hangs over its upper edge needs room, too

    void WhenCreated() override;
    void WhenEnabled() override { Fit(1); }
    void EachFrameLate() override;

 private:
    void Fit(float share);                  // of the way there
    float Wanted() const;

    float plain = 0;
};
