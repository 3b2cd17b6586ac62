#include "game/content/texts/LocalizedImage.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/ui/UIImage.h"
#include "game/content/texts/Language.h"

DESCRIBE(LanguageIcon) {
    type.Field("code", &LanguageIcon::code);
    type.Field("icon", &LanguageIcon::icon);
    type.Field("name", &LanguageIcon::name);
}
DESCRIBE(LanguageIconSettings) {
    type.Base<Asset>();
    type.Field("icons", &LanguageIconSettings::icons);
}
DESCRIBE(LocalizedImage) {
    type.Base<Component>();
    type.Field("changeWhenSwitch", &LocalizedImage::changeWhenSwitch);
    type.Field("image", &LocalizedImage::image);
    type.Field("icons", &LocalizedImage::icons);
}

Sprite* FindIcon(const std::vector<LanguageIcon>& icons, LanguageCode code) {
    for (const LanguageIcon& entry : icons)
        if (entry.code == code) return entry.icon;
    return nullptr;
}

std::string LanguageIconSettings::GetName(LanguageCode code) const {
    for (const LanguageIcon& entry : icons)
        if (entry.code == code && !entry.name.empty()) return entry.name;
    std::string name = NameOf(code);
    std::replace(name.begin(), name.end(), '_', ' ');
    return name;
}

void LocalizedImage::ShowIcon() {
    Sprite* icon = FindIcon(icons, Language::CurrentLanguage());
    if (!icon || !image) return;
    image->sprite = icon;
    image->SetNativeSize();
}
void LocalizedImage::OnLanguageSwitch() {
    if (changeWhenSwitch) ShowIcon();
}
