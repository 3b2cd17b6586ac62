/*
 * Checks that values written under a key outlive the world, the process, a damaged file and a full
 * disk. Changes go to a text file as lines of key and value, and a new Preferences on the same
 * path reads them back, the last value for a key winning. Several tests therefore write through
 * one object and judge the result through a second one, or through the bytes of the file.
 */
#include "engine/platform/Preferences.h"

#include <doctest/doctest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "engine/base/Log.h"
#include "engine/scene/World.h"

// This has to name the same file that the Preferences part of a world uses, because tests compare
// the two.
static std::string PathOf(World& world) { return Files::Join(world.Part<Folders>().persistent, "preferences"); }

TEST_CASE("preferences keep their values and types from one world to the next") {
    // The length is given because the zero byte would otherwise end the text after "a". Five
    // single bytes and the three of the euro sign make 8.
    const std::string odd("a\0\"\n\xff€", 8);
    {
        World world;
        auto& preferences = world.Part<Preferences>();
        CHECK(preferences.GetInt("payId", -1) == -1);
        CHECK(preferences.GetText("payName", "none") == "none");
        // The smallest int is written as a difference because 2147483648 does not fit an int
        // before the minus is applied.
        preferences.SetInt("payId", -2147483647 - 1);
        preferences.SetFloat("r_amount", 5);
        preferences.SetText("payName", odd);
        preferences.SetInt("gone", 1);
        preferences.Delete("gone");
        preferences.Delete("never there");
    }
    // The first round reads what was left without any call of Save, the second what Save left
    // behind.
    for (bool saved : {false, true}) {
        CAPTURE(saved);
        World world;
        auto& preferences = world.Part<Preferences>();
        CHECK(preferences.GetInt("payId") == -2147483647 - 1);
        CHECK(preferences.GetFloat("r_amount") == 5);
        CHECK(preferences.GetInt("r_amount", 7) == 7);   // a float is no whole number, even when it looks like one
        CHECK(preferences.GetText("payName") == odd);
        // The keys come sorted, not in the order of writing: r_amount was set before payName.
        CHECK(preferences.Keys() == std::vector<std::string>{"payId", "payName", "r_amount"});
        preferences.SetFloat("r_amount", 6);
        preferences.SetFloat("r_amount", 5);
        preferences.Save();
    }
}

TEST_CASE("a value is there after the program was killed without a word") {
    World world;
    const std::string path = PathOf(world);
    pid_t child = ::fork();
    if (child == 0) {
        Preferences preferences(path);
        // SIGKILL runs no destructor and flushes no buffer of the program, so each SetInt must
        // have handed its line to the system before it returns.
        for (int i = 0; i <= 1000; ++i) preferences.SetInt("payId", i);
        ::raise(SIGKILL);
    }
    int status = 0;
    ::waitpid(child, &status, 0);
    REQUIRE(WIFSIGNALED(status));
    CHECK(Preferences(path).GetInt("payId") == 1000);
    CHECK(Files::Read(path).bytes == "[\"payId\",1000]\n");   // the history does not grow from start to start
}

TEST_CASE("a damaged file costs the damaged lines only, and is kept") {
    World world;
    const std::string path = PathOf(world);
    // Only "a" and "c" are whole. The others have a stray byte, no key and value, a value of no
    // known type, or a missing end; the empty line holds nothing.
    const std::string damaged = "[\"a\",1]\n[\"b\"\x01,2]\n\n[true]\n[\"c\",3]\n[\"d\",{}]\n[\"e\",4";
    REQUIRE(Files::Write(path, damaged));
    Log::Print(false);
    Preferences preferences(path);
    Log::Print(true);
    CHECK(preferences.Keys() == std::vector<std::string>{"a", "c"});
    CHECK(Files::Read(path + ".damaged").bytes == damaged);
    // The new entry must not be glued to the cut-off line of the same key, or it would be lost
    // with it.
    preferences.SetInt("e", 5);
    CHECK(Preferences(path).Keys() == std::vector<std::string>{"a", "c", "e"});

    REQUIRE(Files::Write(path, "[\"a\",1]\n[\"b\",2]"));   // all but the end of the last line
    Preferences(path).SetInt("c", 3);
    CHECK(Preferences(path).Keys() == std::vector<std::string>{"a", "b", "c"});
}

TEST_CASE("what a full disk refused is written once there is room again") {
    World world;
    auto& preferences = world.Part<Preferences>();
    // Writing past the size limit raises SIGXFSZ, which ends the process by default. Ignored, it
    // lets the write fail like one on a full disk.
    auto old = ::signal(SIGXFSZ, SIG_IGN);
    rlimit usual{}, small{};
    ::getrlimit(RLIMIT_FSIZE, &usual);
    // The line of "first" takes 12 bytes with its line end, so 8 bytes of the next one still fit.
    // The hard limit stays as it was, so that the soft one can be raised again.
    small = {20, usual.rlim_max};
    preferences.SetInt("first", 1);
    ::setrlimit(RLIMIT_FSIZE, &small);
    Log::Print(false);
    preferences.SetText("second", "does not fit any more");
    Log::Print(true);
    ::setrlimit(RLIMIT_FSIZE, &usual);
    ::signal(SIGXFSZ, old);
    REQUIRE(Files::Read(PathOf(world)).bytes.size() == 20);   // half a line stands there
    preferences.SetInt("third", 3);
    CHECK(Preferences(PathOf(world)).Keys() == std::vector<std::string>{"first", "second", "third"});
}

TEST_CASE("several threads share the preferences") {
    World world;
    auto& preferences = world.Part<Preferences>();
    auto count = [&](const char* key) {
        for (int i = 0; i < 200; ++i) {
            // Reading and writing are two separate calls, so the count is exact only because each
            // thread has a key of its own.
            preferences.SetInt(key, preferences.GetInt(key) + 1);
            if (i % 50 == 0) preferences.Save();
        }
    };
    std::thread other(count, "theirs");
    count("ours");
    other.join();
    Preferences again(PathOf(world));
    CHECK(again.GetInt("ours") == 200);
    CHECK(again.GetInt("theirs") == 200);
}
