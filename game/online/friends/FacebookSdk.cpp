#include "game/online/friends/FacebookSdk.h"

#include "engine/platform/Crypto.h"
#include "engine/platform/NativeBridge.h"
#include "engine/scene/World.h"

template <class... Args>
static std::optional<NativeValue> AskPhone(const char* method, Args&&... arguments) {
    try {
        return World::Current().Part<NativeBridge>().Class(FacebookSdk::CLASS).Call(method, std::forward<Args>(arguments)...);
    } catch (const NativeError&) {
        return std::nullopt;   // it is not on this phone
    }
}
static std::optional<std::string> AskForText(const char* method) {
    auto answer = AskPhone(method);
    return answer && answer->Is<std::string>() ? std::optional(answer->As<std::string>()) : std::nullopt;
}

bool FacebookSdk::IsLoggedIn() {
    auto answer = AskPhone("isLoggedIn");
    return answer && answer->Is<bool>() && answer->As<bool>();
}
FacebookSdk::AccessToken FacebookSdk::CurrentAccessToken() { return {AskForText("getToken").value_or(""), AskForText("getUserId").value_or("")}; }
std::optional<std::string> FacebookSdk::Friends() { return AskForText("getFriends"); }
std::optional<std::string> FacebookSdk::InvitableFriends() { return AskForText("getInvitableFriends"); }

// The answer comes to a listener, once.
static NativeObject Listener(const FacebookSdk::Then& then) {
    NativeObject listener("com.brambu.FriendsListener");
    listener.On("onResult", [then](bool isCancelled, std::string rawText) {
        if (then) then({isCancelled, std::move(rawText)});
    });
    return listener;
}
static void OrNothing(const std::optional<NativeValue>& asked, const FacebookSdk::Then& then) {
    if (!asked && then) then({});
}

void FacebookSdk::LogAppEvent(const std::string& name, const std::string& parameter, int value) { AskPhone("logAppEvent", name, parameter, value); }

void FacebookSdk::AppRequest(const std::string& message, const std::vector<std::string>& to, int mostRecipients, Then then) {
    std::string recipients;
    for (const std::string& id : to) recipients += (recipients.empty() ? "" : ",") + id;
    OrNothing(AskPhone("appRequest", message, recipients, mostRecipients, Listener(then)), then);
}
void FacebookSdk::ShareLink(const std::string& address, Then then) { OrNothing(AskPhone("shareLink", address, Listener(then)), then); }
void FacebookSdk::LogInWithPublishPermissions(const std::string& permission) { AskPhone("logInWithPublishPermissions", permission); }
void FacebookSdk::PostPhoto(const std::string& fileName, const std::string& png, const std::string& message, Then then) {
    OrNothing(AskPhone("graph", "me/photos", "POST", fileName, Crypto::ToBase64(png), message, Listener(then)), then);
}
