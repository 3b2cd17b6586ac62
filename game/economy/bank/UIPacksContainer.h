#pragma once

#include "game/economy/bank/IAPProduct.h"
#include "game/economy/bank/UIProduct.h"
#include "game/ui/lists/UIContainer.h"

// A pack that is drawn as a whole: its picture is called like its product. Spare: no window has it yet.
class UIPack : public UIProductBase {
 public:
    std::vector<Ref<SceneObject>> icons;
    void OnOriginSet() override;
};

// Boosters that the offers bring into the bank. Without any it is not there.
class UIPacksContainer : public UIContainer<UIPack, IAPProduct*, std::string> {
 public:
    std::string GetKey(IAPProduct* const& product) const override { return product->Key; }
    void UpdateContainer() override;

 private:
    bool _initialized = false;
};
