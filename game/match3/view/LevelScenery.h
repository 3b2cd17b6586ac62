#pragma once

#include <string>
#include <vector>

#include "engine/graphics/Material.h"
#include "game/core/MonoSingleton.h"

class LevelPlace;
class SceneryPart;
class Slot;
class Sprite;

// What is seen around the board. Every level is played at a place, which has a bundle of its own; it comes in while the
// loading screen still hides the level, and goes with the level.
class LevelScenery : public MonoSingleton<LevelScenery> {
 public:
    Ref<Material> frame;      // of all the wood around boards
    Ref<SceneObject> seat;    // where the place's animal sits

    static void Prepare();    // who knows that a level comes next has its place read by then

    void WhenCreated() override;
    void EachFrameLate() override;
    void WhenDestroyed() override;

 private:
    struct Part {
        Ref<SceneryPart> part;
        Vec3 offset;   // from the side that it keeps to
    };

    void FindPlace();
    Routine BringIn(std::string name);
    void Show(const LevelPlace& place);
    void Leave();
    void PaintFrame(const LevelPlace& place);
    void Arrange();
    void ArrangeParts();
    void PutOrnament(Ref<SceneObject>& ornament, Sprite* sprite, bool isLeft);
    Vec2 FreeSky() const;

    std::string bundle;
    RoutineHandle way;
    Ref<LevelPlace> shown;
    Ref<SceneObject> animal, leftOrnament, rightOrnament;
    Vec3 animalScale;
    std::vector<Part> parts;
    float sunk = 0;           // 1 while the board is out of sight
};
