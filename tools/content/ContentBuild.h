#pragma once

#include <filesystem>
#include <string>

#include "tools/content/Settings.h"

struct ContentWish {
    std::filesystem::path content, output, cache;
    std::filesystem::path sounds;   // the program that renders recipes
    std::string list;               // the file that lists all bundles for the game
    std::string toolVersion;        // another tool may make other bundles
    int jobs = 1;
};

struct ContentReport {
    int bundles = 0, made = 0;
    Mistakes mistakes;
};

// Makes a bundle of each folder in `content`, unless there is one of just these files. A mistake in one file leaves the
// others as they are; its bundle is made again next time.
ContentReport BuildContent(const ContentWish& wish);
