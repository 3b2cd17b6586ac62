/*
 * Checks reading, writing, listing and appending on the real file system. Most cases work in the
 * persistent folder and compare its listing or a file's bytes whole, so leftovers from elsewhere
 * would show.
 */
#include "engine/platform/Files.h"

#include <doctest/doctest.h>
#include <sys/stat.h>

#include "engine/base/Log.h"

using State = Files::ReadResult::State;

TEST_CASE("a file is whole, missing or unreadable") {
    const std::string folder = Folders().persistent;
    const std::string path = Files::Join(folder, "deep/er/save.bin");
    CHECK(Files::Read(path).state == State::Missing);
    REQUIRE(Files::MakeFolder(Files::Join(folder, "deep/er")));

    // The length is given because the text starts with a zero byte and would otherwise end there.
    const std::string bytes("\0\r\n\xff", 4);
    REQUIRE(Files::Write(path, bytes + bytes));
    REQUIRE(Files::Write(path, bytes));   // a shorter one replaces it whole
    CHECK(Files::Read(path).bytes == bytes);
    CHECK(Files::List(Files::Join(folder, "deep/er")) == std::vector<std::string>{"save.bin"});

    Log::Print(false);
    // A folder exists but has no bytes to read, which must differ from a missing file.
    CHECK(Files::Read(folder).state == State::Unreadable);
    Log::Print(true);
    // Its reported size is 0, so a reader that trusted the size would return nothing.
    CHECK(Files::Read("/proc/self/status").bytes.find("Name:") == 0);   // a file without a size of its own
}

TEST_CASE("a write that fails leaves the old file as it was") {
    const std::string path = Files::Join(Folders().persistent, "data.json");
    REQUIRE(Files::Write(path, "old"));
    REQUIRE(Files::MakeFolder(path + ".new"));   // in the way of the temporary file
    Log::Print(false);
    // Written straight into data.json, this would succeed and lose the old text.
    CHECK_FALSE(Files::Write(path, "new"));
    CHECK_FALSE(Files::Write("/nowhere/data.json", "new"));
    Log::Print(true);
    CHECK(Files::Read(path).bytes == "old");
}

TEST_CASE("files are renamed, listed and deleted") {
    const std::string folder = Folders().persistent;
    auto in = [&](const char* name) { return Files::Join(folder, name); };
    REQUIRE(Files::Write(in("log1.txt"), "older"));
    REQUIRE(Files::Write(in("log0.txt"), "newer"));
    // The names come sorted, though log1.txt was written first.
    CHECK(Files::List(folder) == std::vector<std::string>{"log0.txt", "log1.txt"});
    // Takes the place of a file already standing at the target.
    CHECK(Files::Rename(in("log0.txt"), in("log1.txt")));
    CHECK(Files::Read(in("log1.txt")).bytes == "newer");
    CHECK_FALSE(Files::Exists(in("log0.txt")));
    CHECK(Files::Delete(in("log1.txt")));
    // Deleting what is already gone counts as success, as the aim is reached.
    CHECK(Files::Delete(in("log1.txt")));
    CHECK(Files::List(folder).empty());
    CHECK(Files::List(in("nowhere")).empty());
}

TEST_CASE("an appender goes on behind what stands there, when it is told to") {
    const std::string path = Files::Join(Folders().persistent, "log0.txt");
    REQUIRE(Files::Write(path, "a"));
    {
        FileAppender log(path);
        log.Write("b");
        // Written text waits in memory until Flush or the appender's end, which brings out the "c"
        // below.
        CHECK(Files::Read(path).bytes == "a");
        CHECK(log.Flush());
        CHECK(Files::Read(path).bytes == "ab");
        log.Write("c");
    }
    CHECK(Files::Read(path).bytes == "abc");
}
