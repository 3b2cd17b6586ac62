/*
 * Tests HTTP requests from sending to the listener's call. Some go over real sockets to a small
 * local server that gives prepared answers, others are answered inside the client without a
 * network. In both, replies are handed over only while the world plays a frame, so the tests play
 * frames until a call is done. A reply with status 0 and an error text means that no usable answer
 * came.
 */
#include "engine/platform/Http.h"

#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <stdexcept>
#include <thread>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "tests/support/SmallServer.h"

namespace {

// The limit turns a request that hangs into a failed test instead of a run without end. Yielding
// lets other threads work between the very short frames.
void PlayUntilDone(World& world, const HttpCall& call) {
    auto limit = std::chrono::steady_clock::now() + std::chrono::minutes(10);
    while (!call.IsDone() && std::chrono::steady_clock::now() < limit) world.Frame(0.001f), std::this_thread::yield();
    REQUIRE(call.IsDone());
}

const char* const kOk = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\nConnection: close\r\n\r\nhi";

}   // namespace

TEST_CASE("a request carries exactly the given headers and body") {
    struct Row {
        HttpRequest request;
        std::string first, rest;
    };
    // The space and the two bytes of the Cyrillic letter are percent-encoded, while braces and
    // quotes go out as they are.
    for (auto& row : {Row{{"GET", "/a b?x={\"й\"}"}, "GET /a%20b?x={\"%D0%B9\"} HTTP/1.1", "\r\n\r\n"},
                      Row{{"POST", "/v2/log", {}, std::string("n\0ull", 5)},
                          "POST /v2/log HTTP/1.1",
                          "\r\nContent-Length: 5\r\n\r\n" + std::string("n\0ull", 5)},
                      Row{{"POST", "/v2/log", {{"content-type", "application/json"}, {"X-Empty", ""}}, ""},
                          "POST /v2/log HTTP/1.1",
                          "\r\ncontent-type: application/json\r\nX-Empty:\r\nContent-Length: 0\r\n\r\n"},
                      Row{{"PUT", "/log0.txt", {}, std::string(2'000'000, 'x')},
                          "PUT /log0.txt HTTP/1.1",
                          "\r\nContent-Length: 2000000\r\n\r\n" + std::string(2'000'000, 'x')}}) {
        CAPTURE(row.first);
        World world;
        HttpCall call;
        std::string where, asked;
        {
            SmallServer server({kOk});
            HttpRequest request = row.request;
            request.url = server.url + request.url;
            request.mostSeconds = 600;   // a busy machine may take its time
            call = world.Part<Http>().Send(request);
            PlayUntilDone(world, call);
            where = server.url.substr(7), asked = server.asked.at(0);
        }
        CHECK(call.Reply().status == 200);
        CHECK(call.Reply().body == "hi");
        // The whole request is compared, so any header that the client added by itself would fail
        // the test.
        bool same = asked == row.first + "\r\nHost: " + where + row.rest;
        // The flag and the cut keep a body of two million bytes out of the report.
        CHECK_MESSAGE(same, asked.substr(0, 300));
    }
}

TEST_CASE("an error status is an answer, a broken line is none") {
    World world;
    auto& http = world.Part<Http>();
    // Handed out in order: the first request gets the 404, the next two the broken answers.
    SmallServer server(
        {"HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\nConnection: close\r\n\r\ngone",
         "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf of it",
         "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"});
    HttpCall call = http.Send({"GET", server.url});
    PlayUntilDone(world, call);
    CHECK(call.Reply().status == 404);
    CHECK(call.Reply().body == "gone");
    CHECK(call.Reply().error.empty());
    // After the server's two broken answers come a port where nobody listens, a text that is no
    // address, and a local file asked for directly.
    for (const std::string& url : {server.url, server.url, std::string("http://127.0.0.1:1"), std::string("no address"),
                                   std::string("file:///etc/passwd")}) {
        CAPTURE(url);
        call = http.Send({"GET", url});
        PlayUntilDone(world, call);
        CHECK(call.Reply().status == 0);
        CHECK(call.Reply().body.empty());
        CHECK_FALSE(call.Reply().error.empty());
    }
    // Sent as it is, this value would turn into a second header named Y.
    call = http.Send({"GET", server.url, {{"X", "a\r\nY: b"}}});
    PlayUntilDone(world, call);
    CHECK(call.Reply().error == "A header holds a line break");
}

TEST_CASE("an answer without end, or one that never comes, is none") {
    World world;
    auto& http = world.Part<Http>();
    const std::string endless(3'000'000, 'x');
    // The first answer exceeds its limit of 2,000,000 bytes by its body, the second its 50,000 by
    // a header alone, so headers count too.
    SmallServer server({"HTTP/1.1 200 OK\r\n\r\n" + endless, "HTTP/1.1 200 OK\r\nX-Long: " + endless.substr(0, 90'000) + "\r\n\r\n", kOk});
    for (size_t most : {2'000'000, 50'000}) {
        HttpRequest request{"GET", server.url};
        request.mostBytes = most;
        HttpCall call = http.Send(request);
        PlayUntilDone(world, call);
        CHECK(call.Reply().status == 0);
        CHECK(call.Reply().body.empty());
        CHECK(call.Reply().error == "The answer is too long");
    }
    // After two answers broken off midway, the client must still manage an ordinary request.
    PlayUntilDone(world, http.Send({"GET", server.url}));

    int door = ::socket(AF_INET, SOCK_STREAM, 0);   // lets visitors in and says nothing
    // Port 0 lets the system choose a free one, which getsockname then tells.
    sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
    socklen_t size = sizeof(address);
    REQUIRE(::bind(door, reinterpret_cast<sockaddr*>(&address), size) == 0);
    // The system completes connections for a listening socket without any accept, so the client
    // connects and then waits in vain for an answer.
    REQUIRE(::listen(door, 8) == 0);
    ::getsockname(door, reinterpret_cast<sockaddr*>(&address), &size);
    HttpRequest request{"GET", "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port))};
    request.mostSeconds = 0.1f;
    HttpCall call = http.Send(request);
    PlayUntilDone(world, call);
    CHECK(call.Reply().status == 0);
    CHECK_FALSE(call.Reply().error.empty());
    ::close(door);
}

TEST_CASE("replies come between frames, and never to who has left") {
    World world;
    auto& http = world.Part<Http>();
    http.GoOffline();
    http.Answer("POST", "*/v2/*", {200, "{}"});
    // Also fits the pattern above, yet its echo of the body, "null", is what must be heard.
    http.Answer("POST", "*/v2/events.list*", [](const HttpRequest& request) { return HttpReply{200, request.body}; });
    // Gives no answer at all, so the call stays open, unlike one that fails.
    http.Answer("GET", "*/slow", [](const HttpRequest&) { return std::nullopt; });

    std::string heard;
    auto hear = [&](const HttpReply& reply) { heard += reply.body + reply.error + ";"; };
    http.Send({"POST", "http://park/v2/events.list", {}, "null"}, hear);
    // Sends from inside a reply and then throws. The new request must wait for the next frame, and
    // the error must not keep the listeners after it from their replies.
    http.Send({"POST", "http://park/v2/log"}, [&](const HttpReply& reply) {
        http.Send({"GET", "http://park/"}, hear);
        throw std::runtime_error("a listener's mistake");
    });
    http.Send({"POST", "http://park/v2/log"}, hear);
    HttpCall left = http.Send({"POST", "http://park/v2/log"}, hear);
    left.Cancel();
    // A cancelled call is done at once, without waiting for a frame, and its listener stays
    // silent.
    CHECK(left.IsDone());
    HttpCall slow = http.Send({"GET", "http://park/slow"}, hear);
    CHECK(heard.empty());
    Log::Print(false);
    world.Frame(0.1f);
    Log::Print(true);
    // The echo and the second log entry; the listener that threw added nothing, and the cancelled
    // one was not called.
    CHECK(heard == "null;{};");
    world.Frame(0.1f);
    // No prepared answer fits the address sent from within the listener, so offline it ends with
    // an error.
    CHECK(heard == "null;{};No connection;");
    CHECK_FALSE(slow.IsDone());
}

TEST_CASE("a request cancelled on the way ends quietly, and so does the world") {
    World world;
    SmallServer server({kOk, kOk});
    bool heard = false;
    auto hear = [&](const HttpReply&) { heard = true; };
    auto& http = world.Part<Http>();
    http.Send({"GET", server.url}, hear).Cancel();
    // Waiting for another request gives the cancelled one frames in which its reply could wrongly
    // arrive.
    PlayUntilDone(world, http.Send({"GET", server.url}));
    // Still under way when the case ends. The world is destroyed after heard and hear, so a
    // listener called then would write to a variable that is gone.
    http.Send({"GET", server.url}, hear);
    CHECK_FALSE(heard);
}

namespace {
struct Postman : Component {
    std::string brought;
    Routine Fetch() {
        // The routine stops here and goes on in a later frame with the reply as its value, so the
        // lines below need no listener.
        HttpReply reply = co_await World::Current().Part<Http>().Send({"GET", "http://park/"});
        brought = reply.body;
    }
};
}   // namespace
DESCRIBE(Postman) { type.Base<Component>(); }

TEST_CASE("a routine waits for its reply") {
    World world;
    world.Part<Http>().Answer("GET", "*", {200, "letter"});
    auto* postman = NewObject("Postman")->Add<Postman>();
    // Runs the routine only as far as its wait, so nothing is brought until a frame delivers the
    // reply.
    postman->Run(postman->Fetch());
    CHECK(postman->brought.empty());
    world.Frame(0.1f);
    CHECK(postman->brought == "letter");
}
