#pragma once

#include <functional>
#include <optional>
#include <string>

#include "game/core/MonoSingleton.h"

struct HttpReply;

enum class GameServerAuthType { Device = 0, Facebook = 1, Bearer = 2, Session = 3 };

// Whoever can sign a request.
class IGameServerCredentials {
 public:
    virtual ~IGameServerCredentials() = default;
    virtual bool IsAuthorized(GameServerAuthType type) const = 0;
    virtual std::optional<std::string> GetAuthorizationString(GameServerAuthType type) const = 0;
};

// Base of the records that are sent as JSON.
struct JSONUtilityData {
    virtual ~JSONUtilityData() = default;
    virtual std::string ToString() const;
};

enum class GameServerResponseStatus { ServerError = 0, GameError = 1, Ok = 2 };

struct GameServerResponseStatuses {
    static constexpr const char* STATUS_OK = "ok";
    static constexpr const char* STATUS_ERROR = "error";
    static constexpr const char* STATUS_WWW_ERROR = "WWWerror";
    static constexpr int INVALID_SIGNATURE_ERROR = 4;
    static constexpr int MISMATCH_ERROR_CODE = 100;   // the server's save is not the one that this one follows
};

// Base of all answers.
struct BaseServerResponce {
    std::string status;
    int code = 0;
    std::string gameErrorMessage;
    bool isFromServer = false;

    virtual ~BaseServerResponce() = default;
    // What the game says to itself without a server counts as no answer, whatever its word says.
    virtual GameServerResponseStatus Status() const;
    const std::string& RawStatus() const { return status; }
    void SetStatus(std::string word) { status = std::move(word); }
};

// A request: where to, with what, and who hears the answer.
template <class Body, class Reply>
struct GameServerPostRequest {
    std::string path;
    std::function<void(const Reply&)> callback = {};
    std::optional<Body> postData = {};   // a text, or a JSONUtilityData
};

// The way of all new requests to the game server (Server keeps a few older ones). This edition has none: the answer is an
// error, and the caller has it before Post returns. Where there is one, the answer comes in a later frame.
class GameServerAPI : public MonoSingleton<GameServerAPI> {
 public:
    static constexpr float MOST_SECONDS = 8;    // the player waits for some answers: a slower server counts as away

    bool hasServer = false;                     // at the address that the general settings name
    static bool HasServer();
    // Who answers in the place of a server that is not there. An empty answer is none.
    static inline WorldValue<std::function<std::string(const std::string& path, const std::string& body)>> Local;

    void Init() override { World::Current().scenes.KeepAcrossLoads(object); }

    // The body's text is made now, of what the record holds at this moment.
    template <class Body, class Reply>
    static void Post(const GameServerPostRequest<Body, Reply>& request, const IGameServerCredentials* credentials, GameServerAuthType type) {
        Send(request.path, request.postData ? TextOf(*request.postData) : "{}", credentials, type, [callback = request.callback](const HttpReply* answer) {
            Reply reply;
            Read(answer, reply);
            if (callback) callback(reply);
        });
    }

 private:
    static const std::string& TextOf(const std::string& body) { return body; }
    static std::string TextOf(const JSONUtilityData& body) { return body.ToString(); }
    static void Send(const std::string& path, std::string body, const IGameServerCredentials* credentials, GameServerAuthType type,
                     std::function<void(const HttpReply*)> answered);   // none: nobody was asked
    static void Read(const HttpReply* answer, BaseServerResponce& reply);
};
