#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Json.h"
#include "game/core/MonoSingleton.h"
#include "game/online/server/CheckResponce.h"

class GameServerAccount;

// The older client of the game server, whose requests really leave the device. Those who ask get an answer in a later
// frame. It also opens the game with the list of its bundles. New requests go through GameServerAPI::Post.
class Server : public MonoSingleton<Server> {
 public:
    using Answer = std::function<void(const std::string& text, const std::string& error)>;   // one of them is empty
    using Result = std::function<void(bool success, const std::string& text)>;
    using Headers = std::vector<std::pair<std::string, std::string>>;

    static constexpr float CHECK_UPDATE_TIME = 20;   // seconds

    void Init() override;
    void EnterGame();
    void ForceEnterGame();

    void GetSpecialOffers(Result callback);          // the game's own file has them; this only says that it may be read
    void GetEvents(Result callback, std::optional<int> match3Level = {}, std::optional<int> dailyLogins = {});
    void SaveMoney(const std::string& productId, float localizedPrice, const std::string& currencyCode, const std::string& inUsd);

    // Signed by the player's identity, or by an account of the game server. Without one it goes out unsigned.
    void RequestWithAuth(const std::string& route, const Json& body, Answer callback) { RequestWithAuth(route, body.Write(), std::move(callback)); }
    void RequestWithAuth(const std::string& route, const std::string& body, Answer callback);
    void RequestWithAuth(const std::string& route, const std::string& body, const GameServerAccount* account, bool useFacebook, Answer callback);
    void Post(const std::string& route, const std::string& body, Headers headers, Answer callback);

    // From the first answer on it asks again and again.
    void CheckServer();
    Event<Json> OnCheckServer;

    void EachFrame() override;

 private:
    Routine AnswerSpecialOffers(Result callback);
    void OnCheckAnswer(const std::string& text, const std::string& error);

    CheckResponce _checkRespone;
    bool _receiverIsStarted = false;
    float _receiverTimer = 0;
};
