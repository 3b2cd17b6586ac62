#pragma once

#include <string>

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/ILocalize.h"
#include "game/park/pinned/CloudManager.h"

namespace Business {

class BusinessItem;

// Over a stand that has earned something. Where the counters would cover it, it hangs below.
class UIBusinessCloud : public UICloud, public ILocalize {
 public:
    Ref<UIText> info;
    Ref<UIImage> Icon;
    Ref<UIRect> tail;
    float counters = 0;                  // their height, from the upper edge

    void Init(BusinessItem& business, Vec3 offset);
    BusinessItem* Item() const;          // the list of businesses may be made anew at any time
    const std::string& BusinessName() const { return businessName; }
    void UpdateCloud() override;
    void UpdateState() override;
    void Action() override;
    void OnLanguageSwitch() override;

 private:
    void MakeRoom();
    void FlyToCounter(const BusinessItem& item) const;

    std::string businessName;
};

class UIBusinessCloudManager : public CloudManager<UIBusinessCloud> {
 public:
    void UpdateClouds() override;

 private:
    bool HasCloud(const BusinessItem& item) const;
};

}   // namespace Business
