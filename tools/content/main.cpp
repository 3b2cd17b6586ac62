// content-tool CONTENT OUTPUT [--cache FOLDER] [--list NAME] [--jobs N] [--mistakes allowed]
// Makes the bundles that the game reads and prints every mistake with its file and line. Then it ends with 1, unless
// mistakes are allowed: one slip in a text must not keep everybody from building the game.

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <thread>

#include "engine/base/Log.h"
#include "tools/content/Cache.h"
#include "tools/content/Command.h"
#include "tools/content/ContentBuild.h"

namespace fs = std::filesystem;

// The tool is as new as its sources and those that say how bundles and textures are written. When they changed after it
// was linked, by a merge in the midst of a build, its work is not theirs: it gets a hash of its own and is made again.
static std::string HashOfSources(const fs::path& root) {
    std::vector<fs::path> sources{root / "engine/assets/Bundle.cpp", root / "engine/graphics/Texture.cpp"};
    for (const auto& entry : fs::directory_iterator(root / "tools/content")) sources.push_back(entry.path());
    std::sort(sources.begin(), sources.end());
    std::string hash;
    for (const fs::path& source : sources) hash = HashOf({hash, ReadWholeFile(source)});
    const auto linked = fs::last_write_time("/proc/self/exe");
    if (std::ranges::any_of(sources, [&](const fs::path& source) { return fs::last_write_time(source) > linked; }))
        hash = HashOf({hash, std::to_string(linked.time_since_epoch().count())});
    return hash;
}

int main(int count, char** arguments) {
    std::vector<std::string> folders;
    std::map<std::string, std::string> options;
    for (int i = 1; i < count; ++i) {
        std::string argument = arguments[i];
        if (argument.starts_with("--") && i + 1 < count)
            options[argument] = arguments[++i];
        else
            folders.push_back(argument);
    }
    if (folders.size() != 2) {
        std::fputs("content-tool CONTENT OUTPUT [--cache FOLDER] [--list NAME] [--jobs N] [--mistakes allowed]\n",
                   stderr);
        return 2;
    }
    const fs::path content = folders[0], root = fs::absolute(content).parent_path();
    const char* shared = std::getenv("BRAMBU_CONTENT_CACHE");
    const int jobs = options.count("--jobs") ? std::atoi(options["--jobs"].c_str())
                                             : static_cast<int>(std::thread::hardware_concurrency());
    Log::Print(false);
    try {
        auto start = std::chrono::steady_clock::now();
        ContentReport report = BuildContent({
            .content = content,
            .output = folders[1],
            .cache = shared && *shared          ? shared
                     : options.count("--cache") ? options["--cache"]
                                                : folders[1] + "/cache",
            .sounds = root / "tools/sound/render.py",
            .list = options.count("--list") ? options["--list"] : "bundles.json",
            .toolVersion = HashOfSources(root),
            .jobs = std::clamp(jobs, 1, 8),
        });
        std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
        for (const std::string& mistake : report.mistakes) std::fprintf(stderr, "%s\n", mistake.c_str());
        if (report.made)
            std::printf("content: %d of %d bundles made in %.1f s\n", report.made, report.bundles, seconds.count());
        return report.mistakes.empty() || options["--mistakes"] == "allowed" ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "content-tool: %s\n", error.what());
        return 1;
    }
}
