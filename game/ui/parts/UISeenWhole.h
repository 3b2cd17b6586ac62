#pragma once

#include "engine/ui/UIRect.h"

// Who sits on a window's edge is seen whole or not at all: on a low screen there may be no room above it. And he is seen
// once: not while he walks through an event that hangs on the same window, or speaks in a lesson.
class UISeenWhole : public Component {
 public:
    Ref<SceneObject> figure;
    Ref<SceneObject> guests;   // what events hang there; may be none
    bool speaks = false;       // in a lesson: whoever sits elsewhere is gone until it ends, also between two of its lines

    static bool IsSomewhere();   // on any window or lesson that is shown, and does not close
    void WhenEnabled() override;
    void EachFrameLate() override;

 private:
    void Look();
    bool IsWindowVisible() const;
    bool IsWhole() const;
    bool WalksElsewhere() const;
    bool SpeaksElsewhere() const;
};
