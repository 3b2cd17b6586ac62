#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

// What the game asks of Facebook: everything goes through here. On a computer, and in this edition, nobody is signed in
// there, and what is asked comes to nothing at once; tests and stories answer as the phone's class CLASS would.
struct FacebookSdk {
    static constexpr const char* CLASS = "com.brambu.Friends";

    struct AccessToken {
        std::string TokenString, UserId;
    };
    struct Result {
        bool isCancelled = true;   // also when nobody answers
        std::string rawText;
    };
    using Then = std::function<void(const Result&)>;

    static bool IsLoggedIn();
    static AccessToken CurrentAccessToken();
    // People as JSON: [{"id": "5", "name": "Anna", "picture": "https://..."}]; nothing when nobody answers.
    static std::optional<std::string> Friends();
    static std::optional<std::string> InvitableFriends();

    static void LogAppEvent(const std::string& name, const std::string& parameter, int value);   // for its statistics
    static void AppRequest(const std::string& message, const std::vector<std::string>& to, int mostRecipients, Then then);   // 0: any number
    static void ShareLink(const std::string& address, Then then);
    static void LogInWithPublishPermissions(const std::string& permission);
    static void PostPhoto(const std::string& fileName, const std::string& png, const std::string& message, Then then);
};
