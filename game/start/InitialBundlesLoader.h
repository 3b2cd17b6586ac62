#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Object.h"
#include "game/start/InitialBundleTasks.h"

// Brings in the bundles that the game needs before the park can be shown, and later those of a new chapter. They load
// side by side. One that does not come is told; the others go on, and a retry asks for the missing ones again.
class InitialBundlesLoader : public Object {
 public:
    InitialBundlesLoader();
    ~InitialBundlesLoader() override;

    // Calls `start` when the player has to wait, and `loaded` at the end. While a load runs, both are dropped.
    void LoadInitialBundles(std::function<void()> assetsStartLoadCallback, std::function<void()> assetsLoadCallback);
    void UpdateBundles(std::function<void()> assetsStartLoadCallback, std::function<void()> assetsLoadCallback);

    // At the end of the load that runs, else at once.
    void OnLoaded(std::function<void()> handler);

    // A bundle did not come: its name. The load waits for a retry.
    Event<std::string> OnLoadFailed;
    bool HasFailed() const { return !_failed.empty(); }
    void Retry();

    bool AllBundlesLoaded() const { return !_bundlesLoading; }   // spare
    bool InLoadingBundles() const { return _bundlesLoading; }
    bool HasTasks() const { return !_tasksDict.empty(); }   // spare
    float GetProgressValue() const;      // 0 to 1
    int GetBundlesTotalSize() const;     // in bytes

 private:
    void Begin(std::function<void()> loaded);
    void CreateTasks();
    void AddChapterTasks();
    bool NeedsLoadingScreen() const;
    void DoTasks();
    void CheckAllBundlesLoaded();
    void OnAssetBundleLoad(std::string bundleName);
    void OnAssetBundleFail(std::string bundleName);
    BaseBundleAssetTask* FindOpenTask(const std::string& bundleName) const;

    void DescribeForAnalytics();
    void TrackStart();
    void TrackEnd();

    bool _bundlesLoading = false;
    BundleTasks _tasksDict;              // of the load that runs
    std::vector<std::string> _failed;
    Event<> m_OnLoaded;

    int startTime = 0, endTime = 0;
    std::string currentLanguage, buildVersion, majorBundleVersion, environment;
    bool sendToAnalytic = false;
};
