#pragma once

#include <string_view>
#include <vector>

#include "engine/graphics/Sprite.h"
#include "engine/scene/World.h"
#include "game/core/GenericConstant.h"
#include "game/park/business/UISlot.h"

namespace Business {

// The journal's page of stands: those in the park on top, below them what could come.
class BusinessStore : public Component {
 public:
    static inline WorldValue<Ref<BusinessStore>> Instance;

    Ref<UISlot> slotUITemplate;
    Ref<SceneObject> root;                // of the slots
    std::vector<Ref<Sprite>> typeIcons;   // called like the kinds of stands
    IntConstant buySourceTypeId, buySourceId;

    void UpdateStoreInfo();
    UISlot* GetSlotByName(std::string_view name) const;

    void Buy(BusinessItem& item);
    void ReBuild(BusinessItem& item);
    void Move(BusinessItem& item);
    void OpenBank();

    void WhenCreated() override { Instance = this; }
    void WhenEnabled() override;
    void OnLanguageSwitch();

 private:
    void InitSlots();
    void SetPictures(UISlot& slot, const BusinessItem& item) const;
    void UpgradeNow(const std::string& name);
    void CloseJournal();

    std::vector<Ref<UISlot>> _slotsList;  // one for each business, in their order
};

}   // namespace Business
