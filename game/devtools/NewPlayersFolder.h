#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

// Files of a player who begins, for as long as it lives: nothing of the real player's is touched.
struct NewPlayersFolder {
    std::string path = std::filesystem::temp_directory_path() / "brambu-show-XXXXXX";
    NewPlayersFolder() { path = ::mkdtemp(path.data()) ? path : ""; }
    ~NewPlayersFolder() {
        std::error_code ignored;
        if (!path.empty()) std::filesystem::remove_all(path, ignored);
    }
};
