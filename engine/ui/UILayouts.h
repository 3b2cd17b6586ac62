#pragma once

#include <vector>

#include "engine/ui/UIRect.h"

class UILayoutPart;
class World;

// Brings what layouts arrange into place: World::Current().Part<UILayouts>(). It works before a frame is drawn, and only
// where something changed.
class UILayouts {
 public:
    explicit UILayouts(World& world) : world(world) {}

    void Mark(UIRect& rect);                       // its size, or what lies in it, may be another one
    static void RebuildNow(SceneObject* object);   // at once, for code that needs the places in the same call

    void EachFrame();

 private:
    friend class UILayoutPart;
    void Rebuild(UIRect& top);
    void Collect(UIRect& rect);

    World& world;
    std::vector<UILayoutPart*> parts;
    std::vector<Ref<UIRect>> marked;
    std::vector<UIRect*> arranged;                 // from the top down, while it works
    bool isWorking = false;
};
