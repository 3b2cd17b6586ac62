#pragma once

#include <functional>

#include "game/content/bundles/AssetBundlesLoader.h"
#include "tests/engine/assets/Content.h"

// A game over a few content files of its own, with a loader whose list names these bundles.
struct Package : Content {
    AssetBundlesLoader* loader;

    Package(const std::map<std::string, std::string>& files, const std::vector<std::string>& listed,
            const std::function<void(World&)>& prepare = {})
        : Content(files) {
        assets.FinishLoadsEachFrame(true);
        if (prepare) prepare(world);
        loader = AssetBundlesLoader::CreateInstance(true);
        for (const std::string& name : listed) loader->StreamingBundlesStorage->AddBundleParams({.name = name, .filesize = 10});
    }
    void Wait(int frames = 3) {
        for (int i = 0; i < frames; ++i) world.Frame(0.1f);
    }
    void Load(const std::string& bundle) {
        loader->LoadAssetBundle(bundle, true);
        Wait();
    }
};
