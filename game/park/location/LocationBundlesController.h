#pragma once

#include <functional>
#include <string>

#include "game/park/location/BundleAssetTask.h"

// Brings in the bundles of the story's location. Each location has a bundle with its first look, "loc1def", and one with
// its repaired look, "loc1rep". Of locations behind the player only the repaired look is needed, of those before him
// only the first one; that of the next location comes in while he is still here.
class LocationBundlesController : public Object {
 public:
    // `start` is called when the player has to wait, `loaded` at the end: within this call when all is there.
    void LoadAssetsToScene(std::function<void()> start, std::function<void(bool)> loaded);
    void LoadAssetsToScene(std::function<void()> start, std::function<void(bool)> loaded, int currentChapter);   // the repaired look
    static void CreateTasks(BundleTasks& tasks);   // for the start of the game

    std::string GetProgressString() const;         // "1/3" bundles
    float GetProgressValue() const;                // 0 to 1
    int GetBundlesTotalSize() const;               // in bytes
    static int GetCurrentLocationIndex();          // from 1

 private:
    using LocationTask = std::unique_ptr<BaseLocationBundleAssetTask>;
    using Choice = std::function<LocationTask(const std::string& bundle)>;
    void Load(const Choice& choose, std::function<void()> start, std::function<void(bool)> loaded);
    void CreateSceneTasks(const Choice& choose);
    BaseLocationBundleAssetTask& TaskFor(const std::string& bundle, const Choice& choose);
    void CheckAllTasksCompleted();
    void OnAssetBundleLoad(std::string bundleName);
    void OnAssetBundleFail(std::string bundleName);
    std::vector<const BaseLocationBundleAssetTask*> LoadingTasks() const;

    bool _bundlesLoading = false;
    std::function<void(bool)> _assetsLoadCallback;
    std::vector<LocationTask> _tasksDict;          // of the load that runs
};
