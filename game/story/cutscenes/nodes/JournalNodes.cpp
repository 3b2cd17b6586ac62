#include "game/story/cutscenes/nodes/JournalNodes.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/content/texts/Language.h"
#include "game/park/screen/UIAreaRewardPopup.h"
#include "game/player/GameController.h"
#include "game/quests/QuestSystem.h"
#include "game/quests/journal/UIQuestJournalWindow.h"
#include "game/quests/journal/UIQuestNotification.h"
#include "game/quests/mail/MailManager.h"
#include "game/quests/mail/UIMailPopup.h"
#include "game/story/cutscenes/nodes/SceneAccess.h"

using namespace Cutscene;

DESCRIBE(OpenJournalNode) {
    type.Base<ActionNode>();
    type.Field("openJournal", &OpenJournalNode::openJournal);
}
DESCRIBE(OpenQuestsNode) { type.Base<ActionNode>(); }
DESCRIBE(OpenAnimalQuestsNode) { type.Base<ActionNode>(); }
DESCRIBE(UnlockAnimalAreaJournalNode) {
    type.Base<ActionNode>();
    type.Field("areaId", &UnlockAnimalAreaJournalNode::areaId);
    type.Field("rewardValue", &UnlockAnimalAreaJournalNode::rewardValue);
    type.Field("currencyType", &UnlockAnimalAreaJournalNode::currencyType);
}
DESCRIBE(AddNotificationNode::AnimationType) {
    type.Value("Left", AddNotificationNode::AnimationType::Left);
    type.Value("Right", AddNotificationNode::AnimationType::Right);
}
DESCRIBE(AddNotificationNode) {
    type.Base<ActionNode>();
    type.Field("Name", &AddNotificationNode::Name);
    type.Field("duration", &AddNotificationNode::duration);
    type.Field("animationType", &AddNotificationNode::animationType);
}
DESCRIBE(AddQuestNotificationNode) { type.Base<AddNotificationNode>(); }
DESCRIBE(AddBusinessNotificationNode) { type.Base<AddNotificationNode>(); }
DESCRIBE(AddMailNode) {
    type.Base<ActionNode>();
    type.Field("mailName", &AddMailNode::mailName);
}
DESCRIBE(ActionAddMailNode) { type.Base<AddMailNode>(); }
DESCRIBE(ShowMailNode) {
    type.Base<ActionNode>();
    type.Field("mailName", &ShowMailNode::mailName);
}

// --- the journal

static UIQuestJournalWindow* Journal() { return FindWindow<UIQuestJournalWindow>(UIConstants::WINDOW_JOURNAL); }
static void FinishWhenClosed(ActionNode& node) {
    auto* journal = Journal();
    if (!journal || journal->IsWindowCompletelyClosed()) node.Finish();
}

void OpenJournalNode::Start() {
    ActionNode::Start();
    if (Journal() && ParkScreen()) ParkScreen()->OpenJournal();
    if (!openJournal) Finish();
}
void OpenJournalNode::Update() { FinishWhenClosed(*this); }

void OpenQuestsNode::Start() {
    ActionNode::Start();
    auto* journal = Journal();
    if (!journal) return;
    journal->OpenWindow();
    journal->OpenQuestTab(true);
}
void OpenQuestsNode::Update() { FinishWhenClosed(*this); }

void OpenAnimalQuestsNode::Start() {
    ActionNode::Start();
    auto* journal = Journal();
    if (!journal) return;
    journal->OpenWindow();
    journal->OpenAnimalAreaTab(true);
}
void OpenAnimalQuestsNode::Update() { FinishWhenClosed(*this); }

void UnlockAnimalAreaJournalNode::Start() {
    ActionNode::Start();
    Unlock();
}
void UnlockAnimalAreaJournalNode::ForceFinish() {
    ActionNode::ForceFinish();
    Unlock();
}
void UnlockAnimalAreaJournalNode::Unlock() {
    GameController::Instance()->Journal()->UnlockAnimalArea(areaId);
    if (ParkScreen()) ParkScreen()->UpdateMatch3Button();
    auto* popup = FindWindow<UIAreaRewardPopup>(UIConstants::POPUP_AREA_REWARD);
    if (!popup) return Finish();
    popup->SetData(areaId, rewardValue, currencyType);
    popup->OpenPopup([node = Ref(this)](const PopupCallbackParameters&) {
        if (node) node->Finish();
    },
                     false);
}

// --- banners

void AddNotificationNode::Start() {
    ActionNode::Start();
    ShowNotification();
    Finish();
}
void AddNotificationNode::Show(Sprite* icon, const std::string& text) const {
    UIGameWindow* park = ParkScreen();
    if (park && park->questNotification) park->questNotification->ShowNotification(TypeName(), icon, text, duration, animationType == AnimationType::Right);
}

static Sprite* Picture(const char* folder, const std::string& name) { return AssetBundlesLoader::Instance()->GetResourceAsset<Sprite>("commonresources", folder, name, "png", true); }
static std::string Title(const std::string& id, const char* sheet) { return Language::Get(FormatText("{0}.Title", id), sheet); }

void AddQuestNotificationNode::ShowNotification() {
    if (const auto* quest = Quests::QuestSystem::Instance()->GetQuestByName(Name)) Show(Picture("UI/QuestIcons", quest->GetQuestIconName()), Title(quest->Id, "Quests"));
}
void AddBusinessNotificationNode::ShowNotification() { Show(Picture("Business", Name), Title(Name, "Business")); }

// --- letters

void AddMailNode::Do() { MailManager::Instance()->AddMail(mailName); }
void ShowMailNode::Do() {
    auto* popup = FindWindow<UIMailPopup>(UIConstants::POPUP_MAIL);
    auto* mails = ResourceManager::GetAllMails<Mails::Mails>();
    auto* mail = mails ? mails->GetMail(mailName) : nullptr;
    if (!popup || !mail) return;
    popup->origin = mail;
    popup->OpenWindow();
}
