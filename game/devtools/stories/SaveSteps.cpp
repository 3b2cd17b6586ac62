/*
 * Reads and writes the encrypted save on disk. The starting step puts a save in place and only
 * then starts the game, so the file is there when it begins; the questions go the other way,
 * decrypting the file and printing all of it or a part. Both directions take the key and the
 * vector from the general settings and must go on using the same ones.
 */
#include "engine/base/Json.h"
#include "engine/platform/Files.h"
#include "game/core/GeneralSettings.h"
#include "game/devtools/stories/ObjectText.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/save/StorageController.h"

// The player's save, in the file and not in the game's memory.

static const GeneralSettings& Settings() {
    auto* settings = GeneralSettings::Find();
    if (!settings) throw StoryFailure("the general settings are missing, and with them the key of the save");
    return *settings;
}
static std::string PathOfSave(StoryStage& stage, const char* name = LocalStorage::SAVE_FILENAME) {
    return Files::Join(stage.world.Part<Folders>().persistent, name);
}

static Json ReadSave(StoryStage& stage) {
    // Lets pending writes reach the disk first; otherwise the answer could show an older state.
    stage.FinishWriting();
    auto file = Files::Read(PathOfSave(stage));
    if (!file) file = Files::Read(PathOfSave(stage, LocalStorage::PREVIOUS_FILENAME));   // a game killed between the two begins with it
    if (!file) throw StoryFailure("there is no save");
    try {
        // A failure from Settings is a std::exception too, so it comes out below with "the save
        // cannot be read" in front.
        return Json::Parse(StringCipher::Decrypt(file.bytes, Settings().PP, Settings().initVector));
    } catch (const std::exception& error) {
        throw StoryFailure(std::string("the save cannot be read: ") + error.what());
    }
}

// A file beside the story, or the save itself in braces. What it leaves out is as in a new game.
static void StartWithSave(StoryStage& stage, const Words& words) {
    if (stage.memory.hasPlayed) stage.BecomeNewPlayer();
    // Taken with its quotes, because a leading '{' decides: {"level": 5} is the save itself, while
    // a quoted name starts with '"' and is a file.
    std::string text = words.AsWritten("save");
    if (!text.starts_with('{')) {
        auto file = Files::Read(stage.PathOf(words["save"]));
        if (!file) throw StoryFailure("there is no file " + stage.PathOf(words["save"]));
        text = std::move(file.bytes);
    }
    std::string mistake;
    Json save = Json::Parse(text, &mistake);
    if (!save.IsObject()) throw StoryFailure("this is no save: " + (mistake.empty() ? "it needs braces" : mistake));
    if (!Files::Write(PathOfSave(stage), StringCipher::Encrypt(save.Write(), Settings().PP, Settings().initVector)))
        throw StoryFailure("the save cannot be written");
    stage.Start();
}

static const StoryStep saveSteps[] = {
    {"start [game] with save {save}", StartWithSave},
};

static const StoryQuestion saveQuestions[] = {
    {"save", [](StoryStage& stage, const Words&) { return PrintJson(ReadSave(stage)); }},
    {"{part} of save", [](StoryStage& stage, const Words& words) { return PrintJson(FindInJson(ReadSave(stage), words["part"])); }},
};
