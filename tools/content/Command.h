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

// Who works on a folder waits until others have done so.
class FolderLock {
 public:
    explicit FolderLock(const std::filesystem::path& folder);   // which is made when it is missing
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

 private:
    const int handle;
};

// Runs another program in a folder. When it fails, throws std::runtime_error with what it said.
void RunCommand(const std::vector<std::string>& command, const std::filesystem::path& folder);

std::string ReadWholeFile(const std::filesystem::path& path);                     // throws as well
void WriteWholeFile(const std::filesystem::path& path, std::string_view bytes);   // nobody ever sees half of it
