#pragma once

#include <array>
#include <optional>

#include "game/core/EventManager.h"
#include "game/core/MonoSingleton.h"

class EnergyBar;
class HammerBoosterButton;
class UIBoughtBoosterPanel;
class UIButton;
class UICurrencyController;
class MainScreen;
class UIImage;
class UILevelProgressPanel;
class UIRect;
class UITaskPanelWindow;
class UIText;
class UIToggle;
class UITweenMoveAnimation;
class UIUpdater;

// What stands around the board while a level is played. Whoever has something to show says so here, and needs not know
// whether there is a HUD.
class HUDController : public MonoSingleton<HUDController> {
 public:
    // --- the level
    static void SetLevelNum(int levelNum);
    static void SetMovesCount(int count);
    static int GetMovesCount() { return moves; }
    static std::optional<Vec3> GetMovesCounterPos();          // in the world, where moves won on the board fly to
    static void SetTimeLeft(float time);
    static void SetTimeLimitMode(bool enabled);               // seconds instead of moves
    static void ShowWin();                                    // all is collected: a cheer over the board
    static void LeaveLevel();                                 // as the pause menu's button does
    static void ResetToInitialState();
    static void ResetProgress();                              // no goals any more

    // --- its goals, by the pieces that they count
    static void AddSlotToCollectPanel(int chipId, int needChips);
    static void AddSlotToCollectPanel(int chipId);            // a plain number, from 0 on
    static void SetCollectPanelSlotData(int id, int count, int need);
    static void SetCollectPanelSlotData(int id, int count);
    static std::optional<Vec3> GetCollectPanelSlotPos(int id);   // in the world, where collected pieces fly to

    // --- energy for the next rainbow, 0 to 1
    static void SetScore(float score);
    static EnergyBar* GetEnergyBar();
    static bool HasEnergyPanel();                             // the player is far enough to see it

    // --- panels that slide in and out
    static void ShowHUD();
    static void HideHUD();
    static void ShowInventory();                              // hearts and coins
    static void HideInventory();
    void ShowTaskPanel(int levelNum);                         // what is to be collected, before the board comes in
    static void HideTaskPanel();
    static void ShowFreeMovesPanel();
    static void HideFreeMovesPanel();
    void OnFreeMovesButtonClick();
    static void ShowSkipEndButton();
    static void HideSkipEndButton();
    void OnSkipEndButtonClick();
    static void ShowRuroz(bool happy);                        // the keeper beside a window
    static void HideRuroz(bool happy);
    static void HideAllRuroz();

    // --- buttons
    static void DisableButtons();
    static void EnableButtons();
    static void EnableBoosterButton();
    static void DisableBoosterButton();   // spare
    static void ShowBoosterButton();
    static void HideBoosterButton();
    static void ShowLightingButton();                         // the energy panel
    static void HideLightingButton();   // spare
    static void HiddenLockBoosterButton(bool locked);
    static void RefreshBoosterButton();
    static void DeselectBoosterButton();
    static void WithdrawOffer();                              // of boosters: this try is over

    // --- over the board
    void BlurSlots();                                         // dark while the hammer is armed
    void UnblurSlots();
    static void ShowShufflePopup();
    static void HideShufflePopup();
    static void ShowExplosionChainPopup(Vec3 pos, int length);
    static void ClearFront();                                 // of the cheer, and of what flies to panels that have gone

    Ref<UICurrencyController> currencyController;
    Ref<UIText> heartsCountTextElement, heartsTimerTextElement;
    Ref<UIUpdater> timerUpdater;
    Ref<UIImage> infinityLivesIcon;
    Ref<UITweenMoveAnimation> ProgressPanelTrans, EnergyPanelTrans, BoosterPanelTrans, SettingsPanelTrans, UserPanelTrans;
    Ref<UITweenMoveAnimation> BoughtBoosterPanelTrans, FreeMovesPanelTrans, characterWin, characterLose, SkipEndButtonTrans;
    Ref<UILevelProgressPanel> ProgressPanel;
    Ref<EnergyBar> EnergyBarSlider;
    Ref<UIBoughtBoosterPanel> BoughtBoosterPanel;
    Ref<HammerBoosterButton> hammerButton;
    Ref<UIToggle> PauseButton;
    Ref<UIButton> QuitButton, BoosterButton;
    Ref<SceneObject> BlackCarpet, ShufflePopup, WinCheer;
    Ref<SceneObject> ExplosionChainPopup;                     // a template
    Ref<UIRect> SpecialItemsRoot;                             // where flying things may be put

    bool inventory = false, hud = false;                      // slid in
    bool showFreeMoves = false;

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    using Change = ValueChangedArgs<int>;

    static HUDController* Find() { return HasInstance() ? Instance() : nullptr; }
    void ShowHearts(Change) { RefreshHearts(); }
    void ShowCoins(Change change);
    void ShowStars(Change change);
    void OnInfiniteLivesChanged(bool isInfinite);
    void RefreshHearts();
    void TintWater(Color color);
    std::array<UITweenMoveAnimation*, 6> LevelPanels() const;

    static inline WorldValue<int> moves;
    static inline WorldValue<Ref<UITaskPanelWindow>> taskPanel;   // while it is shown

    Ref<MainScreen> m_GameWindow;
};
