/*
 * Turns the bundles that the maps ask for into a list of tasks, runs them, and reports when the
 * last one is done. A load subscribes to the loader, builds the list with a function that chooses
 * a task by the bundle's name, and gives each task its turn; a bundle that arrives later gives its
 * task another one. CheckAllTasksCompleted, called after each of these steps, ends the load and
 * starts those that had to wait. CreateTasks makes a list of its own for the start of the game and
 * needs no scene.
 */
#include "game/park/location/LocationBundlesController.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/Constants.h"
#include "game/core/GeneralSettings.h"
#include "game/quests/QuestSystem.h"

using Task = std::shared_ptr<BaseLocationBundleAssetTask>;

static constexpr const char *kFirstLook = "def", *kRepairedLook = "rep";

bool LocationBundlesController::Success(std::string_view bundleName, std::string_view look, int& index) {
    constexpr std::string_view kLocation = "loc";
    const char* end = bundleName.data() + bundleName.size();
    // Tries each "loc" in the name, since an earlier one may have no number behind it. What
    // follows the look doesn't matter, so a variant ending is allowed.
    for (size_t at = bundleName.find(kLocation); at != bundleName.npos; at = bundleName.find(kLocation, at + 1)) {
        auto [rest, error] = std::from_chars(bundleName.data() + at + kLocation.size(), end, index);
        if (error == std::errc() && std::string_view(rest, end).starts_with(look)) return true;
    }
    // A number with another look behind it may have been read on the way, as the 3 of "loc3rep"
    // when "def" is wanted; it must not get out.
    index = -1;
    return false;
}

// --- what is needed

static Task ChooseByLocation(const std::string& bundle, int current) {
    int location;
    if (LocationBundlesController::Success(bundle, kFirstLook, location) && location < current) return std::make_shared<EmptyLocationAssetTask>(bundle);
    if (LocationBundlesController::Success(bundle, kRepairedLook, location)) {
        if (location > current + 1) return std::make_shared<EmptyLocationAssetTask>(bundle);
        if (location == current + 1) return std::make_shared<PreloadLocationAssetTask>(bundle);
    }
    return std::make_shared<LoadLocationAssetsTask>(bundle);
}

// Only the repaired look of that one chapter is loaded; first looks get an empty task as well.
static Task ChooseRepaired(const std::string& bundle, int chapter) {
    int location;
    const bool isWanted = LocationBundlesController::Success(bundle, kRepairedLook, location) && location == chapter;
    if (isWanted) return std::make_shared<LoadLocationAssetsTask>(bundle);
    return std::make_shared<EmptyLocationAssetTask>(bundle);
}

int LocationBundlesController::GetCurrentLocationIndex() {
    auto* quests = Quests::QuestSystem::Instance();
    auto* chapter = quests ? quests->GetCurrentChapter() : nullptr;
    return chapter ? chapter->LocationIndex : 1;
}

// Place in the list of chapters, counted from 1: the third entry gives 3. An unknown chapter, or
// no quests yet, counts as the first. This isn't the LocationIndex that the load of a scene goes
// by.
static int CurrentChapterIndex() {
    auto* quests = Quests::QuestSystem::Instance();
    auto& chapters = Constants::CHAPTERS;
    auto found = quests ? std::find(std::begin(chapters), std::end(chapters), quests->CurrentChaperId) : std::end(chapters);
    return found == std::end(chapters) ? 1 : static_cast<int>(found - std::begin(chapters)) + 1;
}

void LocationBundlesController::CreateTasks(BundleTasks& tasks) {
    AssetBundlesLoader& loader = *AssetBundlesLoader::Instance();
    // The variant is added before the comparison, because tasks carry the full name. A bundle that
    // is listed already, or that the server doesn't have, adds nothing.
    auto add = [&](const char* format, int location, auto make) {
        const std::string bundle = loader.AppendVariantName(fmt::format(fmt::runtime(format), location));
        const bool isThere = std::any_of(tasks.begin(), tasks.end(), [&](auto& task) { return task->BundleName == bundle; });
        if (!isThere && loader.IsServerContainsBundle(bundle)) tasks.push_back(make(bundle));
    };
    auto load = [](const std::string& bundle) { return std::make_unique<LoadLocationAssetsTask>(bundle); };
    auto preload = [](const std::string& bundle) { return std::make_unique<PreloadLocationAssetTask>(bundle); };
    const int current = CurrentChapterIndex();
    // With current 2, location 1 gives "loc1rep", location 2 both looks, location 3 "loc3def" and
    // a preload of "loc3rep", and later ones only their first look. The loop ends one short of the
    // number of chapters: five chapters give locations 1 to 4.
    for (int location = 1; location < static_cast<int>(std::size(Constants::CHAPTERS)); ++location) {
        if (location >= current) add("loc{}def", location, load);
        if (location <= current) add("loc{}rep", location, load);
        if (location == current + 1) add("loc{}rep", location, preload);
    }
}

// --- the load of a scene

void LocationBundlesController::LoadAssetsToScene(std::function<void()> start, std::function<void(bool)> loaded) {
    // The location is asked for when the choice is made, so a load that had to wait goes by the
    // story as it is at its turn. The chapter of the other overload is fixed at the call.
    Load([](const std::string& bundle) { return ChooseByLocation(bundle, GetCurrentLocationIndex()); }, start, std::move(loaded));
}
void LocationBundlesController::LoadAssetsToScene(std::function<void()> start, std::function<void(bool)> loaded, int currentChapter) {
    Load([currentChapter](const std::string& bundle) { return ChooseRepaired(bundle, currentChapter); }, start, std::move(loaded));
}

void LocationBundlesController::Load(const Choice& choose, const std::function<void()>& start, std::function<void(bool)> loaded) {
    // The waiting call keeps copies of all three functions, as the references would be gone by the
    // time it runs.
    if (std::exchange(_bundlesLoading, true)) return waiting.push_back([=, this] { Load(choose, start, loaded); });
    AssetBundlesLoader& loader = *AssetBundlesLoader::CreateInstance(true);
    // Subscribed before any task starts, so that a bundle which arrives during Do is heard as
    // well.
    loader.OnAssetBundleLoad.Add(this, &LocationBundlesController::OnAssetBundleLoad);
    loader.OnAssetBundleFail.Add(this, &LocationBundlesController::OnAssetBundleFail);
    _assetsLoadCallback = std::move(loaded);
    CreateSceneTasks(choose);
    const std::vector<LocationTask> tasks = _tasksDict;   // whoever hears of a bundle may change the list
    if (start && std::any_of(tasks.begin(), tasks.end(), [](auto& task) { return task->IsLoadingScreenRequeired(); })) start();
    for (auto& task : tasks) task->Do();
    // Ends the load at once when all tasks are done already or there are none, as in a scene
    // without a manager; no event would come to do it.
    CheckAllTasksCompleted();
}

// Locations that nobody has drawn yet are in no list of bundles.
void LocationBundlesController::CreateSceneTasks(const Choice& choose) {
    _tasksDict.clear();
    LocationAssetManager* manager = LocationAssetManager::Instance.Get();
    if (!manager) return;
    DebugLog("Use LocationAssetManager");
    // Has to come first: laying out the maps fills in the atlases and places that the tasks are
    // given below.
    manager->LayOut();
    AssetBundlesLoader& loader = *AssetBundlesLoader::Instance();
    auto chooseCommon = [](const std::string& bundle) { return ChooseByLocation(bundle, GetCurrentLocationIndex()); };
    for (const auto& part : manager->locationParts) {
        const std::string common = part.bundleName + Constants::BUNDLES_POSTFIX_COMMON, own = loader.AppendVariantName(part.bundleName);
        // The common bundle has no variant in its name and follows the story's location even when
        // a single chapter was asked for; only the look itself goes by `choose`.
        if (loader.IsServerContainsBundle(common)) TaskFor(common, chooseCommon);
        if (loader.IsServerContainsBundle(own)) TaskFor(own, choose).AddLocationAsset(part);
    }
}

// One task for each bundle, however many parts name it. The reference stays good while the list
// grows, because the list holds pointers.
BaseLocationBundleAssetTask& LocationBundlesController::TaskFor(const std::string& bundle, const Choice& choose) {
    for (auto& task : _tasksDict)
        if (task->BundleName == bundle) return *task;
    return *_tasksDict.emplace_back(choose(bundle));
}

void LocationBundlesController::OnAssetBundleLoad(std::string bundleName) {
    // A copy, because Do may lead back here and empty the list; it also keeps the tasks alive
    // until the loop is through.
    for (auto& task : std::vector(_tasksDict))
        if (task->BundleName == bundleName && !task->IsCompleted) task->Do();
    CheckAllTasksCompleted();
}

// The park is shown without it, rather than never.
void LocationBundlesController::OnAssetBundleFail(std::string bundleName) {
    for (auto& task : _tasksDict)
        if (task->BundleName == bundleName) task->IsCompleted = true;
    CheckAllTasksCompleted();
}

// The order matters. The list is taken away before the last actions run, and the flag, the
// subscriptions and the callback are cleared before `loaded` is called, so that `loaded` may start
// a new load itself.
void LocationBundlesController::CheckAllTasksCompleted() {
    if (!_bundlesLoading || std::any_of(_tasksDict.begin(), _tasksDict.end(), [](auto& task) { return !task->IsCompleted; })) return;
    for (auto& task : std::exchange(_tasksDict, {})) task->DoPostAction();
    _bundlesLoading = false;
    AssetBundlesLoader& loader = *AssetBundlesLoader::Instance();
    loader.OnAssetBundleLoad.Remove(this, &LocationBundlesController::OnAssetBundleLoad);
    loader.OnAssetBundleFail.Remove(this, &LocationBundlesController::OnAssetBundleFail);
    if (auto loaded = std::exchange(_assetsLoadCallback, nullptr)) loaded(true);
    // The first of them sets the flag again, unless it ends at once, and the others then queue up
    // anew. They go into the emptied `waiting`, not into the list that is being walked through.
    for (auto& load : std::exchange(waiting, {})) load();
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

// The mean over the bundles, whatever their size: one at 0.5 and one at 1 give 0.75. Without any
// it is 1, which also avoids a division by zero; so it is after the load, when the list is empty.
float LocationBundlesController::GetProgressValue() const {
    const auto loading = LoadingTasks();
    if (loading.empty()) return 1;
    float sum = 0;
    for (auto* task : loading) sum += AssetBundlesLoader::Instance()->GetBundleLoadingProgress(task->BundleName);
    return sum / static_cast<float>(loading.size());
}

// Unlike the progress, this counts the tasks of every kind in the list.
int LocationBundlesController::GetBundlesTotalSize() const {
    int sum = 0;
    for (auto& task : _tasksDict) sum += AssetBundlesLoader::Instance()->GetBundleSize(task->BundleName);
    return sum;
}
