#include "game/match3/hud/UIMatch3SettingsPanel.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/content/sound/AudioManager.h"
#include "game/core/GameRun.h"
#include "game/core/StoryScenes.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/hud/UIMatch3Window.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/FieldCamera.h"
#include "game/match3/windows/UIQuitMatch3Window.h"
#include "game/publisher/QvSDKManager.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIMatch3SettingsPanel) {
    type.Base<Component>();
    type.Fields<&UIMatch3SettingsPanel::MuteSoundButton, &UIMatch3SettingsPanel::MuteMusicButton>();
    type.Operation("OnButtonMuteEffectAudioClick", &UIMatch3SettingsPanel::OnButtonMuteEffectAudioClick);
    type.Operation("OnButtonMuteMusicClick", &UIMatch3SettingsPanel::OnButtonMuteMusicClick);
    type.Operation("OnButtonCloseMatch3Click", &UIMatch3SettingsPanel::OnButtonCloseMatch3Click);
}
DESCRIBE(ExitMatch3LevelButton) {
    type.Base<Component>();
    type.Operation("ExitLevel", &ExitMatch3LevelButton::ExitLevel);
}

void UIMatch3SettingsPanel::WhenEnabled() {
    for (UIToggle* toggle : object->GetAllBelow<UIToggle>(Inactive::Included))
        if (toggle->object->name == "Toggle") settoggle = toggle;
    if (settoggle) settoggle->onChange.Add(this, &UIMatch3SettingsPanel::WhenSwitched);
    isPaused = false;
    const AudioManager* audio = AudioManager::Instance();
    if (!audio) return;
    MuteSoundButton->SetOn(audio->IsSoundOn());
    MuteMusicButton->SetOn(audio->IsMusicOn());
    OnButtonMuteEffectAudioClick(MuteSoundButton->IsOn());
    OnButtonMuteMusicClick(MuteMusicButton->IsOn());
}
void UIMatch3SettingsPanel::WhenDisabled() {
    if (settoggle) settoggle->onChange.Remove(this, &UIMatch3SettingsPanel::WhenSwitched);
}

void UIMatch3SettingsPanel::OnButtonMuteEffectAudioClick(bool value) {
    if (AudioManager* audio = AudioManager::Instance()) audio->SwitchSound(value, true);
    AudioAssistant::SwitchSound(value);
}
void UIMatch3SettingsPanel::OnButtonMuteMusicClick(bool value) {
    if (AudioManager* audio = AudioManager::Instance()) audio->SwitchMusic(value, true);
    AudioAssistant::SwitchMusic(value);
}
void UIMatch3SettingsPanel::SettingToggle(UIToggle*, bool isOn) {
    if (isOn) QvSDKManager::ShowInterstitialAd1();
}

// --- the way out

void UIMatch3SettingsPanel::OnButtonCloseMatch3Click() {
    const bool isBusy = StoryScenes::IsScenePlaying() || !SessionAssistant::main->showHint;
    if (isBusy || isPaused || (window && window->IsWindowCompletelyOpen())) return;
    isPaused = true;
    Run(QuitRoutine());
}

static bool HasMoves() {
    const LevelLogic& logic = *SessionAssistant::logic.Get();
    return logic.IsTimerSession() ? logic.TimeLeft() > 0 : logic.MovesCount() > 0;
}
// The last move or second is gone, and the level asks the player how to go on.
static bool IsLost() { return !SessionAssistant::IsPlaying() || !HasMoves(); }
// A board without moves is being mixed.
static bool IsMixed() { return !SessionAssistant::IsPlaying() && HasMoves() && !SessionAssistant::logic->IsFinished() && !UIMatch3Window::IsCovered(); }

// The board comes to rest first: whatever it still does may win the level, or lose it.
Routine UIMatch3SettingsPanel::QuitRoutine() {
    while (IsMixed()) co_await NextFrame{};
    ControlAssistant::LockInput();
    co_await Held([] { return SessionAssistant::main->CanIFinish() || !SessionAssistant::IsPlaying(); }, 0.5f);
    if (SessionAssistant::logic->IsComplete()) co_return;
    BusyHold leaving = SessionAssistant::main->Hold(Busy::Processing);   // else a board without moves would be mixed out of sight
    if (!IsLost())
        if (FieldCamera* camera = FieldCamera::Instance()) co_await camera->HideFieldRoutine();
    ControlAssistant::UnlockInput();
    if (IsLost()) {   // time may have run out meanwhile
        isPaused = false;
        co_return;
    }
    SessionAssistant::main->PauseSession();
    if (!SessionAssistant::logic->IsFirstMoveMaked) {
        GameRun::Instance()->QuitMatch3Level();
        co_return;
    }
    window = FindWindow<UIQuitMatch3Window>();
    Match3Engine::Core::EventSystem::EventManager::Notify<IMatch3TaskLogic>([](auto& logic) { logic.QuitLevel(); });
    isPaused = false;
}

void ExitMatch3LevelButton::ExitLevel() { GameRun::Instance()->QuitMatch3Level(); }
