#pragma once

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

// A world over a few content files of its own: Content content({{"ui/panel.json", "{...}"}}).
struct Content {
    std::filesystem::path folder;
    World world;
    Assets& assets = world.Part<Assets>();

    explicit Content(const std::map<std::string, std::string>& files) {
        static int count = 0;
        folder = std::filesystem::temp_directory_path() / ("brambu-assets-" + std::to_string(getpid()) + "-" + std::to_string(++count));
        for (auto& [path, text] : files) Write(path, text);
        assets.LookIn(folder);
        Log::Print(false);
    }
    ~Content() {
        Log::Print(true);
        std::filesystem::remove_all(folder);
    }
    void Write(const std::string& path, const std::string& text) const {
        std::filesystem::create_directories((folder / path).parent_path());
        std::ofstream(folder / path) << text;
    }
    // What is wrong in the content, a line each, without the folder.
    std::string Mistakes() const {
        std::string all;
        for (const std::string& mistake : assets.Mistakes()) all += mistake.substr(folder.string().size() + 1) + "\n";
        return all;
    }
};
