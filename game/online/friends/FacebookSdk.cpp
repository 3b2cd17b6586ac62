/*
 * Passes calls on to the phone's class by method name. AskPhone gives an empty optional when
 * nobody takes the call, and the functions here turn that into nothing or into a cancelled result.
 * Where an outcome is expected later, a listener object goes along as the last argument and hands
 * it to the caller's function.
 */
#include "game/online/friends/FacebookSdk.h"

#include "engine/platform/Crypto.h"
#include "game/online/accounts/AskPhone.h"

// An answer of another type than text counts as none, so callers have a single case to handle.
static std::optional<std::string> AskForText(const char* method) {
    auto answer = AskPhone(FacebookSdk::CLASS, method);
    return answer && answer->Is<std::string>() ? std::optional(answer->As<std::string>()) : std::nullopt;
}

bool FacebookSdk::IsLoggedIn() { return AskPhoneFor<bool>(CLASS, "isLoggedIn"); }
FacebookSdk::AccessToken FacebookSdk::CurrentAccessToken() {
    return {AskPhoneFor<std::string>(CLASS, "getToken"), AskPhoneFor<std::string>(CLASS, "getUserId")};
}
std::optional<std::string> FacebookSdk::Friends() { return AskForText("getFriends"); }
std::optional<std::string> FacebookSdk::InvitableFriends() { return AskForText("getInvitableFriends"); }

// The answer comes to a listener, once.
static NativeObject Listener(const FacebookSdk::Then& then) {
    NativeObject listener("com.brambu.FriendsListener");
    // The function is copied into the listener, because the answer may come long after the call
    // has returned.
    listener.On("onResult", [then](bool isCancelled, std::string rawText) {
        if (then) then({isCancelled, std::move(rawText)});
    });
    return listener;
}
// Tells the caller of a call that nobody took; the default Result is a cancelled one. When the
// call was taken this stays silent and leaves the word to the listener, otherwise the caller could
// hear twice.
static void OrNothing(const std::optional<NativeValue>& asked, const FacebookSdk::Then& then) {
    if (!asked && then) then({});
}

void FacebookSdk::LogAppEvent(const std::string& name, const std::string& parameter, int value) { AskPhone(CLASS, "logAppEvent", name, parameter, value); }

void FacebookSdk::AppRequest(const std::string& message, const std::vector<std::string>& to, int mostRecipients, Then then) {
    std::string recipients;
    // The ids travel as one text with commas between them: 5 and 7 become "5,7".
    for (const std::string& id : to) recipients += (recipients.empty() ? "" : ",") + id;
    OrNothing(AskPhone(CLASS, "appRequest", message, recipients, mostRecipients, Listener(then)), then);
}
void FacebookSdk::ShareLink(const std::string& address, Then then) { OrNothing(AskPhone(CLASS, "shareLink", address, Listener(then)), then); }
void FacebookSdk::LogInWithPublishPermissions(const std::string& permission) { AskPhone(CLASS, "logInWithPublishPermissions", permission); }
void FacebookSdk::PostPhoto(const std::string& fileName, const std::string& png, const std::string& message, Then then) {
    // The picture is raw bytes, which Base64 makes fit to travel as text.
    OrNothing(AskPhone(CLASS, "graph", "me/photos", "POST", fileName, Crypto::ToBase64(png), message, Listener(then)), then);
}
