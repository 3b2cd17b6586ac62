/*
 * Turns each folder of the content into a bundle, or two when its bundle.json asks for a small
 * one. The constructor reads the sources, splits scenes, checks plans and sets up the workshop;
 * Run then writes an Order for each bundle, drops those whose file already carries the same
 * recipe, and makes and packs the rest on several threads. A recipe is a hash over the tool
 * version, the scale and the files, so it changes with whatever goes into it. Mistakes in the
 * content are gathered in the report, while exceptions end the build.
 */
#include "tools/content/ContentBuild.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <exception>
#include <functional>
#include <iterator>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <thread>

#include "engine/assets/Bundle.h"
#include "engine/base/Describe.h"
#include "engine/platform/Crypto.h"
#include "tools/content/Command.h"
#include "tools/content/SceneText.h"
#include "tools/content/Sheets.h"
#include "tools/content/StoryPlan.h"
#include "tools/content/TextSheet.h"
#include "tools/content/Workshop.h"

namespace fs = std::filesystem;

// bundle.json in a bundle's folder.
struct BundleSettings {
    // With "-small" here, the folder "menu" gives "menu" and "menu-small".
    std::string small;   // there is a second bundle for small screens: its name ends so, its drawings are half as large
};
DESCRIBE(BundleSettings) {
    type.Field<&BundleSettings::small>();
}

namespace {

// A bundle that may have to be made.
struct Order {
    std::string name;
    // Points into ContentBuild::folders, whose lists must not change once orders are written.
    const std::vector<SourceFile>* files;
    float scale = 1;
    // What the bundle is made from, as a hash; it is packed into the bundle and compared on the
    // next run.
    std::string recipe;
    std::vector<DrawingSettings> settings;   // these two beside the files
    std::vector<Made> made;
    Mistakes mistakes;
};

// The first failure ends the work and leaves here.
void InParallel(int jobs, size_t count, const std::function<void(size_t)>& work) {
    // Threads take the next index from this counter, so no index is worked on twice and a slow
    // item holds up just its own thread.
    std::atomic<size_t> next = 0;
    std::exception_ptr failure;
    std::mutex lock;
    auto run = [&] {
        try {
            for (size_t index = next++; index < count; index = next++) work(index);
        } catch (...) {
            // Leaves no index for the other threads; they finish the item in hand and stop. The
            // exception waits until they are joined, since one that left a thread would end the
            // program.
            next = count;
            std::lock_guard guard(lock);
            failure = std::current_exception();
        }
    };
    std::vector<std::thread> threads;
    for (int i = 0; i < std::min(jobs, static_cast<int>(count)); ++i) threads.emplace_back(run);
    for (std::thread& thread : threads) thread.join();
    if (failure) std::rethrow_exception(failure);
}

std::vector<SourceFile> ReadFolder(const fs::path& folder, const std::string& name, Mistakes& mistakes) {
    std::vector<SourceFile> files;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        fs::path path = entry.path().lexically_relative(folder);
        if (!entry.is_regular_file() || path.filename().string().starts_with('.') || path.extension() == ".md") continue;
        // For "menu/ok.svg" in the folder "ui", place is "content/ui/menu/ok.svg", ending ".svg"
        // and the file's path "menu/ok". Place and ending are taken first, as replace_extension
        // changes path itself.
        std::string place = fmt::format("content/{}/{}", name, path.generic_string()), ending = path.extension().string();
        SourceFile file{path.replace_extension().generic_string(), ending, place, ReadWholeFile(entry.path())};
        if (ending == ".texts") std::ranges::move(SplitTexts(file, mistakes), std::back_inserter(files));
        else files.push_back(std::move(file));
    }
    // The directory iterator promises no order, but the recipe depends on it. Sorted, the same
    // files give the same recipe on each run.
    std::stable_sort(files.begin(), files.end(), [](auto& a, auto& b) { return a.place < b.place; });
    return files;
}

class ContentBuild {
 public:
    explicit ContentBuild(const ContentWish& wish) : wish(wish) {
        for (const auto& entry : fs::directory_iterator(wish.content))
            if (std::string name = entry.path().filename().string(); entry.is_directory())
                folders[name] = ReadFolder(entry.path(), name, report.mistakes);
        // Scenes come before plans, so that CheckPlans sees the split scenes in place of the
        // .scenes files. The workshop comes last, because it is given the letters of the texts
        // from all folders.
        MakeScenes();
        CheckPlans();
        std::vector<TextLetters> texts;
        for (auto& [name, files] : folders)
            for (const SourceFile& file : files)
                if (file.ending == ".json" || file.ending == ".xml" || file.ending == ".txt")
                    texts.push_back(LettersOf(file.Name(), file.bytes));
        workshop.emplace(wish.content / "palette.svg", wish.sounds, wish.cache, std::move(texts));
    }

    ContentReport Run() {
        std::vector<Order> orders = WriteOrders();
        report.bundles = static_cast<int>(orders.size());
        // Needs the full list of orders: after the next step those that are up to date are missing
        // from it, and their bundles would be deleted.
        RemoveOthers(orders);
        // What stays in the list is to be made: a bundle whose stored recipe differs from the one
        // just worked out.
        std::erase_if(orders, [&](const Order& order) { return RecipeOfBundle(FileOf(order)) == order.recipe; });
        report.made = static_cast<int>(orders.size());
        MakeFiles(orders);
        InParallel(wish.jobs, orders.size(), [&](size_t i) { Pack(orders[i]); });
        if (!orders.empty() || !fs::exists(wish.output / wish.list)) WriteList();
        // A folder with a small bundle goes through the work twice and can tell the same mistake
        // twice. Sorting brings equal ones together, as unique needs, and makes the report
        // independent of which thread was first.
        std::sort(report.mistakes.begin(), report.mistakes.end());
        report.mistakes.erase(std::unique(report.mistakes.begin(), report.mistakes.end()), report.mistakes.end());
        // A member is not moved by a plain return. It is left emptied, so Run is good for one
        // call.
        return std::move(report);
    }

 private:
    // Scripts name things of all bundles.
    void MakeScenes() {
        StoryNames names;
        for (auto& [name, files] : folders)
            for (const SourceFile& file : files) names.Read(file);
        for (auto& [name, files] : folders) {
            // Gathered apart, because adding to files while walking through it would invalidate
            // the loop. They go behind the sorted files, in an order that is again the same on
            // each run.
            std::vector<SourceFile> scenes;
            for (const SourceFile& file : files)
                if (file.ending == ".scenes") std::ranges::move(SplitScenes(file, names, report.mistakes), std::back_inserter(scenes));
            std::erase_if(files, [](const SourceFile& file) { return file.ending == ".scenes"; });
            std::ranges::move(scenes, std::back_inserter(files));
        }
    }

    void CheckPlans() {
        // The names of all folders are read before the first plan is checked, so a plan can name
        // what stands in a later folder.
        PlanNames names;
        for (auto& [name, files] : folders)
            for (const SourceFile& file : files) names.Read(file);
        for (auto& [name, files] : folders)
            for (const SourceFile& file : files)
                if (file.path + file.ending == "quests.xml") CheckPlan(file, names, report.mistakes);
    }

    fs::path FileOf(const Order& order) const { return wish.output / (order.name + ".bundle"); }

    std::vector<Order> WriteOrders() {
        std::vector<Order> orders;
        for (auto& [name, files] : folders) {
            BundleSettings settings;
            for (const SourceFile& file : files)
                if (file.path + file.ending == "bundle.json")
                    settings = ReadSettings<BundleSettings>(file.place, file.bytes, report.mistakes);
            orders.push_back({.name = name, .files = &files});
            if (!settings.small.empty())
                orders.push_back({.name = name + settings.small, .files = &files, .scale = 0.5f});
        }
        InParallel(wish.jobs, orders.size(), [&](size_t i) {
            Order& order = orders[i];
            // Starts from the version and the scale, "1.000000" or "0.500000", so the two bundles
            // of one folder have different recipes. Each file is then hashed together with the
            // result so far, which makes names, contents and order count. Settings files are in it
            // too, though nothing is made from them.
            order.recipe = HashOf({wish.toolVersion, std::to_string(order.scale)});
            for (const SourceFile& file : *order.files)
                order.recipe = HashOf({order.recipe, file.place, file.bytes, workshop->Surroundings(file)});
        });
        return orders;
    }

    void MakeFiles(std::vector<Order>& orders) {
        // The pointer stays good as long as orders is neither resized nor sorted, which holds
        // until MakeFiles returns.
        struct Task {
            Order* order;
            size_t index;
            const SourceFile& File() const { return (*order->files)[index]; }
        };
        std::vector<Task> tasks;
        for (Order& order : orders) {
            ReadDrawingRules(order);
            // One slot for each file, settings files included, so that made, settings and files
            // share their indexes. Each task writes to its own slot and needs no lock.
            order.made.resize(order.files->size());
            for (size_t i = 0; i < order.files->size(); ++i)
                if (!IsSettings((*order.files)[i])) tasks.push_back({&order, i});
        }
        // Slow things first, so that nothing long is left for the end.
        std::stable_sort(tasks.begin(), tasks.end(), [](const Task& a, const Task& b) {
            // Slowness decides, then size: (2, 10) comes before (1, 900).
            return std::pair(Workshop::Slowness(a.File()), a.File().bytes.size()) >
                   std::pair(Workshop::Slowness(b.File()), b.File().bytes.size());
        });
        InParallel(wish.jobs, tasks.size(), [&](size_t i) {
            auto [order, index] = tasks[i];
            order->made[index] = workshop->Make((*order->files)[index], order->settings[index]);
        });
    }

    static bool IsSettings(const SourceFile& file) {
        // An atlas.json counts in any folder, bundle.json just at the top, where its path is
        // "bundle" alone. Other .json files are content and are made.
        return file.ending == ".json" && (file.Name() == "atlas" || file.path == "bundle");
    }

    void ReadDrawingRules(Order& order) {
        DrawingRules rules;
        for (const SourceFile& file : *order.files)
            if (file.Name() + file.ending == "atlas.json")
                rules.Read(file.Folder(), file.place, file.bytes, order.mistakes);
        for (const SourceFile& file : *order.files) {
            // Added before the check of the ending, so that files other than drawings get an entry
            // as well and the indexes stay in step.
            DrawingSettings& settings = order.settings.emplace_back();
            if (file.ending != ".svg") continue;
            settings = rules.For(file.path, order.mistakes);
            // A rule's scale of 2 becomes 1 in the small bundle, whose order has 0.5.
            settings.scale *= order.scale;
        }
        // Has to wait until For has seen the drawings, as that is what marks a rule as used.
        rules.ReportUnused(order.mistakes);
    }

    void Pack(Order& order) {
        BundleWriter writer;
        std::vector<Picture> pictures;
        // Goes by the order of the source files, not by which thread was done first, so the
        // bundle's contents keep a fixed order.
        for (Made& made : order.made) {
            for (const SourceFile& file : made.files) writer.Add(file.path, file.ending, file.place, file.bytes);
            std::move(made.pictures.begin(), made.pictures.end(), std::back_inserter(pictures));
            std::move(made.mistakes.begin(), made.mistakes.end(), std::back_inserter(order.mistakes));
        }
        AddPictures(pictures, writer);
        // The '?' text is no hash, so the comparison in Run finds a difference next time and the
        // bundle is made again. It is still written now, with what could be made.
        if (!order.mistakes.empty())
            order.recipe.assign(order.recipe.size(), '?');   // so the mistakes are told until they are mended
        WriteWholeFile(FileOf(order), writer.Pack(order.recipe));
        // Several bundles are packed at once, and the report is the one thing they share.
        std::lock_guard guard(lock);
        std::move(order.mistakes.begin(), order.mistakes.end(), std::back_inserter(report.mistakes));
    }

    void RemoveOthers(const std::vector<Order>& orders) const {
        fs::create_directories(wish.output);
        // Collected first, since it is not specified whether a directory iterator notices files
        // removed while it runs.
        std::vector<fs::path> gone;
        for (const auto& entry : fs::directory_iterator(wish.output))
            if (entry.path().extension() == ".bundle" &&
                std::none_of(orders.begin(), orders.end(),
                             [&](const Order& order) { return FileOf(order) == entry.path(); }))
                gone.push_back(entry.path());
        for (const fs::path& path : gone) fs::remove(path);
    }

    void WriteList() const {
        Json data = Json::Object();
        // A set, so that the list is sorted by path and not in the order of the directory. It
        // takes in bundles of earlier runs too, not just those made now.
        std::set<fs::path> files;
        for (const auto& entry : fs::directory_iterator(wish.output))
            if (entry.path().extension() == ".bundle") files.insert(entry.path());
        for (const fs::path& path : files) {
            const std::string bytes = ReadWholeFile(path);
            Json& bundle = data.Set(path.stem().string(), Json::Object());
            bundle.Set("v", 1);
            bundle.Set("fs", static_cast<int64_t>(bytes.size()));
            bundle.Set("crc", std::to_string(Crypto::Crc32(bytes)));
            bundle.Set("isExist", "True");
        }
        Json list = Json::Object();
        list.Set("status", "ok");
        list.Set("data", std::move(data));
        WriteWholeFile(wish.output / wish.list, list.Write(1));
    }

    // A reference: the caller's wish has to outlive this object, as it does in BuildContent.
    const ContentWish& wish;
    std::map<std::string, std::vector<SourceFile>> folders;
    // Optional because it can be built only after the constructor has read the folders.
    std::optional<Workshop> workshop;
    ContentReport report;
    std::mutex lock;
};

}   // namespace

ContentReport BuildContent(const ContentWish& wish) {
    // Held until the result is ready, so that reading old recipes, deleting and writing happen as
    // one turn. It also makes the folder if there is none.
    FolderLock lock(wish.output);   // a build and a check may both want new bundles
    return ContentBuild(wish).Run();
}
