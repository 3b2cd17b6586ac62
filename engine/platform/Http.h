#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Routine.h"

class World;

struct HttpRequest {
    std::string method = "GET";
    std::string url;
    std::vector<std::pair<std::string, std::string>> headers = {};   // these are sent and no others of the client's own
    std::string body = {};
    // A longer or later answer counts as none. Whoever fetches something large says so.
    size_t mostBytes = 1'000'000;
    float mostSeconds = 60;
};

struct HttpReply {
    int status = 0;      // 0: nobody answered, and `error` says why; any other is an answer, also 404
    std::string body = {};
    std::string error = {};
    float delay = 0;     // seconds that a scripted answer is on its way

    std::string Problem() const;   // why there is nothing to use: nobody answered, or with a refusal; else empty
};

struct HttpJob;

// A request under way. Routines wait for it: HttpReply reply = co_await http.Send(...). Letting go of it changes
// nothing.
class HttpCall : public Condition {
 public:
    HttpCall() = default;
    bool IsDone() const;               // changes between frames only; one that was never sent is done
    const HttpReply& Reply() const;    // empty until it is done
    void Cancel();                     // nobody is called back; it counts as done without an answer

    bool IsMet(const Clock&) override { return IsDone(); }
    bool await_ready() const { return IsDone(); }
    HttpReply await_resume() const { return Reply(); }

 private:
    friend class Http;
    explicit HttpCall(std::shared_ptr<HttpJob> job) : job(std::move(job)) {}
    std::shared_ptr<HttpJob> job;
};

// The world's way to the network: World::Current().Part<Http>(). Replies arrive at the start of a frame.
class Http {
 public:
    explicit Http(World& world);
    ~Http();

    HttpCall Send(HttpRequest request, std::function<void(const HttpReply&)> then = {});

    // Tests and stories stand in for the network. After the first of these calls nothing is really sent: the newest
    // answer whose method and address fit counts (a * stands for anything), and without one there is no connection.
    // An answer of nothing never comes.
    using Answerer = std::function<std::optional<HttpReply>(const HttpRequest&)>;
    void Answer(std::string method, std::string urlPattern, Answerer answer);
    void Answer(std::string method, std::string urlPattern, HttpReply reply);
    void GoOffline();                  // forgets all answers, too

 private:
    class Network;
    struct Scripted {
        std::string method, urlPattern;
        Answerer answer;
    };

    void Deliver();
    std::optional<HttpReply> AnswerFor(const HttpRequest& request) const;

    std::unique_ptr<Network> network;               // from the first real request on
    std::vector<std::shared_ptr<HttpJob>> finished;
    std::vector<Scripted> script;
    bool scripted = false;
};
