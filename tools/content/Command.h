#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

// A folder for the files that other programs need, gone with this object.
class ScratchFolder {
 public:
    ScratchFolder();
    ~ScratchFolder();
    ScratchFolder(const ScratchFolder&) = delete;
    const std::filesystem::path path;
};

// Runs another program in a folder. When it fails, throws std::runtime_error with what it said.
void RunCommand(const std::vector<std::string>& command, const std::filesystem::path& folder);

std::string ReadWholeFile(const std::filesystem::path& path);                     // throws as well
void WriteWholeFile(const std::filesystem::path& path, std::string_view bytes);   // nobody ever sees half of it
