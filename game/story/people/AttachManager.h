#pragma once

#include <vector>

#include "engine/animation/Tween.h"
#include "engine/scene/SceneObject.h"

namespace CharacterSystem::Attach {

// Where things and others can ride on a character: a box on his arms, a chick on his hat.
class AttachManager : public Component {
 public:
    std::vector<Ref<SceneObject>> points;

    // Within so many seconds; with none at once.
    void Attach(int index, SceneObject* target, Vec3 localPosition, float speed, const Easing& ease);
    void Detach(SceneObject* target, Vec3 worldPosition, float speed, const Easing& ease);
    void TurnRound(float seconds);   // what was on his left is on his right, and looks the other way

 private:
    struct Rider {
        Ref<SceneObject> object;
        Tween way;                   // to his place
    };
    std::vector<Rider> riders;
};

// A single one, which takes a second for both.
class AttachPoint : public Component {
 public:
    int id = 0;
    Easing ease = Easing::Linear;
    void Attach(SceneObject* target);
    void Detach(SceneObject* target, Vec3 position);

 private:
    Ref<SceneObject> m_Target;
};

}   // namespace CharacterSystem::Attach
