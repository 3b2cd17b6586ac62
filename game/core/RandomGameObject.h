#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

// Shows one of several objects, another one each time it appears.
class RandomGameObject : public Component {
 public:
    bool autoStart = true;
    std::vector<Ref<SceneObject>> objects;

    void WhenEnabled() override;
    virtual void SetRandom();
    virtual void HideAll();

 protected:
    SceneObject* Choose() const;   // none when there is nothing to choose from
};

// Makes a copy of one of several objects instead, and takes away the one from before.
class InstantiateRandomObject : public RandomGameObject {
 public:
    Vec3 localOffset;
    std::vector<Ref<SceneObject>> spawnedGameObjects;

    void WhenEnabled() override;
    void SetRandom() override;
    void HideAll() override;
};
