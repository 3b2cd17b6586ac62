#include "game/story/cutscenes/nodes/JournalNodes.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/park/screen/UIAreaRewardPopup.h"
#include "game/quests/journal/JournalController.h"
#include "game/quests/journal/UIQuestJournalWindow.h"
#include "game/quests/mail/MailManager.h"
#include "game/quests/mail/UIMailPopup.h"
#include "game/story/cutscenes/nodes/SceneAccess.h"

using namespace Cutscene;

DESCRIBE(OpenJournalNode) {
    type.Base<ActionNode>();
    type.Field<&OpenJournalNode::openJournal>();
}
DESCRIBE(OpenQuestsNode) { type.Base<ActionNode>(); }
DESCRIBE(OpenAnimalQuestsNode) { type.Base<ActionNode>(); }
DESCRIBE(UnlockAnimalAreaJournalNode) {
    type.Base<ActionNode>();
    type.Fields<&UnlockAnimalAreaJournalNode::areaId, &UnlockAnimalAreaJournalNode::rewardValue,
                &UnlockAnimalAreaJournalNode::currencyType>();
}
DESCRIBE(AddMailNode) {
    type.Base<ActionNode>();
    type.Field<&AddMailNode::mailName>();
}
DESCRIBE(ActionAddMailNode) { type.Base<AddMailNode>(); }
DESCRIBE(ShowMailNode) {
    type.Base<ActionNode>();
    type.Field<&ShowMailNode::mailName>();
}

// --- the journal

static UIQuestJournalWindow* Journal() { return FindWindow<UIQuestJournalWindow>(); }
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
    JournalController::Instance()->UnlockAnimalArea(areaId);
    if (ParkScreen()) ParkScreen()->UpdateMatch3Button();
    auto* popup = FindWindow<UIAreaRewardPopup>();
    if (!popup) return Finish();
    popup->SetData(areaId, rewardValue, currencyType);
    popup->OpenPopup([node = Ref(this)](const PopupCallbackParameters&) {
        if (node) node->Finish();
    },
                     false);
}

// --- letters

void AddMailNode::Do() { MailManager::Instance()->AddMail(mailName); }
void ShowMailNode::Do() {
    auto* popup = FindWindow<UIMailPopup>();
    auto* mails = ResourceManager::GetAllMails<Mails::Mails>();
    auto* mail = mails ? mails->GetMail(mailName) : nullptr;
    if (!popup || !mail) return;
    popup->origin = mail;
    popup->OpenWindow();
}
