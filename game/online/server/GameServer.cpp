#include "game/online/server/GameServer.h"

#include <algorithm>
#include <cctype>

#include "engine/base/Json.h"
#include "engine/base/TypeInfo.h"
#include "engine/platform/Device.h"
#include "engine/scene/World.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/content/texts/Language.h"
#include "game/core/AppUtils.h"
#include "game/core/GeneralSettings.h"
#include "game/online/friends/FacebookActions.h"
#include "game/online/server/ConstantsNetwork.h"
#include "game/save/StorageController.h"

static LocalStorage& Storage() { return GlobalStorageController::Instance().LocalStorage; }
static void Call(const std::function<void()>& callback) {
    if (callback) callback();
}

GameServer::GameServer() : _currentAccount(std::make_shared<GameServerAccount>(Storage().GetGameId(), Storage().GetGameToken(), "")) {}

GameServer& GameServer::Instance() { return World::Current().Part<GameServer>(); }

// --- login

void GameServer::Login(std::function<void()> callback, std::function<void()> onResponceCallback) {
    if (_currentAccount->LinkingState != AccountLinkingState::NotLinked) {
        DebugLog("{}", "Login1");
        return Call(callback);
    }
    DebugLog("{}", "Login2");
    _currentAccount->LinkingState = AccountLinkingState::Linking;
    auto answered = [this, callback = std::move(callback), onResponceCallback = std::move(onResponceCallback)](const LoginResponse& answer) {
        DebugLog("{}", "Login3");
        OnFirstLogin(answer, callback);
        Call(onResponceCallback);
        OnLogin(answer);
    };
    GameServerAPI::Post<std::string, LoginResponse>({ConstantsNetwork::LINK_LOGIN, std::move(answered), GetLoginData()}, nullptr,
                                                    GameServerAuthType::Session);
}

std::string GameServer::GetLoginData() {
    _accountData.UpdateServicesData();
    Json data = Json::Object();
    auto addKnown = [&data](const char* key, const std::optional<std::string>& value) {
        if (value && !value->empty()) data.Set(key, *value);
    };
    addKnown("facebook", _accountData.FBToken);
    addKnown("gplay", _accountData.GooglePlayId);
    addKnown("gamecenter", _accountData.GameCenterId);
    addKnown("token", _currentAccount->Token);

    std::string locale = FindType(typeid(LanguageCode))->EnumName(static_cast<int>(Language::CurrentLanguage()));
    std::transform(locale.begin(), locale.end(), locale.begin(), [](unsigned char letter) { return std::tolower(letter); });
    const std::string advertisingId = AppUtils::GetAdvertisingId().value_or("");
    GeneralSettings* settings = ResourceManager::GetGeneralSettings();
    data.Set("device", AppUtils::GetDeviceId());
    data.Set("platform", ConstantsNetwork::GetPlatformType());
    data.Set("version", AppUtils::GetMobileOSVersion());
    data.Set("name", AppUtils::GetDeviceModel());
    data.Set("daid", advertisingId);
    data.Set("locale", locale);
    data.Set("params", "AID=" + advertisingId);
    data.Set("referrer", AppUtils::GetInstallReferrer().value_or(""));
    data.Set("gv", World::Current().Part<Device>().appVersion);
    data.Set("time", World::Current().clock.utcMilliseconds());
    data.Set("resolution", AppUtils::GetScreenResolutionString());
    data.Set("build_version", settings ? settings->GetBuildNumber() : 0);
    addKnown("inviter", FacebookActions::GetFBInviterId());
    return data.Write();
}

void GameServer::ReadOrMakeSave() {
    if (!Storage().GetLocalSaves()) Storage().GetNewLocalSaves();
}

void GameServer::OnFirstLogin(const LoginResponse& answer, const std::function<void()>& callback) {
    const bool worked = answer.Status() == GameServerResponseStatus::Ok && answer.data;
    if (worked) {
        _isOnline = true;
        if (!answer.data->token.empty() && !answer.data->session.empty()) return TakeIdentity(*answer.data, callback);
    }
    ReadOrMakeSave();
    _currentAccount->LinkingState = AccountLinkingState::NotLinked;
    Call(callback);
}

void GameServer::TakeIdentity(const LoginResponse::LoginData& data, const std::function<void()>& callback) {
    ABTestGroupIds = data.ab;
    auto goOn = [callback](ResolveResult) { Call(callback); };
    auto known = std::make_shared<GameServerAccount>(data.id, data.token, data.session);

    const std::string& ownToken = _currentAccount->Token;
    if (!ownToken.empty() && ownToken != data.token) {   // somebody else's, or the player's from another phone
        _currentAccount->LinkingState = AccountLinkingState::NotLinked;
        _conflictAccount = known;
        return _conflictResolver.ResolveAccountConflictOnStart(*_currentAccount, *_conflictAccount, data.reason, goOn);
    }
    if (ownToken.empty()) {
        _currentAccount = known;
    } else {
        _currentAccount->Session = data.session;
        _currentAccount->LinkingState = AccountLinkingState::Linked;
        if (_currentAccount->SaveDate) return Call(callback);
    }
    Remember(*_currentAccount);
    _conflictResolver.ResolveSaveConflictOnStart(*_currentAccount, goOn);
}

void GameServer::Remember(const GameServerAccount& account) {
    Storage().SaveGameId(account.Id);
    Storage().SaveGameToken(account.Token);
}

// --- other identities

void GameServer::ChangeAccount(std::shared_ptr<GameServerAccount> newAccount) {
    _currentAccount = std::move(newAccount);
    Remember(*_currentAccount);
    _conflictAccount.reset();
}

void GameServer::LinkService(const std::shared_ptr<GameServerAccount>&, const std::string& reason) {
    _conflictAccount.reset();
    const auto value = reason == "facebook"     ? _accountData.FBToken
                       : reason == "gplay"      ? _accountData.GooglePlayId
                       : reason == "gamecenter" ? _accountData.GameCenterId
                                                : std::nullopt;
    if (!value || value->empty()) {
        _currentAccount->LinkingState = AccountLinkingState::NotLinked;
        return;
    }
    Json data = Json::Object();
    data.Set("service", reason);
    data.Set("token", *value);
    auto answered = [this](const BaseServerResponce& answer) {
        if (answer.Status() != GameServerResponseStatus::Ok) return;
        if (auto save = Storage().GetLocalSaves()) UploadSave(*save);
    };
    GameServerAPI::Post<std::string, BaseServerResponce>({ConstantsNetwork::LINK_SERVICE, answered, data.Write()}, _currentAccount.get(),
                                                         GameServerAuthType::Bearer);
}

// The server takes saves of those it knows, and it knows nobody before a login.
void GameServer::UploadSave(const SaveUserData&) { Login({}, {}); }
