#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/park/location/BundleAssetTask.h"

// Brings in the bundles of the story's location. Each location has a bundle with its first look, "loc1def", and one with
// its repaired look, "loc1rep". Of locations behind the player only the repaired look is needed, of those before him
// only the first one, of his own both; the repaired look of the next location comes in while he is still here.
class LocationBundlesController : public Object {
 public:
    // `start` is called when the player has to wait, `loaded` at the end: within this call when all is there. A second
    // load waits for the first one.
    void LoadAssetsToScene(std::function<void()> start, std::function<void(bool)> loaded);
    void LoadAssetsToScene(std::function<void()> start, std::function<void(bool)> loaded, int currentChapter);   // the repaired look
    static void CreateTasks(BundleTasks& tasks);   // for the start of the game
    bool IsLoading() const { return _bundlesLoading; }

    std::string GetProgressString() const;         // "1/3" bundles
    float GetProgressValue() const;                // 0 to 1
    int GetBundlesTotalSize() const;               // in bytes
    static int GetCurrentLocationIndex();          // from 1
    // The location in the name of a bundle with that look, -1 for another one: "loc12def", "def" is 12.
    static bool Success(std::string_view bundleName, std::string_view look, int& index);

 private:
    using LocationTask = std::shared_ptr<BaseLocationBundleAssetTask>;
    using Choice = std::function<LocationTask(const std::string& bundle)>;
    void Load(const Choice& choose, const std::function<void()>& start, std::function<void(bool)> loaded);
    void CreateSceneTasks(const Choice& choose);
    BaseLocationBundleAssetTask& TaskFor(const std::string& bundle, const Choice& choose);
    void CheckAllTasksCompleted();
    void OnAssetBundleLoad(std::string bundleName);
    void OnAssetBundleFail(std::string bundleName);
    std::vector<const BaseLocationBundleAssetTask*> LoadingTasks() const;

    bool _bundlesLoading = false;
    std::function<void(bool)> _assetsLoadCallback;
    std::vector<LocationTask> _tasksDict;          // of the load that runs
    std::vector<std::function<void()>> waiting;    // further loads
};
