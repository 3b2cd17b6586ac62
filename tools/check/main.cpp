// content-check [folder...]: loads every bundle and everything in it, and prints what is wrong with file, line and key.
// Without folders it takes the game's package, with the files of content/ as they now are in place of its own. Ends
// with 1 when there is any mistake.

#include <cstdio>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/scene/World.h"

int main(int count, char** arguments) {
    int mistakes = 0, made = 0;
    Log::Print(false);
    Log::AddListener([&](const Log::Message& message) {
        if (message.kind == Log::Kind::Info) return;
        ++mistakes;
        std::printf("%s%s%s\n", message.text.c_str(), message.place.empty() ? "" : "  @ ", message.place.c_str());
    });

    World world;
    Assets& assets = world.Part<Assets>();
    if (count < 2) {
        assets.LookIn(Files::Join(world.Part<Folders>().streaming, "AssetBundles"));
        assets.LookIn("content");
    }
    for (int i = 1; i < count; ++i) assets.LookIn(arguments[i]);
    auto bundles = assets.AllBundles();
    for (const std::string& bundle : bundles) assets.LoadNow(bundle);
    for (const std::string& bundle : bundles) made += assets.MakeEverythingIn(bundle);
    if (bundles.empty()) std::printf("There are no bundles here\n");
    std::printf("%zu bundles, %d assets, %d mistakes\n", bundles.size(), made, mistakes);
    return mistakes || bundles.empty();
}
