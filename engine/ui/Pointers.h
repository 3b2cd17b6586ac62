#pragma once

#include <map>
#include <memory>

#include "engine/platform/Window.h"
#include "engine/ui/PointerEvent.h"

class World;

// Tells components of touches: World::Current().Part<Pointers>(). Input feeds it.
class Pointers {
 public:
    explicit Pointers(World& world) : world(world) {}

    float dragThreshold = 10;    // pixels; on large screens a finger trembles by more

    PointerEvent* Find(int id);  // none until that finger or the mouse was there
    void PassDragUp(PointerEvent& event);   // whoever is dragged leaves it to the next one above

    void BeginFrame();
    void Handle(const InputEvent& event);

 private:
    struct Pointer : PointerEvent {
        Ref<SceneObject> clicked, dragged, hovered;   // who will be told
    };
    bool IsDrag(const Pointer& pointer) const;
    void Press(Pointer& pointer);
    void Move(Pointer& pointer);
    void Release(Pointer& pointer, bool isClick);
    void Look(Pointer& pointer);
    void Hover(Pointer& pointer, SceneObject* now);

    World& world;
    std::map<int, std::unique_ptr<Pointer>> pointers;
};
