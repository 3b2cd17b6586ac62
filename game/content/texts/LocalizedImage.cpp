#include "game/content/texts/LocalizedImage.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/ui/UIImage.h"
#include "game/content/texts/Language.h"

DESCRIBE(LanguageIcon) {
    type.Fields<&LanguageIcon::code, &LanguageIcon::icon, &LanguageIcon::name>();
}
DESCRIBE(LanguageIconSettings) {
    type.Base<Asset>();
    type.Field<&LanguageIconSettings::icons>();
}
DESCRIBE(LocalizedImage) {
    type.Base<Component>();
    type.Fields<&LocalizedImage::changeWhenSwitch, &LocalizedImage::image, &LocalizedImage::icons>();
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
