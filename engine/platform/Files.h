#pragma once

#include <string>
#include <string_view>
#include <vector>

// Where the game's files lie: World::Current().Part<Folders>(). Tests and stories point `persistent` to a folder of
// their own before anything is read from it; so does the variable BRAMBU_DATA for a whole run.
struct Folders {
    Folders();
    std::string package;      // what the game is shipped with; only read while it runs
    std::string streaming;    // loose files of the package; the level creator writes here, too
    std::string persistent;   // the player's own: save, preferences, logs
};

// What goes wrong stands in the log with path and reason; the caller learns that it did.
namespace Files {

struct [[nodiscard]] ReadResult {
    enum class State { Read, Missing, Unreadable } state = State::Missing;
    std::string bytes;
    explicit operator bool() const { return state == State::Read; }
};

std::string Join(std::string_view folder, std::string_view name);   // a whole path as `name` stands alone
ReadResult Read(const std::string& path);
// After a crash or a full disk the file holds either all of the old bytes or all of the new ones.
[[nodiscard]] bool Write(const std::string& path, std::string_view bytes);
bool Exists(const std::string& path);
bool Rename(const std::string& from, const std::string& to);    // replaces what stands there
bool Delete(const std::string& path);                            // true as well when nothing was there
bool MakeFolder(const std::string& path);                        // with all above it
std::vector<std::string> List(const std::string& folder);        // names of files and folders, sorted

}   // namespace Files

// Writes at the end of a file, in memory until Flush: for logs, which must cost nothing while the game runs.
class FileAppender {
 public:
    explicit FileAppender(std::string path);
    ~FileAppender();   // flushes
    FileAppender(const FileAppender&) = delete;

    void Write(std::string_view bytes);
    bool Flush();

 private:
    std::string path, waiting;
    int file = -1;
    bool failed = false;
};
