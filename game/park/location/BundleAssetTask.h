#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/park/location/LocationAssetManager.h"

// A bundle that somebody needs before it can go on. Do is called at first, and again when the loader tells that the bundle
// is in, until the task is completed; when all tasks of a controller are, each one's post-action runs.
class BaseBundleAssetTask {
 public:
    explicit BaseBundleAssetTask(std::string bundleName) : BundleName(std::move(bundleName)) {}
    virtual ~BaseBundleAssetTask() = default;

    const std::string BundleName;
    bool IsCompleted = false;

    virtual bool IsLoadingScreenRequeired() const { return false; }
    virtual void Do() = 0;
    virtual void DoPostAction() {}
};
using BundleTasks = std::vector<std::unique_ptr<BaseBundleAssetTask>>;   // in the order in which they were added

// A bundle with a look of a location, and the places in the scene that show it.
class BaseLocationBundleAssetTask : public BaseBundleAssetTask {
 public:
    using BaseBundleAssetTask::BaseBundleAssetTask;
    using LocationPart = LocationAssetManager::LocationPart;

    void AddLocationAsset(LocationPart part) { _locationAssets.push_back(std::move(part)); }
    void AddLocationAssets(std::vector<LocationPart> parts) { _locationAssets = std::move(parts); }   // spare

 protected:
    std::vector<LocationPart> _locationAssets;
};

// Nothing of the location is needed now.
class EmptyLocationAssetTask : public BaseLocationBundleAssetTask {
 public:
    using BaseLocationBundleAssetTask::BaseLocationBundleAssetTask;
    void Do() override { IsCompleted = true; }
};

// The next location's look comes in while the player is still here. Nobody waits for it.
class PreloadLocationAssetTask : public EmptyLocationAssetTask {
 public:
    using EmptyLocationAssetTask::EmptyLocationAssetTask;
    void DoPostAction() override;
};

// Puts the look on when all bundles are in, so that a repaired look lies over the first one, whichever came in sooner.
class LoadLocationAssetsTask : public BaseLocationBundleAssetTask {
 public:
    using BaseLocationBundleAssetTask::BaseLocationBundleAssetTask;
    bool IsLoadingScreenRequeired() const override;
    void Do() override;
    void DoPostAction() override;

 private:
    void PutGameObjects(const LocationPart& part);
    void FillSprites(const LocationAssetManager::LocationSpritesAtlas& atlas);
};
