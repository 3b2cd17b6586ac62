/*
 * Brings up the day, chapter, letter and quest messages of the park on demand, without the play
 * that leads to them. A sentence from the table at the end picks a function, which first asks the
 * stage for the park, then looks up what the sentence names and hands it to the game's own window
 * or manager. A letter or quest that cannot be found ends the step with a StoryFailure.
 */
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/content/texts/Language.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/economy/gifts/UIChapterCompletedRewardPopup.h"
#include "game/economy/gifts/UIDayCompletedRewardPopup.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/quests/QuestSystem.h"
#include "game/quests/journal/UIQuestNotification.h"
#include "game/quests/mail/MailManager.h"
#include "game/quests/mail/Mails.h"
#include "game/ui/windows/UIMainController.h"

// What the park's tale tells the player, for stories that play without it.

static void EndDay(StoryStage& stage, const Words& words) {
    stage.Park();
    auto* popup = FindWindow<UIDayCompletedRewardPopup>();
    popup->chapter = words["chapter"];
    popup->day = words.Number("day");
    popup->OpenPopup();
}

static void EndChapter(StoryStage& stage, const Words& words) {
    stage.Park();
    auto* popup = FindWindow<UIChapterCompletedRewardPopup>();
    popup->chapter = words["chapter"];
    popup->OpenPopup();
}

static void SendLetter(StoryStage& stage, const Words& words) {
    stage.Park();
    auto* letters = ResourceManager::GetAllMails();
    // Checked before AddMail, so that a misspelt name fails the step with a message.
    if (!letters || !letters->GetMail(words["name"])) throw StoryFailure("there is no letter '" + words["name"] + "'");
    MailManager::Instance()->AddMail(words["name"]);
}

static void TellAbout(StoryStage& stage, const Words& words) {
    stage.Park();
    const Quests::Quest* quest = Quests::QuestSystem::Instance()->GetQuestByName(words["quest"]);
    if (!quest) throw StoryFailure("there is no quest '" + words["quest"] + "'");
    auto* icon = AssetBundlesLoader::Instance()->GetResourceAsset<Sprite>("commonresources", "UI/QuestIcons", quest->IconId, "png", true);
    FindWindow<UIGameWindow>()->questNotification->ShowNotification("Quest", icon, Language::Get(quest->Id + ".Title", "Quests"), 1, false);
}

// The names in braces must equal those the functions ask Words for, because a place that was not
// filled reads as empty text and does not fail by itself.
static const StoryStep questSteps[] = {
    {"day {day} of {chapter} ends", EndDay},
    {"chapter {chapter} ends", EndChapter},
    {"letter {name} comes", SendLetter},
    {"banner tells about quest {quest}", TellAbout},
};
