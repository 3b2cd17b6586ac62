#pragma once

#include <string>

// The ways of the game server, each behind the base address and "v2/".
struct ConstantsNetwork {
    static constexpr const char* NEW_API_REQUEST = "v2/";
    static constexpr const char* LINK_LOGIN = "link.login";
    static constexpr const char* LINK_SERVICE = "link.service";
    static constexpr const char* GET_SAVES = "state.load";
    static constexpr const char* UPLOAD_SAVES = "state.save";
    static constexpr const char* CHECK = "state.check";
    static constexpr const char* TRACK_EVENT = "track";
    static constexpr const char* TOURNAMENTS_GET_TOURNAMENTS = "tournament.list";
    static constexpr const char* TOURNAMENT_SCORE = "tournament.score";
    static constexpr const char* TOURNAMENT_SCORE_BY_ID = "tournament.score_by_id";
    static constexpr const char* TOURNAMENT_FINISH = "tournament.finish";
    static constexpr const char* TOURNAMENT_LEADER_BOARD = "tournament.lb";
    static constexpr const char* EVENTS = "events.list.authorize";
    static constexpr const char* GIFTS_INCOMING = "gifts.list";
    static constexpr const char* GIFTS_SEND = "gifts.send";
    static constexpr const char* GIFTS_ACCEPT = "gifts.accept";

    static constexpr int AUTO_CHECKER_DEFAULT_INTERVAL = 20;   // seconds between questions to the server
    static constexpr int MAX_SERVER_TIME_SPAN = 40;            // seconds by which a clock may be wrong

    // The first word of an Authorization.
    static constexpr const char* FACEBOOK_AUTH = "Facebook";
    static constexpr const char* BEARER_AUTH = "Bearer";
    static constexpr const char* SESSION_AUTH = "Session";

    static std::string GetBaseURL();   // of the environment that the game is built for
    static const char* GetBundleType() { return "android"; }   // spare
    static const char* GetPlatformType() { return "android"; }
};
