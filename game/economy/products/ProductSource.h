#pragma once

#include <string>

#include "engine/assets/Asset.h"
#include "game/content/bundles/AssetBundleObject.h"

namespace Products {

class UIBaseProduct;

// A thing that the player can be given, in any number.
class ProductSource : public Asset {
 public:
    std::string m_Id;
    int m_ProductId = 0;             // these two for the back office
    std::string m_ProductName;
    AssetBundleGameObject m_Prefab;  // how it is shown

    const std::string& Id() const { return m_Id; }
    int ProductId() const { return m_ProductId; }
    const std::string& ProductName() const { return m_ProductName; }

    virtual ProductSource* ForNow() { return this; }   // or what the player gets until he can use it
    virtual bool CanBeDone() { return true; }
    virtual void DoAction(int count) = 0;
    virtual UIBaseProduct* GetUI();  // a template; none when there is none
};

}   // namespace Products
