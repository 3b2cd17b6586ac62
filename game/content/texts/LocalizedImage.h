#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/Component.h"
#include "game/content/texts/ILocalize.h"
#include "game/core/LanguageCode.h"

class UIImage;

struct LanguageIcon {
    LanguageCode code = LanguageCode::N;
    Ref<Sprite> icon;
    std::string name;   // of the language, as those who speak it say
};

// A flag and a name for each language.
class LanguageIconSettings : public Asset {
 public:
    std::vector<LanguageIcon> icons;
    std::string GetName(LanguageCode code) const;   // its code when it has none
};

Sprite* FindIcon(const std::vector<LanguageIcon>& icons, LanguageCode code);   // none when there is none

// Shows another picture in some languages.
class LocalizedImage : public Component, public ILocalize {
 public:
    bool changeWhenSwitch = false;   // else the first language's picture stays
    Ref<UIImage> image;
    std::vector<LanguageIcon> icons;

    void OnLanguageSwitch() override;
    void WhenStarted() override { ShowIcon(); }

 private:
    void ShowIcon();
};
