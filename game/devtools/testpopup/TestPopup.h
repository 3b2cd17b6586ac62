#pragma once

#include <string>
#include <vector>

#include "engine/assets/TextAsset.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

class TestDropDown;
class TestLoadSaveButton;
class UIInputField;
class UIText;
class UIToggle;

// For those who test the game: any level, any amount of coins, any save. It opens from the settings, never for players.
class TestPopup : public Component {
 public:
    // A caption holds what was chosen; before that, what there is to choose.
    Ref<UIText> match3TypeText, match3KeyText, currencyText, savesText, fueText;
    Ref<TestDropDown> match3TypeDropDown, match3KeyDropDown, currencyDropDown, savesDropDown, fueDropDown;
    Ref<TestLoadSaveButton> loadSaveButton;
    Ref<UIInputField> match3LevelInput, currencyInput, coinsInput, maxZoomCameraInput, timeInput;
    std::vector<std::string> sceneFUENames;   // stages of the park's lessons
    Ref<UIToggle> infiniteLives, DevToDevLogsToggle, GorlundLogsToggle, VostrelLogsToggle;
    std::vector<Ref<TextAsset>> textAssets;   // saves of the bundle

    void SetLevel();
    void SetCurrency();
    void UseInfinityLives();
    void OnInfiniteLivesToggleChanged();
    void SetSceneFUE();
    void ResetAllFUE();
    void SetMaxCameraZoom();
    void ClearKey();
    void SetSaveButton();

    // The answers of the game server stand in the log.
    void TestTournaments();
    void TestTournamentScore();
    void TestTournamentLeaderBoard();
    void TestTournamentFinish();
    void TestTournamentGuests();

    void SetDevToDevLogs(bool /*value*/) {}
    void SetGorlundLogs(bool value);
    void SetVostrelLogs(bool value);

    void WhenStarted() override;
    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    void FillSaves();
};
