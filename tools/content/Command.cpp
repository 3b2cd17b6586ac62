/*
 * Gives the content tools their dealings with the system: scratch folders, a lock on a folder,
 * running programs, whole files. RunCommand sends what a program says to a file in its working
 * folder, reads that back with ReadWholeFile and throws its last line if the program fails.
 * WriteWholeFile fills a neighbouring file and renames it into place.
 */
#include "tools/content/Command.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <spawn.h>
#include <sys/file.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <cstring>
#include <fstream>
#include <stdexcept>
#include <string_view>

namespace fs = std::filesystem;

static fs::path MakeScratchFolder() {
    std::string name = (fs::temp_directory_path() / "content-XXXXXX").string();
    // mkdtemp writes the name it chose over the X's in this same buffer, so it must be writable.
    if (!mkdtemp(name.data()))
        throw std::runtime_error(fmt::format("no folder for scratch files: {}", std::strerror(errno)));
    return name;
}

ScratchFolder::ScratchFolder() : path(MakeScratchFolder()) {}
ScratchFolder::~ScratchFolder() {
    std::error_code ignored;
    fs::remove_all(path, ignored);
}

static int Open(const fs::path& folder) {
    fs::create_directories(folder);
    // O_CLOEXEC keeps programs started meanwhile from inheriting the handle, and with it the lock.
    return open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
}
FolderLock::FolderLock(const fs::path& folder) : handle(Open(folder)) {
    int failed = -1;
    // A signal may interrupt the wait, which then starts anew. With no handle the loop is skipped
    // and failed stays -1.
    while (handle >= 0 && (failed = flock(handle, LOCK_EX)) && errno == EINTR) {
    }
    if (failed) throw std::runtime_error(fmt::format("{} cannot be locked: {}", folder.string(), std::strerror(errno)));
}
FolderLock::~FolderLock() { close(handle); }

void RunCommand(const std::vector<std::string>& command, const fs::path& folder) {
    const std::string said = (folder / ".said").string();
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_addchdir_np(&actions, folder.c_str());
    posix_spawn_file_actions_addopen(&actions, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
    posix_spawn_file_actions_addopen(&actions, STDOUT_FILENO, said.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    // Must follow the opening of stdout, so that both streams end in the one file.
    posix_spawn_file_actions_adddup2(&actions, STDOUT_FILENO, STDERR_FILENO);
    std::vector<char*> arguments;
    for (const std::string& each : command) arguments.push_back(const_cast<char*>(each.c_str()));
    arguments.push_back(nullptr);

    pid_t process = 0;
    int error = posix_spawnp(&process, arguments[0], &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    if (error) throw std::runtime_error(fmt::format("{} does not start: {}", command[0], std::strerror(error)));
    int status = 0;
    while (waitpid(process, &status, 0) < 0 && errno == EINTR) {
    }
    std::string words = ReadWholeFile(said);
    fs::remove(said);
    if (WIFEXITED(status) && WEXITSTATUS(status) == 0) return;
    while (words.ends_with('\n')) words.pop_back();
    // "a\nb\n" gives "b". Without a line break find_last_of gives npos, and npos + 1 is 0: the
    // whole text.
    throw std::runtime_error(words.empty() ? command[0] + " failed" : words.substr(words.find_last_of('\n') + 1));
}

std::string ReadWholeFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    // Opened at its end, the file tells its size. A missing file gets size 0 and then fails in
    // read, while an empty one passes.
    std::string bytes(file ? static_cast<size_t>(file.tellg()) : 0, '\0');
    file.seekg(0);
    if (!file.read(bytes.data(), static_cast<std::streamsize>(bytes.size())))
        throw std::runtime_error(fmt::format("{} cannot be read", path.string()));
    return bytes;
}

void WriteWholeFile(const fs::path& path, std::string_view bytes) {
    static std::atomic<int> count = 0;
    fs::create_directories(path.parent_path());
    // In the same folder, so rename can replace the target in one step. Process id and count keep
    // writers apart.
    const fs::path beside = fmt::format("{}.{}-{}", path.string(), getpid(), ++count);
    std::ofstream file(beside, std::ios::binary);
    file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    file.close();
    if (!file) {
        std::error_code ignored;
        fs::remove(beside, ignored);
        throw std::runtime_error(fmt::format("{} cannot be written", path.string()));
    }
    fs::rename(beside, path);
}
