/*
 * Shows loading progress by polling. A loading mode supplies the title, the bar's value and the
 * progress text, and an updater asks it again every 0.1 seconds while SceneLoader is asked whether
 * something failed. ChangeLoadingMode may come before or after OpenWindow; until it has chosen a
 * mode, title and bar are left alone. Closing reports to GameRun twice, first when CloseWindow is
 * called and again when the window is completely closed.
 */
#include "game/start/UISceneLoadingScreen.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/content/bundles/AssetDataBase.h"
#include "game/content/bundles/AssetReference.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/core/GameRun.h"
#include "game/start/SceneLoader.h"

static constexpr float kUpdateSeconds = 0.1f;

DESCRIBE(UISceneLoadingScreen) {
    type.Base<UIBaseWindow>();
    type.Fields<&UISceneLoadingScreen::firstTextElement, &UISceneLoadingScreen::lastTextElement,
                &UISceneLoadingScreen::progressBar, &UISceneLoadingScreen::progressBarUpdater,
                &UISceneLoadingScreen::hintTextElement, &UISceneLoadingScreen::hintTextKeys,
                &UISceneLoadingScreen::logo, &UISceneLoadingScreen::logoSprites,
                &UISceneLoadingScreen::tooltipContainer, &UISceneLoadingScreen::tooltipPrefabs,
                &UISceneLoadingScreen::progressPart, &UISceneLoadingScreen::failedPart,
                &UISceneLoadingScreen::failedText>();
    type.Operation("Retry", &UISceneLoadingScreen::Retry);
}

UISceneLoadingScreen::UISceneLoadingScreen() {
    // The map owns the modes and _currentLoadingMode merely points into it, so an entry must not
    // be replaced while it is the current one.
    _loadingModes[LoadingMode::Default] = std::make_unique<DefaultLoadingMode>();
    _loadingModes[LoadingMode::Resources] = std::make_unique<ResourcesLoadingMode>();
    _loadingModes[LoadingMode::Locations] = std::make_unique<LocationsLoadingMode>();
}

// --- opening and closing

void UISceneLoadingScreen::OpenWindow() {
    UIBaseWindow::OpenWindow();
    const LanguageCode language = Language::CurrentLanguage();
    // English takes index 0 and simplified Chinese 1. Other languages get the size of the list,
    // which fails the check below and leaves the logo as it is. With a single sprite in the list,
    // Chinese fails it too, since 1 is not below 1.
    const size_t own = language == LanguageCode::EN ? 0 : language == LanguageCode::ZH_CN ? 1
                                                                                          : logoSprites.size();
    if (own < logoSprites.size()) logo->sprite = logoSprites[own];
    ShowTitle();   // the language may be another one since the last time
    ShowRandomHintText();
    // SceneName is read here and not again later, so it has to be set before the window opens.
    Tooltips(SceneName == SceneLoader::LEVEL);
    StartUpdater();
}

void UISceneLoadingScreen::CloseWindow() {
    UIBaseWindow::CloseWindow();
    HideRandomHintText();
    // The updater stops before the bar is sent to 1, or its next tick could set the bar back to
    // the mode's own value.
    progressBarUpdater->StopUpdater();
    MoveBarTo(1);
    if (GameRun* game = GameRun::Instance()) game->CompleteLoading();
}

void UISceneLoadingScreen::SwitchState(WindowState state) {
    UIBaseWindow::SwitchState(state);
    // The base class takes the new state first, because the question whether the window is
    // completely closed depends on it.
    if (GameRun* game = GameRun::Instance(); game && IsWindowCompletelyClosed()) game->FullCompleteLoading();
}

// --- how far it is

void UISceneLoadingScreen::ChangeLoadingMode(LoadingMode mode) {
    _currentLoadingMode = _loadingModes[mode].get();
    // A hidden window just remembers the mode; OpenWindow shows the title and starts the updater
    // later.
    if (!IsWindowVisible()) return;
    ShowTitle();
    StartUpdater();
}

void UISceneLoadingScreen::ShowTitle() {
    if (_currentLoadingMode) firstTextElement->text = _currentLoadingMode->GetLoadingEndAnimationText();
}

void UISceneLoadingScreen::StartUpdater() {
    progressBarUpdater->StartUpdater([this] { UpdateProgressBar(); }, kUpdateSeconds);
}

void UISceneLoadingScreen::UpdateProgressBar() {
    // Comes before the check for a mode, so that a failure is shown even when no mode has been
    // chosen.
    ShowFailure(SceneLoader::Instance()->HasFailed());
    if (!_currentLoadingMode) return;
    const float value = _currentLoadingMode->GetProgressValue();
    // The bar glides forward but jumps back. From 0.4 to 0.6 it takes doValueDuration, while a
    // drop from 0.4 to 0.1, as after a change of mode, is set at once.
    if (value > progressBar->Value()) MoveBarTo(value);
    else progressBar->SetValue(value);
    lastTextElement->text = _currentLoadingMode->GetProgressText();
}

void UISceneLoadingScreen::MoveBarTo(float value) {
    // Both lambdas hold the slider itself and not this window, so the tween does not need the
    // window's members while it runs.
    auto now = [bar = progressBar] { return bar->Value(); };
    Tween::Value(progressBar, now, value, doValueDuration, [bar = progressBar](float step) { bar->SetValue(step); });
}

// --- something is missing

void UISceneLoadingScreen::ShowFailure(bool value) {
    progressPart->SetActive(!value);
    failedPart->SetActive(value);
    if (!value) return;
    failedText->SetTextKey(SceneLoader::Instance()->IsSaveWithheld() ? "SaveProblem.Withheld" : "LoadingScreen.Failed", "");
    failedText->UpdateLocalizedText();
}

void UISceneLoadingScreen::Retry() {
    SceneLoader::Instance()->Retry();
    // Asks again at once, so that the failed part need not wait for the updater's next tick to go
    // away.
    ShowFailure(SceneLoader::Instance()->HasFailed());
}

// --- something to read

void UISceneLoadingScreen::ShowRandomHintText() {
    // Set even when there are no keys: it records that the hint area is showing, and
    // OnLanguageSwitch goes by it.
    hint = true;
    hintTextElement->object->SetActive(true);
    if (hintTextKeys.empty()) return;
    const int drawn = World::Current().random.Below(static_cast<int>(hintTextKeys.size()));
    hintTextElement->text = ChangeHint(Language::Get(hintTextKeys[static_cast<size_t>(drawn)], Constants::LOCALIZATION_SHEET_COMMON));
}

void UISceneLoadingScreen::HideRandomHintText() {
    hint = false;
    hintTextElement->object->SetActive(false);
}

void UISceneLoadingScreen::OnLanguageSwitch() {
    if (!hint) return;
    // Draws afresh instead of translating the hint on show, as the drawn key is not kept.
    ShowRandomHintText();
    ShowTitle();
}

// One publisher's edition has neither friends nor pages of its own: these hints speak of something else there.
std::string UISceneLoadingScreen::ChangeHint(std::string text) {
    // The keys are whole localized texts and must match to the last character. Once a translation
    // is reworded, its entry here no longer applies and the text passes through unchanged.
    static const std::map<std::string, std::string> others = {
        {"邀请更多朋友！更多朋友 = 有更多生命可用！", "推荐身边的朋友一起来玩游戏吧！"},
        {"和 Facebook 相连，同步你的进度！", "商店可以购买礼包和金币"},
        {"关注我们的官方社区页面，掌握所有最新消息！", "一起来建造更多乐园吧！"},
    };
    auto found = others.find(text);
    return found == others.end() ? text : found->second;
}

// --- pictures on the way into a level

void UISceneLoadingScreen::Tooltips(bool enable) {
    logo->object->SetActive(!enable);
    if (enable) ShowTooltips();
    else HideTooltips();
}

void UISceneLoadingScreen::ShowTooltips() {
    // The former picture goes first, since the new draw may pick another one and both share the
    // container.
    if (m_currentTooltip) m_currentTooltip->SetActive(false);
    if (!tooltipPrefabs || tooltipPrefabs->array.empty()) return;
    const int drawn = World::Current().random.Below(static_cast<int>(tooltipPrefabs->array.size()));
    // The lookup adds an empty entry for a number drawn for the first time, and the reference lets
    // the clone below fill it. If 2 is drawn again later, the picture made then is reused and its
    // assets are not loaded again.
    Ref<SceneObject>& picture = m_tooltips[drawn];
    if (!picture) {
        picture = Clone(tooltipPrefabs->array[static_cast<size_t>(drawn)].Get(), tooltipContainer);
        AssetReferenceUtils::LoadAssets(picture);
    }
    m_currentTooltip = picture;
    m_currentTooltip->SetActive(true);
    tooltipContainer->SetActive(true);
}

// The current picture stays active inside the hidden container; the next ShowTooltips switches it
// off.
void UISceneLoadingScreen::HideTooltips() { tooltipContainer->SetActive(false); }
