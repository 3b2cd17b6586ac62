/*
 * Carries out HTTP requests with libcurl on a thread of its own and brings the replies back to the
 * main thread. Send queues a job and wakes the thread, Run turns it into a Transfer, Finish puts
 * the reply into the job, and Deliver picks it up and calls back. The two threads meet in the
 * lists toSend and finished, under one lock, and in atomic flags. Once answers are scripted, Send
 * asks the script instead and puts the job straight into the list that Deliver reads.
 */
#include "engine/platform/Http.h"

#include <curl/curl.h>
#include <fmt/format.h>
#include <fnmatch.h>
#include <strings.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <mutex>
#include <thread>

#include "engine/base/Errors.h"
#include "engine/scene/World.h"

// The request is the network's while it is under way; all else belongs to the main thread.
struct HttpJob {
    HttpRequest request;
    HttpReply reply;
    std::function<void(const HttpReply&)> then;
    double due = 0;      // by the world's real time
    bool done = false;
    std::atomic<bool> cancelled = false;
};

// --- the real network: one thread that sleeps until there is something to do

class Http::Network {
 public:
    Network() : curl(curl_multi_init()), thread([this] { Run(); }) {}
    // The thread has to end first, since transfers is used without the lock. The transfers then
    // leave the multi handle before it is cleaned up; whatever was under way gets no reply.
    ~Network() {
        ending = true;
        WakeUp();
        thread.join();
        transfers.clear();
        curl_multi_cleanup(curl);
    }

    void Send(std::shared_ptr<HttpJob> job) {
        {
            std::lock_guard guard(lock);
            toSend.push_back(std::move(job));
        }
        WakeUp();
    }
    void TakeFinished(std::vector<std::shared_ptr<HttpJob>>& jobs) {
        std::lock_guard guard(lock);
        jobs.insert(jobs.end(), finished.begin(), finished.end());
        finished.clear();
    }

 private:
    // Curl keeps pointers to this object and to its error buffer, so it must stay at one address:
    // hence the unique_ptr in the list.
    struct Transfer {
        std::shared_ptr<HttpJob> job;
        CURLM* multi;
        CURL* easy = curl_easy_init();
        curl_slist* headers = nullptr;
        HttpReply reply;
        size_t received = 0;   // headers included
        char error[CURL_ERROR_SIZE] = "";

        Transfer(std::shared_ptr<HttpJob> job, CURLM* multi) : job(std::move(job)), multi(multi) {
            SetUp();
            curl_multi_add_handle(multi, easy);
        }
        ~Transfer() {
            curl_multi_remove_handle(multi, easy);
            curl_easy_cleanup(easy);
            curl_slist_free_all(headers);
        }
        void SetUp();
        void AddHeaders();
        // With a limit of 1,000,000, 999,000 received and 1,500 more give 1,000,500 and false. The
        // sum stays above the limit, by which Finish recognises this case.
        bool Receive(size_t count) { return (received += count) <= job->request.mostBytes; }
        static size_t TakeHeader(char* bytes, size_t, size_t count, void* transfer);
        static size_t TakeBytes(char* bytes, size_t, size_t count, void* transfer);
    };

    void WakeUp() { curl_multi_wakeup(curl); }
    void Run();
    void Finish(CURL* easy, CURLcode result);

    CURLM* const curl;
    std::vector<std::unique_ptr<Transfer>> transfers;
    std::mutex lock;
    std::vector<std::shared_ptr<HttpJob>> toSend, finished;
    std::atomic<bool> ending = false;
    // Declared last, so that all that Run uses exists before the thread starts.
    std::thread thread;
};

// Another count than the given one ends the transfer.
size_t Http::Network::Transfer::TakeHeader(char*, size_t, size_t count, void* transfer) {
    return static_cast<Transfer*>(transfer)->Receive(count) ? count : 0;
}
size_t Http::Network::Transfer::TakeBytes(char* bytes, size_t, size_t count, void* transfer) {
    auto& self = *static_cast<Transfer*>(transfer);
    if (!self.Receive(count)) return 0;
    self.reply.body.append(bytes, count);
    return count;
}

// Addresses are put together from plain texts; a space would end them early.
static std::string Escape(const std::string& url) {
    std::string escaped;
    for (char c : url) {
        // A space becomes %20, and é, two bytes in UTF-8, becomes %C3%A9. A % stays, so what is
        // already escaped is not escaped twice.
        if (c > ' ' && c <= '~') escaped += c;
        else escaped += fmt::format("%{:02X}", static_cast<unsigned char>(c));
    }
    return escaped;
}

void Http::Network::Transfer::SetUp() {
    const HttpRequest& request = job->request;
    auto set = [this](CURLoption option, auto value) { curl_easy_setopt(easy, option, value); };
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_ERRORBUFFER, error);
    set(CURLOPT_WRITEFUNCTION, TakeBytes);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_HEADERFUNCTION, TakeHeader);
    set(CURLOPT_HEADERDATA, this);
    set(CURLOPT_TIMEOUT_MS, std::max(1L, std::lround(request.mostSeconds * 1000)));   // 0 would be no limit
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L);   // a cancelled request does not wait for the name of its server
    set(CURLOPT_URL, Escape(request.url).c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 30L);
    // Curl does not copy the body; the job that the transfer holds keeps it alive. A PUT or DELETE
    // is set up as a POST, even with an empty body, and then gets its own method name.
    if (request.method != "GET") {
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
        set(CURLOPT_POSTFIELDS, request.body.data());
        if (request.method != "POST") set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
    }
    AddHeaders();
}

void Http::Network::Transfer::AddHeaders() {
    auto& given = job->request.headers;
    auto add = [this](const std::string& line) { headers = curl_slist_append(headers, line.c_str()); };
    // To curl, "Name:" means leaving that header out, so one with an empty value has to be written
    // "Name;" to be sent.
    for (auto& [name, value] : given) add(value.empty() ? name + ";" : name + ": " + value);
    for (const char* own : {"Accept", "Content-Type", "Expect"}) {
        bool isGiven = std::any_of(given.begin(), given.end(),
                                   [own](auto& header) { return !strcasecmp(header.first.c_str(), own); });
        if (!isGiven) add(std::string(own) + ":");   // takes the client's own one away
    }
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
}

void Http::Network::Run() {
    while (!ending) {
        std::vector<std::shared_ptr<HttpJob>> starting;
        {
            std::lock_guard guard(lock);
            starting.swap(toSend);
        }
        std::erase_if(transfers, [](auto& transfer) { return transfer->job->cancelled.load(); });
        for (auto& job : starting)
            if (!job->cancelled) transfers.push_back(std::make_unique<Transfer>(std::move(job), curl));

        int running = 0, waiting = 0;
        curl_multi_perform(curl, &running);
        // Finish gets copies of the handle and the result, since erasing the transfer makes the
        // message invalid.
        while (CURLMsg* message = curl_multi_info_read(curl, &waiting))
            if (message->msg == CURLMSG_DONE) Finish(message->easy_handle, message->data.result);
        // Sleeps until there is traffic, a timeout of curl's own or a wake-up. A wake-up that
        // comes before this call is not lost: it ends the next poll at once.
        curl_multi_poll(curl, nullptr, 0, 60'000, nullptr);
    }
}

// Runs on the network's thread. The job is moved out before the transfer is erased, and its reply
// is written under the lock, so the main thread finds it complete in finished.
void Http::Network::Finish(CURL* easy, CURLcode result) {
    auto ended =
        std::find_if(transfers.begin(), transfers.end(), [easy](auto& transfer) { return transfer->easy == easy; });
    Transfer& transfer = **ended;
    HttpReply reply = std::move(transfer.reply);
    if (result == CURLE_OK) {
        long status = 0;
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
        reply.status = static_cast<int>(status);
    } else {
        reply = {0, {}, transfer.error[0] ? transfer.error : curl_easy_strerror(result)};
        if (transfer.received > transfer.job->request.mostBytes) reply.error = "The answer is too long";
    }
    auto job = std::move(transfer.job);
    transfers.erase(ended);
    std::lock_guard guard(lock);
    job->reply = std::move(reply);
    finished.push_back(std::move(job));
}

// --- what the game sees

std::string HttpReply::Problem() const {
    const bool isRefused = status && (status < 200 || status > 299);
    return isRefused ? fmt::format("HTTP {}", status) : error;
}

bool HttpCall::IsDone() const { return !job || job->done; }
const HttpReply& HttpCall::Reply() const {
    static const HttpReply kNothing;
    // Cancel sets done while the network's thread may still write the reply, so that of a
    // cancelled job must not be read.
    return job && job->done && !job->cancelled ? job->reply : kNothing;
}
void HttpCall::Cancel() {
    if (!job || job->done) return;
    job->cancelled = job->done = true;
    job->then = nullptr;
}

Http::Http(World& world) {
    world.OnPass(Pass::Window, [this] { Deliver(); });
}
Http::~Http() = default;

static bool HasLineBreak(std::string_view text) {
    // The length is given because the zero byte would otherwise end the set; one inside a header
    // would cut its line short in c_str().
    return text.find_first_of(std::string_view("\r\n\0", 3)) != text.npos;
}

HttpCall Http::Send(HttpRequest request, std::function<void(const HttpReply&)> then) {
    auto job = std::make_shared<HttpJob>();
    job->request = std::move(request);
    job->then = std::move(then);
    auto& headers = job->request.headers;
    // A value from outside must not add headers of its own.
    bool broken = std::any_of(headers.begin(), headers.end(),
                              [](auto& h) { return HasLineBreak(h.first) || HasLineBreak(h.second); });
    if (broken || scripted) {
        auto reply = broken ? HttpReply{0, {}, "A header holds a line break"} : AnswerFor(job->request);
        // The script holds the answer back: the job is in no list and stays undone until it is
        // cancelled.
        if (!reply) return HttpCall(job);
        job->reply = *std::move(reply);
        // An answer with a delay of 90 seconds and a limit of 60 becomes a failure that arrives
        // after 60.
        if (job->reply.delay > job->request.mostSeconds) job->reply = {0, {}, "Nobody answered in time", job->request.mostSeconds};
        job->due = World::Current().clock.realTime + job->reply.delay;
        finished.push_back(job);
        return HttpCall(job);
    }
    if (!network) network = std::make_unique<Network>();
    network->Send(job);
    return HttpCall(job);
}

void Http::Deliver() {
    if (network) network->TakeFinished(finished);
    // The list is emptied first, because callbacks may call Send, which can append to it. Jobs
    // that are not yet due go back in; those from the network keep a due of 0.
    for (auto& job : std::exchange(finished, {})) {
        if (job->cancelled) continue;
        if (World::Current().clock.realTime < job->due) {
            finished.push_back(job);
            continue;
        }
        // Set before the callback, so that it can already read the reply through its HttpCall. An
        // exception from it is logged and does not hold up the remaining replies.
        job->done = true;
        if (!job->then) continue;
        try {
            std::exchange(job->then, nullptr)(job->reply);
        } catch (...) {
            LogError(std::current_exception(), "the reply of " + job->request.url);
        }
    }
}

// --- tests and stories

void Http::Answer(std::string method, std::string urlPattern, Answerer answer) {
    scripted = true;
    script.push_back({std::move(method), std::move(urlPattern), std::move(answer)});
}
void Http::Answer(std::string method, std::string urlPattern, HttpReply reply) {
    Answer(std::move(method), std::move(urlPattern), [reply](const HttpRequest&) { return reply; });
}
void Http::GoOffline() {
    scripted = true;
    script.clear();
}
std::optional<HttpReply> Http::AnswerFor(const HttpRequest& request) const {
    for (auto rule = script.rbegin(); rule != script.rend(); ++rule)
        if (rule->method == request.method && !fnmatch(rule->urlPattern.c_str(), request.url.c_str(), 0))
            return rule->answer(request);
    return HttpReply{0, {}, "No connection"};
}
