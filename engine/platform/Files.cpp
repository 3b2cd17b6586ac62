#include "engine/platform/Files.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <mutex>

#include "engine/base/Log.h"

namespace fs = std::filesystem;

static std::string TakeText(char* text) {
    std::string taken = text ? text : "";
    SDL_free(text);
    return taken;
}

// The package lies beside the program. A build has many programs, each in a folder of its own, and one package above
// them.
static std::string FindPackage() {
    const fs::path beside = fs::path(TakeText(SDL_GetBasePath())).parent_path();
    std::error_code error;
    for (const fs::path& folder : {beside, beside.parent_path()})
        if (fs::is_directory(folder / "package", error)) return folder / "package";
    return beside / "package";
}

Folders::Folders() : package(FindPackage()), streaming(Files::Join(package, "streaming")) {
    const char* wanted = std::getenv("BRAMBU_DATA");
    if (!wanted || !*wanted) {
        persistent = TakeText(SDL_GetPrefPath("", GAME_NAME));
        return;
    }
    persistent = wanted;
    Files::MakeFolder(persistent);
}

// --- whole files

static bool Fail(std::string_view what, const std::string& path, int error = errno) {
    Log::Error("Cannot {} {}: {}", what, path, std::strerror(error));
    return false;
}
static bool Check(const std::error_code& error, std::string_view what, const std::string& path) {
    return !error || Fail(what, path, error.value());
}

static bool WriteAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t written = ::write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written < 0) return false;
        bytes.remove_prefix(static_cast<size_t>(written));
    }
    return true;
}

std::string Files::Join(std::string_view folder, std::string_view name) { return fs::path(folder) / name; }

Files::ReadResult Files::Read(const std::string& path) {
    int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0 && (errno == ENOENT || errno == ENOTDIR)) return {};
    ReadResult result{ReadResult::State::Read, {}};
    struct stat about {};
    bool good = file >= 0 && ::fstat(file, &about) == 0;
    if (good)
        result.bytes.resize(static_cast<size_t>(about.st_size) + 1);  // the last read finds the end in the spare byte
    size_t length = 0;
    while (good) {
        if (length == result.bytes.size()) result.bytes.resize(length + 4096);   // it grows, or never had a size
        ssize_t count = ::read(file, result.bytes.data() + length, result.bytes.size() - length);
        if (count < 0 && errno == EINTR) continue;
        good = count >= 0;
        if (count <= 0) break;
        length += static_cast<size_t>(count);
    }
    result.bytes.resize(good ? length : 0);
    if (!good) {
        Fail("read", path);
        result.state = ReadResult::State::Unreadable;
    }
    if (file >= 0) ::close(file);
    return result;
}

bool Files::Write(const std::string& path, std::string_view bytes) {
    static std::mutex oneAtATime;   // two threads that write the same file must not share its temporary one
    std::lock_guard guard(oneAtATime);
    const std::string beside = path + ".new";
    int file = ::open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0) return Fail("write", path);
    bool good = WriteAll(file, bytes) && ::fsync(file) == 0;
    int error = errno;
    if (::close(file) != 0 && good) good = false, error = errno;
    if (good && ::rename(beside.c_str(), path.c_str()) != 0) good = false, error = errno;
    if (good) return true;
    ::unlink(beside.c_str());
    return Fail("write", path, error);
}

// --- folders

bool Files::Exists(const std::string& path) {
    std::error_code error;
    return fs::exists(path, error);
}
bool Files::Rename(const std::string& from, const std::string& to) {
    std::error_code error;
    fs::rename(from, to, error);
    return Check(error, "rename", from);
}
bool Files::Delete(const std::string& path) {
    std::error_code error;
    fs::remove(path, error);
    return Check(error, "delete", path);
}
bool Files::MakeFolder(const std::string& path) {
    std::error_code error;
    fs::create_directories(path, error);
    return Check(error, "make the folder", path);
}
std::vector<std::string> Files::List(const std::string& folder) {
    std::vector<std::string> names;
    std::error_code error;
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error))
        names.push_back(entry->path().filename());
    if (error != std::errc::no_such_file_or_directory) Check(error, "list", folder);
    std::sort(names.begin(), names.end());
    return names;
}

// --- appending

static constexpr size_t kLongestWait = 1 << 20;

FileAppender::FileAppender(std::string path) : path(std::move(path)) {
    file = ::open(this->path.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0644);
    if (file < 0) failed = true, Fail("write", this->path);
}
FileAppender::~FileAppender() {
    Flush();
    if (file >= 0) ::close(file);
}
void FileAppender::Write(std::string_view bytes) {
    if (failed) return;
    waiting += bytes;
    if (waiting.size() > kLongestWait) Flush();
}
bool FileAppender::Flush() {
    if (failed) return false;
    std::string bytes = std::move(waiting);
    waiting.clear();
    if (WriteAll(file, bytes)) return true;
    failed = true;   // before the log hears of it: the log may be what is written here
    return Fail("write", path);
}
