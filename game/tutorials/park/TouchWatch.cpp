#include "game/tutorials/park/TouchWatch.h"

#include "engine/scene/World.h"
#include "engine/ui/Input.h"
#include "engine/ui/UICanvases.h"

bool TouchWatch::IsScreenPressed() {
    World& world = World::Current();
    const Input& input = world.Part<Input>();
    return input.WasPressed() && world.Part<UICanvases>().IsOverUI(input.Position());
}
