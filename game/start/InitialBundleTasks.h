#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/park/location/BundleAssetTask.h"

class LoadInitialBundleTask : public BaseBundleAssetTask {
 public:
    using BaseBundleAssetTask::BaseBundleAssetTask;
    bool IsLoadingScreenRequeired() const override;
    void Do() override;
};

// From then on windows can be made.
class LoadUIBundleTask : public LoadInitialBundleTask {
 public:
    using LoadInitialBundleTask::LoadInitialBundleTask;
    void DoPostAction() override;
};

// From then on all texts are there, not only the built-in ones.
class LoadSettingsBundleTask : public LoadInitialBundleTask {
 public:
    using LoadInitialBundleTask::LoadInitialBundleTask;
    void DoPostAction() override;
};

class LoadLanguagesTask : public LoadInitialBundleTask {
 public:
    using LoadInitialBundleTask::LoadInitialBundleTask;
    bool IsLoadingScreenRequeired() const override { return true; }
    static void CreateLanguagesTasks(BundleTasks& tasks);
};

// One for each chapter up to the saved one, as far as there is a bundle for it.
class LoadChapterAssetsBundleTask : public LoadInitialBundleTask {
 public:
    using LoadInitialBundleTask::LoadInitialBundleTask;
    static void CreateCharacterTasks(BundleTasks& tasks, const std::string& pattern);   // "characters_{0}"
};
