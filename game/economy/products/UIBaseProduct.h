#pragma once

#include <memory>
#include <string>

#include "engine/ui/UIText.h"
#include "game/economy/products/Product.h"

namespace Products {

// Shows one product. Its source says which template does.
class UIBaseProduct : public Component {
 public:
    std::string endPointId;   // of the counter that it flies to
    Ref<UIText> text;
    std::shared_ptr<BaseProduct> origin;

    virtual BaseProduct* Origin() const { return origin.get(); }
    virtual void SetOrigin(std::shared_ptr<BaseProduct> product) { origin = std::move(product); }
};

}   // namespace Products
