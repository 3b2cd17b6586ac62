#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/Match3Type.h"

struct SharingItem {
    std::string id, title, subject, body, imagePath;
};

class SharingSettings : public Asset {
 public:
    std::string fueName = "sharing_fue";   // the tutorial about it; none when empty
    std::vector<SharingItem> items;
};

// One moment that can be shown to friends, as a page behind a link.
struct OpenGraphSharingInfoItem {
    std::string id;
    std::string ogTitle;                   // a text of the sheet "Facebook"
    std::string ogAppId, ogType = "website", ogSiteName = "Brambu Park";
    std::string ogUrl;                     // the way on the server, with places for keys: {0}, {1} ...
    std::string ogImagePath, ogDescription;
    std::string analyticsSourceId;         // with the same places
};

struct OpenGraphMatch3SharingIconItem {
    ::Match3Type match3Type = ::Match3Type::Default;
    std::string match3Key, match3IconPath; // of a sprite in "commonresources"
};

class OpenGraphSharingSettings : public Asset {
 public:
    std::string hashTag, templateName = "template.html", serverLink;
    std::vector<OpenGraphSharingInfoItem> items;
    std::vector<OpenGraphMatch3SharingIconItem> match3Icons;

    const OpenGraphSharingInfoItem* GetItem(const std::string& id) const;
    const OpenGraphMatch3SharingIconItem* GetMatch3Icon(::Match3Type type, const std::string& key) const;
    // Empty for an unknown moment. The place after the last key is the player's language.
    std::string GetCustomLink(const std::string& id, const std::vector<std::string>& keys);
    std::string GetAnalyticsSourceId(const std::string& id, const std::vector<std::string>& keys) const;
    const std::string& ServerLink();       // the game server's address
};
