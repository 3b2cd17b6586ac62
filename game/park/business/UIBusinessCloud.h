#pragma once

#include <string>

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/ILocalize.h"
#include "game/park/pinned/CloudManager.h"

namespace Business {

class BusinessItem;

// Over a stand that has earned something.
class UIBusinessCloud : public UICloud, public ILocalize {
 public:
    Ref<UIText> info;
    Ref<UIImage> Icon;

    void Init(BusinessItem& business, Vec3 offset);
    BusinessItem* Item() const;          // the list of businesses may be made anew at any time
    const std::string& BusinessName() const { return businessName; }
    void UpdateCloud() override;
    void Action() override;
    void OnLanguageSwitch() override;

 private:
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
