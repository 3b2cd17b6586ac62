#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace Products {
class Product;
}

// What a present held. Once the player has it, it stays written in the event's window, with a tick.
class UIGivenThings : public Component {
 public:
    Ref<SceneObject> place;   // receives them, one beside the other

    void Show(const std::vector<std::shared_ptr<Products::Product>>& things);
    void Hide() { object->SetActive(false); }
};
