#include "game/park/location/LocationBundlesController.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <string_view>

#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/Constants.h"
#include "game/core/GeneralSettings.h"
#include "game/quests/QuestSystem.h"

using Task = std::unique_ptr<BaseLocationBundleAssetTask>;

enum class Look { None, Default, Repaired };

struct LocationBundle {
    Look look = Look::None;
    int location = 0;
};

static LocationBundle WhatIsIn(const std::string& bundle) {
    int location = 0;
    char look[4] = {};
    if (std::sscanf(bundle.c_str(), "loc%d%3[a-z]", &location, look) != 2) return {};
    return {look == std::string_view("def") ? Look::Default : look == std::string_view("rep") ? Look::Repaired
                                                                                              : Look::None,
            location};
}

// --- what is needed

static Task ChooseByLocation(const std::string& bundle, int current) {
    const auto [look, location] = WhatIsIn(bundle);
    if (look == Look::Default && location < current) return std::make_unique<EmptyLocationAssetTask>(bundle);
    if (look == Look::Repaired && location > current + 1) return std::make_unique<EmptyLocationAssetTask>(bundle);
    if (look == Look::Repaired && location == current + 1) return std::make_unique<PreloadLocationAssetTask>(bundle);
    return std::make_unique<LoadLocationAssetsTask>(bundle);
}

static Task ChooseRepaired(const std::string& bundle, int location) {
    const LocationBundle found = WhatIsIn(bundle);
    if (found.look == Look::Repaired && found.location == location) return std::make_unique<LoadLocationAssetsTask>(bundle);
    return std::make_unique<EmptyLocationAssetTask>(bundle);
}

int LocationBundlesController::GetCurrentLocationIndex() {
    auto* quests = Quests::QuestSystem::Instance();
    auto* chapter = quests ? quests->GetCurrentChapter() : nullptr;
    return chapter ? chapter->LocationIndex : 1;
}

static int CurrentChapterIndex() {
    auto* quests = Quests::QuestSystem::Instance();
    auto& chapters = Constants::CHAPTERS;
    auto found = quests ? std::find(std::begin(chapters), std::end(chapters), quests->CurrentChaperId) : std::end(chapters);
    return found == std::end(chapters) ? 1 : static_cast<int>(found - std::begin(chapters)) + 1;
}

void LocationBundlesController::CreateTasks(BundleTasks& tasks) {
    AssetBundlesLoader& loader = *AssetBundlesLoader::Instance();
    auto add = [&](const char* format, int location, auto make) {
        const std::string bundle = loader.AppendVariantName(fmt::format(fmt::runtime(format), location));
        const bool isThere = std::any_of(tasks.begin(), tasks.end(), [&](auto& task) { return task->BundleName == bundle; });
        if (!isThere && loader.IsServerContainsBundle(bundle)) tasks.push_back(make(bundle));
    };
    auto load = [](const std::string& bundle) { return std::make_unique<LoadLocationAssetsTask>(bundle); };
    auto preload = [](const std::string& bundle) { return std::make_unique<PreloadLocationAssetTask>(bundle); };
    const int current = CurrentChapterIndex();
    for (int location = 1; location < static_cast<int>(std::size(Constants::CHAPTERS)); ++location) {
        if (location >= current) add("loc{}def", location, load);
        if (location <= current) add("loc{}rep", location, load);
        if (location == current + 1) add("loc{}rep", location, preload);
    }
}

// --- the load of a scene

void LocationBundlesController::LoadAssetsToScene(std::function<void()> start, std::function<void(bool)> loaded) {
    const int current = GetCurrentLocationIndex();
    Load([current](const std::string& bundle) { return ChooseByLocation(bundle, current); }, std::move(start), std::move(loaded));
}
void LocationBundlesController::LoadAssetsToScene(std::function<void()> start, std::function<void(bool)> loaded, int currentChapter) {
    Load([currentChapter](const std::string& bundle) { return ChooseRepaired(bundle, currentChapter); }, std::move(start), std::move(loaded));
}

void LocationBundlesController::Load(const Choice& choose, std::function<void()> start, std::function<void(bool)> loaded) {
    AssetBundlesLoader& loader = *AssetBundlesLoader::CreateInstance(true);
    if (!std::exchange(_bundlesLoading, true)) {
        loader.OnAssetBundleLoad.Add(this, &LocationBundlesController::OnAssetBundleLoad);
        loader.OnAssetBundleFail.Add(this, &LocationBundlesController::OnAssetBundleFail);
    }
    _assetsLoadCallback = std::move(loaded);
    CreateSceneTasks(choose);
    if (start && std::any_of(_tasksDict.begin(), _tasksDict.end(), [](auto& task) { return task->IsLoadingScreenRequeired(); })) start();
    for (size_t i = 0; i < _tasksDict.size(); ++i) _tasksDict[i]->Do();
    CheckAllTasksCompleted();
}

void LocationBundlesController::CreateSceneTasks(const Choice& choose) {
    _tasksDict.clear();
    LocationAssetManager* manager = LocationAssetManager::Instance.Get();
    if (!manager) return;
    DebugLog("Use LocationAssetManager");
    AssetBundlesLoader& loader = *AssetBundlesLoader::Instance();
    for (const auto& part : manager->locationParts) {
        const std::string common = part.bundleName + Constants::BUNDLES_POSTFIX_COMMON;
        if (loader.IsServerContainsBundle(common)) TaskFor(common, choose);
        TaskFor(loader.AppendVariantName(part.bundleName), choose).AddLocationAsset(part);
    }
}

BaseLocationBundleAssetTask& LocationBundlesController::TaskFor(const std::string& bundle, const Choice& choose) {
    for (auto& task : _tasksDict)
        if (task->BundleName == bundle) return *task;
    return *_tasksDict.emplace_back(choose(bundle));
}

void LocationBundlesController::OnAssetBundleLoad(std::string bundleName) {
    for (auto& task : _tasksDict)
        if (task->BundleName == bundleName && !task->IsCompleted) task->Do();
    CheckAllTasksCompleted();
}

// The park is shown without it, rather than never.
void LocationBundlesController::OnAssetBundleFail(std::string bundleName) {
    for (auto& task : _tasksDict)
        if (task->BundleName == bundleName) task->IsCompleted = true;
    CheckAllTasksCompleted();
}

void LocationBundlesController::CheckAllTasksCompleted() {
    if (!_bundlesLoading || std::any_of(_tasksDict.begin(), _tasksDict.end(), [](auto& task) { return !task->IsCompleted; })) return;
    for (auto& task : std::exchange(_tasksDict, {})) task->DoPostAction();
    _bundlesLoading = false;
    AssetBundlesLoader& loader = *AssetBundlesLoader::Instance();
    loader.OnAssetBundleLoad.Remove(this, &LocationBundlesController::OnAssetBundleLoad);
    loader.OnAssetBundleFail.Remove(this, &LocationBundlesController::OnAssetBundleFail);
    if (LocationAssetManager* manager = LocationAssetManager::Instance.Get()) manager->PutLocations();
    if (auto loaded = std::exchange(_assetsLoadCallback, nullptr)) loaded(true);
}

// --- what the loading screen shows

std::vector<const BaseLocationBundleAssetTask*> LocationBundlesController::LoadingTasks() const {
    std::vector<const BaseLocationBundleAssetTask*> loading;
    for (auto& task : _tasksDict)
        if (dynamic_cast<LoadLocationAssetsTask*>(task.get())) loading.push_back(task.get());
    return loading;
}

std::string LocationBundlesController::GetProgressString() const {
    const auto loading = LoadingTasks();
    return fmt::format("{}/{}", std::count_if(loading.begin(), loading.end(), [](auto* task) { return task->IsCompleted; }), loading.size());
}

float LocationBundlesController::GetProgressValue() const {
    const auto loading = LoadingTasks();
    if (loading.empty()) return 1;
    float sum = 0;
    for (auto* task : loading) sum += AssetBundlesLoader::Instance()->GetBundleLoadingProgress(task->BundleName);
    return sum / static_cast<float>(loading.size());
}

int LocationBundlesController::GetBundlesTotalSize() const {
    int sum = 0;
    for (auto& task : _tasksDict) sum += AssetBundlesLoader::Instance()->GetBundleSize(task->BundleName);
    return sum;
}
