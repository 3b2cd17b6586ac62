#include "game/devtools/bots/BaseTest.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/core/GameRun.h"
#include "game/economy/offers/UIBaseSpecialOfferPopup.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/hud/UIMatch3Window.h"
#include "game/match3/hud/UITaskPanelWindow.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/windows/UILevelCompleteWindow.h"
#include "game/park/buildings/UICustomizeBuildingWindow.h"
#include "game/quests/journal/UIQuestJournalWindow.h"
#include "game/story/dialogue/UICharacterDialogueWindow.h"
#include "game/tutorials/park/UIGameFUEWindow.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

DESCRIBE(BaseTest) {
    type.Base<Component>();
    type.Fields<&BaseTest::autostart, &BaseTest::timeScale, &BaseTest::timeToMoveNext>();
    type.Operation("Init", &BaseTest::Init);
    type.Operation("DoStart", &BaseTest::DoStart);
}

void BaseTest::WhenEnabled() {
    GameRun::OnGameReady(this, [this, time = ++waiting] {
        if (time == waiting) OnGameReady();
    });
}
void BaseTest::WhenDisabled() { ++waiting; }

void BaseTest::Init() {
    m_IsReady = autostart;
    if (m_IsReady) OnInit();
}
void BaseTest::DoStart() {
    autostart = m_IsReady = true;
    OnInit();
}
void BaseTest::OnInit() { World::Current().clock.SetScale(timeScale); }

void BaseTest::EachFrameLate() {
    if (!m_IsReady) return;
    m_CurrentTime += FrameSeconds();
    if (m_CurrentTime > timeToMoveNext) {
        m_CurrentTime = 0;
        return DoNext();
    }
    auto openWindow = [] {
        UIMainController* windows = UIMainController::Instance();
        UIBaseWindow* last = windows ? windows->GetLastWindow() : nullptr;
        return last && last->IsWindowCompletelyOpen() ? last : nullptr;
    };
    if (UIBaseWindow* window = openWindow()) SoftCloseInGameWindow(*window);
    if (UIBaseWindow* window = openWindow()) SoftCloseInMatch3Window(*window);
    OnUpdate();
}

// --- whatever opens goes away as a hasty player would have it

// Does something with the window if it is of that kind.
template <class Kind, class Press>
static bool PressIn(UIBaseWindow& window, Press&& press) {
    Kind* found = dynamic_cast<Kind*>(&window);
    if (found) press(*found);
    return found;
}

void BaseTest::SoftCloseInGameWindow(UIBaseWindow& window) {
    auto close = [](UIBaseWindow& each) { each.CloseWindow(); };
    bool isKnown = PressIn<UIGameFUEWindow>(window, close);
    if (PressIn<UICharacterDialogueWindow>(window, [](auto& talk) { talk.AcceptButtonClick(); })) return;
    isKnown |= PressIn<UIPopupWindow>(window, [](auto& popup) {
        if (dynamic_cast<UIBaseSpecialOfferPopup*>(&popup)) popup.TryCloseWindowByEscapeButton();   // takes presents, buys nothing
        else popup.ClosePopupAccepted();
    });
    isKnown |= PressIn<UICustomizeBuildingWindow>(window, [](auto& looks) { looks.OnAcceptButtonClick(); });
    isKnown |= PressIn<UIQuestJournalWindow>(window, close);
    const bool isOfLevel = dynamic_cast<UIMatch3Window*>(&window) || dynamic_cast<UILevelCompleteWindow*>(&window) || dynamic_cast<UITaskPanelWindow*>(&window);
    if (!isKnown && !isOfLevel) window.TryCloseWindowByEscapeButton();   // presents, offers, events
}

void BaseTest::SoftCloseInMatch3Window(UIBaseWindow& window) {
    LevelLogic* logic = SessionAssistant::logic.Get().Get();
    if (dynamic_cast<UIMatch3Window*>(&window) && logic) {
        SessionAssistant::SetMovesCount(0);
        logic->ForceFinish();
    }
    if (auto* won = dynamic_cast<UILevelCompleteWindow*>(&window)) won->ButtonContinueAction();
    if (auto* goals = dynamic_cast<UITaskPanelWindow*>(&window)) goals->OnTapAction();
}
