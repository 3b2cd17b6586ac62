#pragma once

#include "engine/ui/UIRect.h"

// Who sits on a window's edge is seen whole or not at all: on a low screen there may be no room above it. And he is seen
// once: not while he walks through an event that hangs on the same window, or speaks in a lesson.
class UISeenWhole : public Component {
 public:
    Ref<SceneObject> figure;
    Ref<SceneObject> guests;   // what events hang there; may be none
    bool speaks = false;       // in a lesson: whoever sits elsewhere is gone until it ends

    static bool IsSomewhere();   // on any window or lesson that is shown
    void WhenEnabled() override;
    void EachFrameLate() override { Look(); }

 private:
    void Look();
    bool IsWhole() const;
    bool WalksElsewhere() const;
    bool SpeaksElsewhere() const;
};
