// try-levels [level...] [--games 100] [--jobs N] [--share 50]: plays levels as they now lie in content/ and prints who wins
// them. With --share 86 "needs" are the moves with which 86 of 100 games would be won.
// A level is 12, 15-20, or a file's name: st019_b. A folder stands for all in it: event/songfair. Without any it takes the
// main row. "--random 300" takes so many that chance draws from all pieces, "random 17" one of them. Ends with 1 when a
// board hangs.

#include <fmt/format.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <functional>
#include <string>
#include <thread>
#include <vector>

#include "tests/game/match3/levels/player/TestPlayer.h"

using Way = TestPlayer::Way;

// Pads to three digits: 7 gives "st007", 12 gives "st012", so that sorted names also stand in the
// order of their numbers.
static std::string FileOf(int level) { return fmt::format("st{:03}", level); }

namespace {

// A game that was played. The players, each a process of its own, write them into memory that all share.
struct Outcome {
    // Set last, once the other fields are filled. As long as it is false, the rest of the outcome
    // must not be relied on.
    std::atomic<bool> isDone;
    bool won, hung;
    int given, needed, left;
    // Text lies here in place, since a std::string would hold a pointer into the memory of the one
    // process that wrote it.
    char trouble[400];
};

struct Options {
    std::vector<std::string> levels;
    int games = 100;
    int jobs = static_cast<int>(std::thread::hardware_concurrency());
    int share = 50;   // percent
};

// Forks the players, who draw games from a common counter, while the parent only waits, sums up
// the outcomes and prints them level by level.
class Tournament {
 public:
    // Each level is played in two ways: 3 levels with 100 games make 600 outcomes. `options` must
    // stay declared before `size`, which is reckoned from it after `wanted` was moved away.
    explicit Tournament(Options wanted) : options(std::move(wanted)), size(options.levels.size() * 2 * static_cast<size_t>(options.games)) {
        // Has to be mapped before the fork for all to see the same pages. They come zeroed, so the
        // counter starts at 0 and no game is done, though no constructor runs.
        void* memory = mmap(nullptr, sizeof(std::atomic<size_t>) + size * sizeof(Outcome), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        if (memory == MAP_FAILED) throw std::runtime_error("there is not enough memory");
        next = static_cast<std::atomic<size_t>*>(memory);
        outcomes = reinterpret_cast<Outcome*>(next + 1);
    }
    bool Run();   // false when there was any trouble

 private:
    void PlayAll();
    bool IsAnyonePlaying();
    bool PrintLevel(size_t level);
    std::string Describe(size_t level, Way way, std::string& troubles) const;
    // Outcomes lie by level, then way, then game: with 100 games, level 2 and the way of value 1
    // begin at (2 * 2 + 1) * 100 = 500. PlayAll takes the number apart in the same manner, so
    // change both together.
    Outcome* Games(size_t level, Way way) const { return outcomes + (level * 2 + static_cast<size_t>(way)) * static_cast<size_t>(options.games); }

    const Options options;
    const size_t size;
    std::atomic<size_t>* next = nullptr;   // game that nobody has taken yet
    Outcome* outcomes = nullptr;
    // Children that were forked and not yet reaped.
    int playing = 0;
};

}   // namespace

void Tournament::PlayAll() {
    // The process id keeps the players' folders apart. The variable is set before the player is
    // made, and the inner block ends the player before its folder is removed.
    const std::string folder = fmt::format("{}/brambu-levels-{}", std::filesystem::temp_directory_path().string(), getpid());
    setenv("BRAMBU_DATA", folder.c_str(), 1);
    {
        TestPlayer player;
        // The atomic step gives each number to one process only. Games are taken in rising order,
        // so the first levels tend to be done first, as Run prints them.
        for (size_t game; (game = (*next)++) < size;) {
            // With 100 games, number 250 gives row 2 and seed 51: level 1, way 0, and the game
            // that Describe would call 51.
            const size_t row = game / static_cast<size_t>(options.games);
            const int seed = static_cast<int>(game % static_cast<size_t>(options.games)) + 1;
            auto result = player.Play(options.levels[row / 2], static_cast<Way>(row % 2), seed, TestPlayer::Limits::Measured);
            Outcome& outcome = outcomes[game];
            outcome.won = result.won;
            outcome.hung = !result.trouble.empty();
            outcome.given = result.given;
            outcome.needed = result.needed;
            outcome.left = result.left;
            // At most 399 characters are copied. The last byte stays zero from the mapping, as
            // each outcome is written just once.
            std::strncpy(outcome.trouble, result.trouble.c_str(), sizeof outcome.trouble - 1);
            outcome.isDone = true;
        }
    }
    std::error_code error;
    std::filesystem::remove_all(folder, error);
}

bool Tournament::IsAnyonePlaying() {
    while (playing > 0 && waitpid(-1, nullptr, WNOHANG) > 0) --playing;
    return playing > 0;
}

// So many percent of the values are not above it.
static int Reach(std::vector<int> values, int percent = 50) {
    if (values.empty()) return 0;
    // 100 values at 86 percent give index 86; at 100 percent the index would be 100 and is held at
    // 99.
    auto last = values.begin() + static_cast<std::ptrdiff_t>(std::min(values.size() - 1, values.size() * static_cast<size_t>(percent) / 100));
    std::ranges::nth_element(values, last);
    return *last;
}

// Returns three cells of the row and appends to `troubles`, which stays empty when all went well.
std::string Tournament::Describe(size_t level, Way way, std::string& troubles) const {
    constexpr int kMostTold = 3;
    std::vector<int> needed, left;
    std::string told;
    int won = 0, hung = 0;
    const Outcome* games = Games(level, way);
    for (int i = 0; i < options.games; ++i) {
        const Outcome& game = games[i];
        // A game not done by now was left behind by a process that ended, as Run waits for the
        // others.
        if (!game.isDone || game.hung) {
            const char* what = game.isDone ? game.trouble : "the game ended by itself\n";
            if (++hung <= kMostTold) told += fmt::format("    game {}: {}", i + 1, what);
        }
        won += game.won;
        needed.push_back(game.needed);
        if (game.won) left.push_back(game.left);
    }
    if (hung > 0) troubles += fmt::format("  {} of {} games hang where he {}:\n{}", hung, options.games, way == Way::Aims ? "aims" : "is careless", told);
    const double percent = 100. * won / options.games;
    // 199 of 200 would be rounded to 100, so it is printed as 99.50.
    const int digits = won < options.games && percent > 99 ? 2 : 0;   // 100 % means that nobody lost
    return fmt::format(" {:.{}f} % | {} | {} |", percent, digits, Reach(needed, options.share), left.empty() ? "" : std::to_string(Reach(left)));
}

bool Tournament::PrintLevel(size_t level) {
    int number = 0;
    const std::string& name = options.levels[level];
    // "st019_b" also scans as 19, but differs from "st019" and so keeps its whole name.
    const bool isNumber = std::sscanf(name.c_str(), "st%d", &number) == 1 && name == FileOf(number);
    std::string troubles, row = fmt::format("| {} | {} |", isNumber ? std::to_string(number) : name, Games(level, Way::Aims)->given);
    for (Way way : {Way::Aims, Way::Careless}) row += Describe(level, way, troubles);
    std::printf("%s\n%s", row.c_str(), troubles.c_str());
    std::fflush(stdout);
    return troubles.empty();
}

bool Tournament::Run() {
    std::printf(
        "| Level | Moves | Who aims wins | needs | has left | Who is careless wins | needs | has left |\n"
        "|---|---|---|---|---|---|---|---|\n");
    // Without this, each child would inherit the header in its buffer and print it again when it
    // flushes.
    std::fflush(stdout);
    for (; playing < options.jobs; ++playing) {
        if (fork() != 0) continue;
        PlayAll();
        std::fflush(nullptr);
        // Leaves at once, so a child neither goes on with the parent's loop nor runs its exit
        // handlers.
        _exit(0);
    }
    bool isFine = true;
    for (size_t level = 0; level < options.levels.size(); ++level) {
        const Outcome* first = Games(level, Way::Aims);
        // Both ways of a level lie side by side, so one span of twice the games covers them.
        auto isPlayed = [&] { return std::all_of(first, first + 2 * options.games, [](const Outcome& game) { return game.isDone.load(); }); };
        while (IsAnyonePlaying() && !isPlayed()) std::this_thread::sleep_for(std::chrono::milliseconds(20));
        isFine &= PrintLevel(level);
    }
    while (IsAnyonePlaying()) std::this_thread::sleep_for(std::chrono::milliseconds(5));
    return isFine;
}

// --- what is wanted

static std::string PathOf(const std::string& folder) { return "content/settings_levels/Levels/" + folder; }

// `folder` is empty or ends with a slash, because it is put straight before the name.
static std::vector<std::string> FindAllLevels(const std::string& folder) {
    std::vector<std::string> levels;
    for (auto& file : std::filesystem::directory_iterator(PathOf(folder)))
        if (std::string name = file.path().stem(); name.starts_with("st") && file.path().extension() == ".json") levels.push_back(folder + name);
    std::ranges::sort(levels);
    return levels;
}

static Options ReadOptions(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        // The range is tried before the single number, since "15-20" would also scan as 15.
        const std::string word = arguments[i];
        int first = 0, last = 0;
        if (word == "--games" && i + 1 < count) options.games = std::atoi(arguments[++i]);
        else if (word == "--jobs" && i + 1 < count) options.jobs = std::atoi(arguments[++i]);
        else if (word == "--share" && i + 1 < count) options.share = std::clamp(std::atoi(arguments[++i]), 1, 100);
        else if (word == "--random" && i + 1 < count)
            for (int number = 1, most = std::atoi(arguments[++i]); number <= most; ++number) options.levels.push_back(fmt::format("random {}", number));
        else if (std::sscanf(word.c_str(), "%d-%d", &first, &last) == 2)
            for (; first <= last; ++first) options.levels.push_back(FileOf(first));
        else if (std::sscanf(word.c_str(), "%d", &first) == 1) options.levels.push_back(FileOf(first));
        else if (!std::filesystem::is_directory(PathOf(word))) options.levels.push_back(word);
        else
            for (const std::string& level : FindAllLevels(word + "/")) options.levels.push_back(level);
    }
    if (options.levels.empty()) options.levels = FindAllLevels("");
    // Both the split of game numbers and the percentage divide by this, and atoi makes 0 of a word
    // that is no number.
    options.games = std::max(options.games, 1);
    // hardware_concurrency may return 0, and then nobody would play.
    options.jobs = std::max(options.jobs, 1);
    return options;
}

int main(int count, char** arguments) { return Tournament(ReadOptions(count, arguments)).Run() ? 0 : 1; }
