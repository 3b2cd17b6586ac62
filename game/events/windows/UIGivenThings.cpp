#include "game/events/windows/UIGivenThings.h"

#include "engine/base/Describe.h"
#include "game/economy/products/UIBaseProduct.h"

DESCRIBE(UIGivenThings) {
    type.Base<Component>();
    type.Field<&UIGivenThings::place>();
}

void UIGivenThings::Show(const std::vector<std::shared_ptr<Products::Product>>& things) {
    object->SetActive(true);
    if (!place->Children().empty()) return;
    for (auto& thing : things) {
        Products::UIBaseProduct* original = thing->Source() ? thing->Source()->GetUI() : nullptr;
        if (!original) continue;
        auto* view = Clone(original, place.Get());
        view->object->SetActive(true);
        view->SetOrigin(thing);
    }
}
