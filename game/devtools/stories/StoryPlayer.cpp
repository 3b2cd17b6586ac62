#include "game/devtools/stories/StoryPlayer.h"

#include <fmt/format.h>
#include <poll.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/platform/Files.h"
#include "game/Launch.h"
#include "game/devtools/stories/Disk.h"
#include "game/devtools/stories/StoryFile.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// The game runs in a process of its own, so that a kill in the story is a real one. The player waits for its end and
// lets the next process go on where the story stands.

static constexpr int kSecondsWithoutSignOfLife = 120;
static constexpr double kFirstMoment = 1736935200e3;   // a Wednesday morning: 2025-01-15 10:00 UTC

static void Empty(const std::filesystem::path& folder) {
    for (auto& entry : std::filesystem::directory_iterator(folder)) std::filesystem::remove_all(entry);
}

static void LinkFiles(const std::filesystem::path& from, const std::filesystem::path& to) {
    std::filesystem::create_directories(to);
    for (auto& entry : std::filesystem::directory_iterator(from)) {
        if (entry.is_directory()) LinkFiles(entry, to / entry.path().filename());
        else std::filesystem::create_symlink(entry, to / entry.path().filename());
    }
}

// --- in the process of the game

namespace {

class Scenario {
 public:
    Scenario(const std::vector<StoryStepLine>& steps, StoryStage& stage) : steps(steps), stage(stage), memory(stage.memory) {}

    // False when a step did not come true; it was told then.
    bool Play() {
        const int first = memory.step;
        for (int i = 0; i < first; ++i) {   // what an earlier process prepared
            auto step = StoryStep::Find(steps[i].text);
            if (step.phrase->holds == StoryStep::Holds::WholeStory) step.Do(stage);
        }
        while (memory.step < static_cast<int>(steps.size())) {
            if (!Do(steps[memory.step])) return false;
            ++memory.step;
        }
        return true;
    }

 private:
    bool Do(const StoryStepLine& step) {
        const int number = memory.step;
        std::exception_ptr end;
        try {
            try {
                StoryStep::Find(step.text).Do(stage);
            } catch (const GameEnded&) {
                end = std::current_exception();
            }
            auto error = stage.FindError(number);
            if (error) throw StoryFailure("the game reported an error: " + *error);
        } catch (...) {
            memory.goesOn = false;
            Tell(step, Describe(std::current_exception()));
            return false;
        }
        if (end) std::rethrow_exception(end);
        return true;
    }

    void Tell(const StoryStepLine& step, const std::string& why) {
        Say(fmt::format("{}: {}\n    {}", step.Place(), step.text, why));
        auto lines = stage.LogSince(std::max(0, memory.step - 1));
        if (!lines.empty()) Say("  The log of this step and the one before it:");
        for (size_t i = lines.size() > 30 ? lines.size() - 30 : 0; i < lines.size(); ++i) Say("    " + lines[i].text);
        try {
            if (stage.IsRunning()) Say("  The screen at that moment: " + stage.TakePicture(fmt::format("line {}", step.line)));
        } catch (const std::exception& error) {
            Say(fmt::format("  There is no picture: {}", error.what()));
        }
    }

    const std::vector<StoryStepLine>& steps;
    StoryStage& stage;
    StoryMemory& memory;
};

}   // namespace

[[noreturn]] static void RunProcess(const std::vector<StoryStepLine>& steps, StoryMemory& memory, const Launch& launch) {
    bool cameTrue = true;
    Log::Print(false);
    try {
        ::setenv("BRAMBU_DATA", launch.dataFolder.c_str(), 1);
        if (std::exchange(memory.isNewPlayer, false)) Empty(launch.dataFolder);
        if (!std::filesystem::exists(launch.streamingFolder)) LinkFiles(Folders().streaming, launch.streamingFolder);
        StoryStage stage(steps, memory, launch);
        cameTrue = Scenario(steps, stage).Play();
    } catch (const GameEnded&) {
    } catch (...) {
        Say(Describe(std::current_exception()));
        cameTrue = memory.goesOn = false;
    }
    std::exit(cameTrue ? 0 : 1);   // with all that a program does in the end
}

// --- in the player

namespace {

struct SharedMemory {
    StoryMemory& memory;
    SharedMemory() : memory(*new(Map()) StoryMemory) {}
    ~SharedMemory() { ::munmap(&memory, sizeof(StoryMemory)); }
    static void* Map() {
        void* place = ::mmap(nullptr, sizeof(StoryMemory), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        if (place == MAP_FAILED) throw StoryFailure("no memory for the story");
        return place;
    }
};

// A place for the player's files, unless one is given, and the game's package as this player has it: links to the files
// of the real one, so that a story can take some away.
struct StoryFolders {
    std::filesystem::path own;
    explicit StoryFolders(Launch& launch) {
        std::string name = std::filesystem::temp_directory_path() / "brambu-story-XXXXXX";
        if (!::mkdtemp(name.data())) throw StoryFailure("no folder for the player's files");
        own = name;
        if (launch.dataFolder.empty()) launch.dataFolder = own / "player";
        launch.streamingFolder = own / "streaming";
        std::filesystem::create_directories(launch.dataFolder);
    }
    ~StoryFolders() {
        std::error_code error;
        std::filesystem::remove_all(own, error);
    }
};

}   // namespace

// Its exit status as waitpid tells it; a process without a sign of life for too long is ended.
static int WaitForProcess(pid_t process, int lifeline, const StoryMemory& memory, bool& hangs) {
    int64_t seen = -1;
    for (int quietSeconds = 0; !hangs;) {
        pollfd end{lifeline, POLLIN, 0};
        int answer = ::poll(&end, 1, 1000);
        if (answer > 0) break;   // its end of the pipe closed with it
        quietSeconds = std::exchange(seen, memory.signsOfLife) == memory.signsOfLife ? quietSeconds + 1 : 0;
        hangs = quietSeconds >= kSecondsWithoutSignOfLife;
    }
    if (hangs) ::kill(process, SIGKILL);
    int status = 0;
    while (::waitpid(process, &status, 0) < 0 && errno == EINTR) {}
    return status;
}

static bool RunUntilItEnds(const std::vector<StoryStepLine>& steps, StoryMemory& memory, const Launch& launch) {
    while (true) {
        memory.goesOn = false;
        int lifeline[2];
        if (::pipe(lifeline) != 0) throw StoryFailure("no pipe to the game");
        pid_t process = ::fork();
        if (process < 0) throw StoryFailure("no process for the game");
        if (process == 0) {
            ::close(lifeline[0]);
            RunProcess(steps, memory, launch);
        }
        ::close(lifeline[1]);
        bool hangs = false;
        int status = WaitForProcess(process, lifeline[0], memory, hangs);
        ::close(lifeline[0]);

        bool wasKilled = WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL;
        bool endedWell = WIFEXITED(status) && WEXITSTATUS(status) == 0;
        if (memory.goesOn && !hangs && (wasKilled || endedWell)) continue;
        if (endedWell) return true;
        if (WIFEXITED(status) && WEXITSTATUS(status) == 1 && !memory.goesOn) return false;   // it told why

        const int last = static_cast<int>(steps.size()) - 1;
        const StoryStepLine& step = steps[std::min(memory.goesOn ? memory.step - 1 : memory.step.load(), last)];
        std::string why = hangs                 ? fmt::format("the game hangs: no frame in {} seconds", kSecondsWithoutSignOfLife)
                          : WIFSIGNALED(status) ? fmt::format("the game crashed: {}", ::strsignal(WTERMSIG(status)))
                                                : fmt::format("the game ended with {}", WEXITSTATUS(status));
        Say(fmt::format("{}: {}\n    {}", step.Place(), step.text, why));
        return false;
    }
}

// "{way:left|right}" reads as "(left|right)", "[{whole:whole}]" as "[whole]".
static std::string AsPeopleReadIt(std::string pattern) {
    for (size_t mark; (mark = pattern.find(':')) != std::string::npos;) {
        size_t start = pattern.rfind('{', mark), end = pattern.find('}', mark);
        std::string choices = pattern.substr(mark + 1, end - mark - 1);
        pattern.replace(start, end + 1 - start, choices.find('|') == std::string::npos ? choices : "(" + choices + ")");
    }
    return pattern;
}

// The phrases that begin with a word like the step's first one.
static std::vector<std::string> PhrasesLike(const std::string& step) {
    const std::string wanted = Plain(step.substr(0, step.find(' ')));
    std::vector<std::string> alike;
    for (auto* phrase = StoryStep::First(); phrase; phrase = phrase->Next()) {
        std::string_view words = phrase->text;
        words = words.substr(0, words.find(' '));
        for (size_t at = 0; at < words.size();) {   // "(tap|click|touch)"
            size_t end = std::min(words.find_first_of("(|)", at), words.size());
            if (end > at && Difference(words.substr(at, end - at), wanted) < 2) alike.push_back(AsPeopleReadIt(phrase->text));
            at = end + 1;
        }
    }
    return alike;
}

static bool CheckSteps(const std::vector<StoryStepLine>& steps) {
    bool good = true;
    for (const StoryStepLine& step : steps) {
        if (StoryStep::Find(step.text).phrase) continue;
        good = false;
        Say(fmt::format("{}: {}\n    nobody knows this step", step.Place(), step.text));
        for (const std::string& phrase : PhrasesLike(step.text)) Say("    known: " + phrase);
    }
    if (!good) Say("--phrases prints all that a story can say.");
    return good;
}

int PlayStory(const std::string& file, Launch launch) {
    try {
        const std::vector<StoryStepLine> steps = ReadStory(file);
        if (!CheckSteps(steps)) return 1;
        if (steps.empty()) throw StoryFailure(file + ": nothing happens in this story");
        StoryFolders folders(launch);
        if (!launch.seed) launch.seed = 1;
        SharedMemory shared;
        shared.memory.utcMilliseconds = kFirstMoment;
        shared.memory.hasPlayed = !std::filesystem::is_empty(launch.dataFolder);
        return RunUntilItEnds(steps, shared.memory, launch) ? 0 : 1;
    } catch (const StoryFailure& failure) {
        Say(failure.what());
        return 1;
    }
}

template <class Phrase>
static void Print(const char* title) {
    std::vector<std::string> texts;
    for (const Phrase* phrase = Phrase::First(); phrase; phrase = phrase->Next()) texts.push_back(AsPeopleReadIt(phrase->text));
    std::sort(texts.begin(), texts.end());
    fmt::print("{}\n", title);
    for (const std::string& text : texts) fmt::print("    {}\n", text);
}

void PrintStoryPhrases() {
    fmt::print(
        "(a|b) one of these   [a] may be missing   {{a}} your own words, in quotes where they would be misread\n"
        "Letter case, and the words a, an and the, do not matter.\n\n");
    Print<StoryStep>("Steps, one a line");
    Print<StoryQuestion>("Questions: print, expect and wait for their answers");
    Print<StoryPlace>("Places: tap them, drag from one to another");
    fmt::print("Around steps\n    first play {{file}}\n    repeat {{count}} times ... end\n    for each {{name}} in {{a}}, {{b}} ... end\n");
}
