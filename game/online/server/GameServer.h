#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "game/online/accounts/UserAccountData.h"
#include "game/online/server/GameServerAccount.h"
#include "game/online/server/SavesConflictResolver.h"

struct SaveUserData;

struct LoginResponse : BaseServerResponce {
    struct LoginData {
        std::string id, token, session;   // the identity that the server knows
        std::string reason;               // the service by which it does: "facebook", "gplay" or "gamecenter"
        std::vector<std::string> ab;
        bool isNewUser = false;
        bool gdpr = false;
    };
    std::optional<LoginData> data;
};

// The game's client of the game server, one for the whole run. The server never answers in this edition: each login leaves
// the player with the save of his device, and each save asks for a login again.
class GameServer {
 public:
    GameServer();
    static GameServer& Instance();   // made at the first question

    // Raised after each answer to a login.
    Event<const LoginResponse&> OnLogin;
    std::vector<std::string> ABTestGroupIds;   // that the server wants players to be in

    // `callback` runs when there is a save to play with, `onResponceCallback` after the server's answer. While a login is
    // under way, or after one that worked, only the first is called.
    void Login(std::function<void()> callback, std::function<void()> onResponceCallback);
    void LinkService(const std::shared_ptr<GameServerAccount>& conflictAccount, const std::string& reason);
    void ChangeAccount(std::shared_ptr<GameServerAccount> newAccount);
    void UploadSave(const SaveUserData& save);

    static std::string GetActualId() { return Instance()._currentAccount->Id; }   // the player's number; empty without one
    GameServerAccount& GetAccount() const { return *_currentAccount; }
    bool IsOnline() const { return _isOnline; }

    void OnFirstLogin(const LoginResponse& answer, const std::function<void()>& callback);

 private:
    std::string GetLoginData();
    void ReadOrMakeSave();
    void TakeIdentity(const LoginResponse::LoginData& data, const std::function<void()>& callback);
    void Remember(const GameServerAccount& account);

    UserAccountData _accountData;
    std::shared_ptr<GameServerAccount> _currentAccount, _conflictAccount;
    SavesConflictResolver _conflictResolver;
    bool _isOnline = false;
};
