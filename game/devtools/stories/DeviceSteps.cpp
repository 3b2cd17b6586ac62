#include <fmt/format.h>

#include <cstdio>
#include <filesystem>

#include "engine/graphics/Screen.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "game/devtools/stories/Disk.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// The player's device: its screen and language, its preferences, and the game's files on its disk.

static void SetScreen(StoryStage& stage, const Words& words) {
    float width = 0, height = 0;
    if (std::sscanf(words["size"].c_str(), "%f%*[ x,]%f", &width, &height) != 2 || width < 1 || height < 1)
        throw StoryFailure(fmt::format("'{}' is no size: write for example 1080x1920", words["size"]));
    stage.SetScreenSize({width, height});
}

static void SetCameraHole(StoryStage& stage, const Words& words) {
    const auto pixels = static_cast<float>(words.Number("pixels"));
    Screen::Margins margins;
    const std::string edge = Plain(words["edge"]);
    (edge == "left" ? margins.left : edge == "right" ? margins.right
                                 : edge == "bottom"  ? margins.bottom
                                                     : margins.top) = pixels;
    stage.world.Part<Screen>().SetMargins([margins] { return margins; });
}

// --- preferences

static void SetPreference(StoryStage& stage, const Words& words) {
    Preferences& preferences = stage.world.Part<Preferences>();
    const std::string name = words["name"], value = words["value"];
    auto number = words.AsWritten("value").starts_with('"') ? std::nullopt : AsNumber(value);
    if (!number) preferences.SetText(name, value);
    else if (value.find('.') == std::string::npos) preferences.SetInt(name, static_cast<int>(*number));
    else preferences.SetFloat(name, static_cast<float>(*number));
}

static std::string ReadPreference(const Preferences& preferences, const std::string& name) {
    if (!preferences.Has(name)) return "missing";
    if (preferences.GetInt(name, 0) == preferences.GetInt(name, 1)) return std::to_string(preferences.GetInt(name));
    if (preferences.GetFloat(name, 0) == preferences.GetFloat(name, 1)) return fmt::format("{:g}", preferences.GetFloat(name));
    return preferences.GetText(name);
}

static std::string PrintPreferences(StoryStage& stage, const Words&) {
    std::string text;
    const Preferences& preferences = stage.world.Part<Preferences>();
    for (const std::string& key : preferences.Keys()) text += fmt::format("{} = {}\n", key, ReadPreference(preferences, key));
    return text;
}

// --- files

static std::string PathOf(StoryStage& stage, const Words& words) { return Files::Join(stage.world.Part<Folders>().persistent, words["file"]); }

static void CutFile(StoryStage& stage, const Words& words) {
    std::error_code error;
    std::filesystem::resize_file(PathOf(stage, words), static_cast<uintmax_t>(words.Whole("count")), error);
    if (error) throw StoryFailure("the file cannot be cut: " + error.message());
}

// A folder in its place reads as an error.
static void WithholdFile(StoryStage& stage, const Words& words) {
    const std::string there = PathOf(stage, words), away = there + ".withheld";
    const bool comesBack = Plain(words["way"]) == "gives";
    if (comesBack) Files::Delete(there);
    if (!Files::Rename(comesBack ? away : there, comesBack ? there : away)) throw StoryFailure("there is no such file");
    if (!comesBack) Files::MakeFolder(there);
}

static std::string PrintFiles(StoryStage& stage, const Words&) {
    std::string text;
    for (const std::string& name : Files::List(stage.world.Part<Folders>().persistent)) text += name + "\n";
    return text;
}

// A bundle that did not arrive, or was lost.
static void SetBundle(StoryStage& stage, const Words& words) {
    const std::filesystem::path streaming = stage.world.Part<Folders>().streaming;
    const std::string name = words["bundle"] + ".bundle";
    const auto there = streaming / "AssetBundles" / name, away = streaming / "away" / name;
    const bool isMissing = Plain(words["way"]) == "lacks";
    std::error_code error;
    std::filesystem::create_directories(streaming / "away", error);
    if (!std::filesystem::exists(isMissing ? away : there)) std::filesystem::rename(isMissing ? there : away, isMissing ? away : there, error);
    if (error) throw StoryFailure(fmt::format("there is no bundle '{}'", words["bundle"]));
}

static const StoryStep deviceSteps[] = {
    {"set screen [size] to {size}", SetScreen, StoryStep::Holds::WholeStory},
    {"camera hole takes {pixels} pixels (at|on) {edge:top|left|right|bottom}", SetCameraHole, StoryStep::Holds::WholeStory},
    {"set [device] language to {language}",
     [](StoryStage& stage, const Words& words) { stage.world.Part<Device>().language = words["language"]; }, StoryStep::Holds::WholeStory},
    {"set [random] seed to {seed}",
     [](StoryStage& stage, const Words& words) { stage.world.random.Seed(static_cast<uint64_t>(words.Number("seed"))); },
     StoryStep::Holds::WholeStory},
    {"disk (is|has) {state:full|room again}",
     [](StoryStage&, const Words& words) { SetDiskFull(Plain(words["state"]) == "full"); }, StoryStep::Holds::WholeStory},

    {"package {way:lacks|has} [bundle] {bundle} [again]", SetBundle},

    {"set preference {name} to {value}", SetPreference},
    {"delete preference {name}", [](StoryStage& stage, const Words& words) { stage.world.Part<Preferences>().Delete(words["name"]); }},

    {"write {text} to file {file}",
     [](StoryStage& stage, const Words& words) {
         RoomForStory room;
         if (!Files::Write(PathOf(stage, words), words["text"])) throw StoryFailure("the file cannot be written");
     }},
    {"disk {way:withholds|gives} file {file} [again]", WithholdFile},
    {"cut file {file} to {count} bytes", CutFile},
    {"delete file {file}", [](StoryStage& stage, const Words& words) { Files::Delete(PathOf(stage, words)); }},
};

static const StoryQuestion deviceQuestions[] = {
    {"preference {name}",
     [](StoryStage& stage, const Words& words) { return ReadPreference(stage.world.Part<Preferences>(), words["name"]); }},
    {"preferences", PrintPreferences},
    {"files", PrintFiles},
    {"file {file}",
     [](StoryStage& stage, const Words& words) {
         auto read = Files::Read(PathOf(stage, words));
         return read ? read.bytes : "missing";
     }},
};
