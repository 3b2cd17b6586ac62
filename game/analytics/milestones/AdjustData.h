#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/core/BaseData.h"

// The milestones that the player has passed, and the counters that lead to them.
struct AdjustData : BaseData {
    struct SAdjust {
        bool isRegistrated = false;
        int adsWatched = 0;
        int invitedFriendsCount = 0;
        int firstEntryTime = 0;
        int level = 0;
        bool isTutorialEnded = false;
        int sessionsCountOnInstallDay = 0;
        bool isBecomeDepositor = false;
        bool isActiveDepositor = false;
        int days = 0;
        int sessionsCount = 0;
        int secondary_level = 0;
        int purchases = 0;
        int logins = 0;
    };

    SAdjust adjustStats;
    std::vector<std::string> events;

    bool IsEventTracked(std::string_view name) const;
    void AddEvent(std::string name) { events.push_back(std::move(name)); }
    void RemoveEvent(std::string_view name);

    void Begin() override;
    void Update() override;
    void Apply() override;
};
