#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/ui/UIImage.h"
#include "engine/ui/UISlider.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/GlyfLocalize.h"
#include "game/start/BaseLoadingMode.h"
#include "game/ui/parts/UIUpdater.h"
#include "game/ui/windows/IUIDisableAutoClose.h"
#include "game/ui/windows/UIBaseWindow.h"
#include "game/ui/windows/UIConstants.h"

class GameObjectArraySO;

// Stands before everything while the player waits: a picture, how far it is, and a hint to read. When something of the
// game cannot be read, it says so and offers to try again.
class UISceneLoadingScreen : public UIBaseWindow, public ILocalize, public IUIDisableAutoClose {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_SCENE_LOADING_SCREEN;

    enum class LoadingMode { Default = 0, Resources = 1, Locations = 2 };
    static constexpr float doValueDuration = 0.5f;   // seconds in which the bar follows

    UISceneLoadingScreen();

    std::string SceneName;                           // that is on its way in
    Ref<UIText> firstTextElement, lastTextElement;   // what happens, and how far it is
    Ref<UISlider> progressBar;
    Ref<UIUpdater> progressBarUpdater;
    Ref<UIText> hintTextElement;
    std::vector<std::string> hintTextKeys;
    Ref<UIImage> logo;
    std::vector<Ref<Sprite>> logoSprites;            // English, simplified Chinese; the others keep what is there
    Ref<SceneObject> tooltipContainer;
    Ref<GameObjectArraySO> tooltipPrefabs;           // pictures on the way into a level
    Ref<SceneObject> progressPart, failedPart;       // one of them is shown
    Ref<GlyfLocalize> failedText;

    void ChangeLoadingMode(LoadingMode mode);
    void Retry();

    void OpenWindow() override;
    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override {}
    void SwitchState(WindowState state) override;
    void OnLanguageSwitch() override;

 private:
    void ShowTitle();
    void StartUpdater();
    void UpdateProgressBar();
    void MoveBarTo(float value);
    void ShowFailure(bool value);
    void ShowRandomHintText();
    void HideRandomHintText();
    static std::string ChangeHint(std::string text);
    void Tooltips(bool enable);
    void ShowTooltips();
    void HideTooltips();

    std::map<LoadingMode, std::unique_ptr<BaseLoadingMode>> _loadingModes;
    BaseLoadingMode* _currentLoadingMode = nullptr;
    bool hint = false;
    Ref<SceneObject> m_currentTooltip;
    std::map<int, Ref<SceneObject>> m_tooltips;      // those made already
};
