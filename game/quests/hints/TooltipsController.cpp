#include "game/quests/hints/TooltipsController.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/PlayedLevel.h"
#include "game/online/friends/FacebookActions.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/quests/journal/UIQuestJournalWindow.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

using namespace Tooltips;

DESCRIBE(TooltipData) {
    type.Base<Cutscene::Node>();
    type.Fields<&TooltipData::comparerType, &TooltipData::levelInfo>();
}
DESCRIBE(TooltipOpenQuests) { type.Base<TooltipData>(); }
DESCRIBE(TooltipOpenAnimalQuests) { type.Base<TooltipData>(); }
DESCRIBE(TooltipFacebookSignIn) { type.Base<TooltipData>(); }
DESCRIBE(TooltipInviteFriends) { type.Base<TooltipData>(); }
DESCRIBE(SilentTooltip) { type.Base<TooltipData>(); }
DESCRIBE(TooltipPushEnable) { type.Base<SilentTooltip>(); }
DESCRIBE(TooltipFollowUs) { type.Base<SilentTooltip>(); }
DESCRIBE(TooltipRateUs) { type.Base<SilentTooltip>(); }
DESCRIBE(TooltipDatabase) {
    type.Base<Asset>();
    type.Field<&TooltipDatabase::tooltips>();
}
DESCRIBE(TooltipsController) { type.Base<Component>(); }

bool TooltipData::IsReady() const {
    return levelInfo.IsReady(comparerType, PlayedLevel::Match3Type, PlayedLevel::LevelKey.Get(), PlayedLevel::CurrentLevel);
}

static UIQuestJournalWindow* OpenJournal() {
    if (auto* park = FindWindow<UIGameWindow>()) park->ForceOpenJournal();
    return FindWindow<UIQuestJournalWindow>();
}

void TooltipOpenQuests::Show() {
    if (auto* journal = OpenJournal()) journal->OpenQuestTab(true);
}
void TooltipOpenAnimalQuests::Show() {
    if (auto* journal = OpenJournal()) journal->OpenAnimalAreaTab(true);
}

bool TooltipFacebookSignIn::IsReady() const { return !FacebookActions::IsFacebookLoggedIn() && TooltipData::IsReady(); }
void TooltipFacebookSignIn::Show() {
    if (UIBaseWindow* window = FindWindow(UIConstants::POPUP_FB_LOGIN)) window->OpenWindowInQueue();
}

bool TooltipInviteFriends::IsReady() const { return FacebookActions::IsFacebookLoggedIn() && TooltipData::IsReady(); }
void TooltipInviteFriends::Show() { FacebookActions::TryOpenInviteFriends(); }

void TooltipsController::Init() {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (bundles && bundles->IsAssetBundleLoaded("settings")) tooltipsDatabase = bundles->GetTooltipsAsset("", "Tooltips");
}

void TooltipsController::ShowTooltip() {
    if (!tooltipsDatabase) return;
    for (auto& tooltip : tooltipsDatabase->tooltips)
        if (tooltip && tooltip->IsReady()) return tooltip->Show();
}
