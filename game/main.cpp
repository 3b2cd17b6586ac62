#include <fmt/format.h>

#include <cstdio>
#include <functional>
#include <map>
#include <string>

#include "engine/platform/Window.h"
#include "engine/scene/World.h"
#include "game/Launch.h"
#include "game/devtools/Show.h"
#include "game/devtools/creator/OpenCreator.h"
#include "game/devtools/stories/StoryPlayer.h"

// ./play reads it from here.
static constexpr const char* kHelp = R"(brambu                         plays the game

  --size 1080x1920             of the window or picture, in pixels
  --data FOLDER                keeps the player's files there
  --language DE                as if it had been chosen in the settings, by its code
  --seed 7                     for chance; the same one gives the same game
  --tester                     with the test panel in the settings, and a shop that takes no money
  --debug                      tells in the log what it decides and why, such as why a fruit does not move

brambu --show NAME             shows one window, object or scene alone, by the name of its template
  --picture out.png            writes a picture of it and ends
  --seconds 2                  lets it live so long before the picture

brambu --create [LEVEL]        draws levels, those of the project that it was built from

brambu --story FILE            plays a story, without display; ends with 0 when all of it came true
brambu --phrases               prints all that a story can say
)";

namespace {

struct Options {
    Launch launch;
    ShowOptions show;
    std::string story;
    bool wantsHelp = false, wantsPhrases = false, wantsCreator = false;
    int createdLevel = -1;   // a new one
    std::string mistake;

    Options(int count, char** arguments) {
        for (int i = 1; i < count && mistake.empty(); ++i) {
            const std::string name = arguments[i];
            if (name == "--help" || name == "-h") wantsHelp = true;
            else if (name == "--phrases") wantsPhrases = true;
            else if (name == "--tester") launch.isTester = true;
            else if (name == "--debug") launch.isDebug = true;
            else if (name == "--create") wantsCreator = true, i += TakeLevel(i + 1 < count ? arguments[i + 1] : "");
            else if (!kValues.contains(name)) mistake = fmt::format("There is no option {}", name);
            else if (i + 1 == count) mistake = fmt::format("{} needs a value", name);
            else if (!kValues.at(name)(*this, arguments[++i])) mistake = fmt::format("{} cannot be {}", name, arguments[i]);
        }
        if (mistake.empty() && !show.picture.empty() && show.address.empty()) mistake = "--picture of what? Add --show NAME";
    }

 private:
    using Take = std::function<bool(Options&, const char* value)>;
    static Take Text(std::function<std::string&(Options&)> field) {
        return [field](Options& options, const char* value) { return !(field(options) = value).empty(); };
    }
    // How many arguments it took.
    int TakeLevel(const char* value) {
        int level;
        char end;
        if (std::sscanf(value, "%d%c", &level, &end) != 1 || level < 0 || level > 999) return 0;
        createdLevel = level;
        return 1;
    }
    static bool TakeSize(Options& options, const char* value) {
        Vec2& size = options.launch.size;
        char end;
        return std::sscanf(value, "%fx%f%c", &size.x, &size.y, &end) == 2 && size.x >= 1 && size.y >= 1;
    }
    static bool TakeSeed(Options& options, const char* value) {
        unsigned long long seed;
        char end;
        if (std::sscanf(value, "%llu%c", &seed, &end) != 1) return false;
        options.launch.seed = seed;
        return true;
    }
    static bool TakeSeconds(Options& options, const char* value) {
        char end;
        return std::sscanf(value, "%f%c", &options.show.seconds, &end) == 1 && options.show.seconds >= 0;
    }
    static const std::map<std::string, Take> kValues;
};

const std::map<std::string, Options::Take> Options::kValues = {
    {"--size", TakeSize},
    {"--seed", TakeSeed},
    {"--seconds", TakeSeconds},
    {"--data", Text([](Options& o) -> std::string& { return o.launch.dataFolder; })},
    {"--language", Text([](Options& o) -> std::string& { return o.launch.language; })},
    {"--show", Text([](Options& o) -> std::string& { return o.show.address; })},
    {"--picture", Text([](Options& o) -> std::string& { return o.show.picture; })},
    {"--story", Text([](Options& o) -> std::string& { return o.story; })},
};

int Play(const Launch& launch) {
    auto window = launch.OpenForPlayer();
    if (!window) return 1;
    World world;
    launch.Prepare(world, window.get());
    world.scenes.LoadNow(launch.scene);
    RunFrames(world, *window);
    return 0;
}

}   // namespace

int main(int count, char** arguments) {
    const Options options(count, arguments);
    if (!options.mistake.empty()) {
        fmt::print(stderr, "{}. --help tells more.\n", options.mistake);
        return 2;
    }
    if (options.wantsHelp) return fmt::print("{}", kHelp), 0;
    if (options.wantsPhrases) return PrintStoryPhrases(), 0;
    if (options.wantsCreator) return Create(options.launch, options.createdLevel);
    if (!options.story.empty()) return PlayStory(options.story, options.launch);
    if (!options.show.address.empty()) return Show(options.show, options.launch);
    return Play(options.launch);
}
