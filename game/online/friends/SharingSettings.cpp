#include "game/online/friends/SharingSettings.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"
#include "game/online/server/ConstantsNetwork.h"

DESCRIBE(SharingItem) {
    type.Field("id", &SharingItem::id);
    type.Field("title", &SharingItem::title);
    type.Field("subject", &SharingItem::subject);
    type.Field("body", &SharingItem::body);
    type.Field("imagePath", &SharingItem::imagePath);
}
DESCRIBE(SharingSettings) {
    type.Base<Asset>();
    type.Field("fueName", &SharingSettings::fueName);
    type.Field("items", &SharingSettings::items);
}
DESCRIBE(OpenGraphSharingInfoItem) {
    type.Field("id", &OpenGraphSharingInfoItem::id);
    type.Field("ogTitle", &OpenGraphSharingInfoItem::ogTitle);
    type.Field("ogAppId", &OpenGraphSharingInfoItem::ogAppId);
    type.Field("ogType", &OpenGraphSharingInfoItem::ogType);
    type.Field("ogSiteName", &OpenGraphSharingInfoItem::ogSiteName);
    type.Field("ogUrl", &OpenGraphSharingInfoItem::ogUrl);
    type.Field("ogImagePath", &OpenGraphSharingInfoItem::ogImagePath);
    type.Field("ogDescription", &OpenGraphSharingInfoItem::ogDescription);
    type.Field("analyticsSourceId", &OpenGraphSharingInfoItem::analyticsSourceId);
}
DESCRIBE(OpenGraphMatch3SharingIconItem) {
    type.Field("match3Type", &OpenGraphMatch3SharingIconItem::match3Type);
    type.Field("match3Key", &OpenGraphMatch3SharingIconItem::match3Key);
    type.Field("match3IconPath", &OpenGraphMatch3SharingIconItem::match3IconPath);
}
DESCRIBE(OpenGraphSharingSettings) {
    type.Base<Asset>();
    type.Field("hashTag", &OpenGraphSharingSettings::hashTag);
    type.Field("templateName", &OpenGraphSharingSettings::templateName);
    type.Field("serverLink", &OpenGraphSharingSettings::serverLink);
    type.Field("items", &OpenGraphSharingSettings::items);
    type.Field("match3Icons", &OpenGraphSharingSettings::match3Icons);
}

const OpenGraphSharingInfoItem* OpenGraphSharingSettings::GetItem(const std::string& id) const {
    auto found = std::find_if(items.begin(), items.end(), [&](auto& item) { return item.id == id; });
    return found == items.end() ? nullptr : &*found;
}
const OpenGraphMatch3SharingIconItem* OpenGraphSharingSettings::GetMatch3Icon(::Match3Type type, const std::string& key) const {
    auto found = std::find_if(match3Icons.begin(), match3Icons.end(), [&](auto& icon) { return icon.match3Type == type && icon.match3Key == key; });
    return found == match3Icons.end() ? nullptr : &*found;
}

static std::string FillPlaces(std::string text, const std::vector<std::string>& keys) {
    for (size_t i = 0; i < keys.size(); ++i) {
        const std::string place = "{" + std::to_string(i) + "}";
        for (size_t at = 0; (at = text.find(place, at)) != std::string::npos; at += keys[i].size()) text.replace(at, place.size(), keys[i]);
    }
    return text;
}

const std::string& OpenGraphSharingSettings::ServerLink() { return serverLink = ConstantsNetwork::GetBaseURL(); }

std::string OpenGraphSharingSettings::GetCustomLink(const std::string& id, const std::vector<std::string>& keys) {
    const OpenGraphSharingInfoItem* item = GetItem(id);
    if (!item) return {};
    std::vector<std::string> all = keys;
    all.push_back(FindType(typeid(LanguageCode))->EnumName(static_cast<int>(Language::CurrentLanguage())));
    return ServerLink() + FillPlaces(item->ogUrl, all);
}
std::string OpenGraphSharingSettings::GetAnalyticsSourceId(const std::string& id, const std::vector<std::string>& keys) const {
    const OpenGraphSharingInfoItem* item = GetItem(id);
    return item ? FillPlaces(item->analyticsSourceId, keys) : std::string();
}
