#include "game/economy/products/ProductSource.h"

#include "engine/base/Describe.h"
#include "game/core/Constants.h"
#include "game/economy/products/UIBaseProduct.h"

DESCRIBE(Products::ProductSource) {
    type.Base<Asset>();
    type.Fields<&Products::ProductSource::m_Id, &Products::ProductSource::m_ProductId,
                &Products::ProductSource::m_ProductName, &Products::ProductSource::m_Prefab>();
}

namespace Products {

UIBaseProduct* ProductSource::GetUI() {
    SceneObject* view = m_Prefab.GetSource();
    if (!view) view = ResourceManager::GetResource<SceneObject>(Constants::PATH_TO_UI_REWARD_PREFABS, m_Prefab.name);
    return view ? view->Get<UIBaseProduct>() : nullptr;
}

}   // namespace Products
