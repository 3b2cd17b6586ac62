#include "game/tutorials/park/UIGameFUEWindow.h"

#include <utility>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/park/location/CameraController.h"
#include "game/tutorials/park/UIFUEObject.h"

DESCRIBE(UIGameFUEWindow) {
    type.Base<UIBaseWindow>();
    type.Fields<&UIGameFUEWindow::fueObjectsRoot, &UIGameFUEWindow::textPanel, &UIGameFUEWindow::textElement>();
}

static void FreezeCamera(bool value) {
    if (CameraController* camera = CameraController::Instance()) camera->IsFreezed = value;
}

UIFUEObject* UIGameFUEWindow::GetFUE(const std::string& name) {
    auto* bundles = AssetBundlesLoader::Instance();
    if (!bundles || !bundles->IsAssetBundleLoaded("settings_fue")) return nullptr;
    auto* lesson = bundles->GetBundleAssetByName<SceneObject>("settings_fue", "FUEPrefabs/" + name);
    return lesson ? lesson->Get<UIFUEObject>() : nullptr;
}

void UIGameFUEWindow::LoadFUE(const std::string& name) {
    FreezeCamera(true);
    DestroyLessons();
    const UIFUEObject* source = GetFUE(name);
    if (!source) {
        Log::Error("There is no lesson '{}'", name);
        return CloseWindow();
    }
    UIFUEObject* lesson = Clone(source, fueObjectsRoot, Keep::LocalPlace);
    _fueObjects[name] = lesson;
    lesson->OnOpen(*this);
}

void UIGameFUEWindow::DestroyLessons() {
    for (auto& [name, lesson] : std::exchange(_fueObjects, {}))
        if (lesson) Destroy(lesson->object);
}
void UIGameFUEWindow::UnloadFUE(const std::string& /*name*/) {
    DestroyLessons();
    CloseWindow();
}

void UIGameFUEWindow::CloseWindow() {
    UIBaseWindow::CloseWindow();
    FreezeCamera(false);
    for (auto& [name, lesson] : _fueObjects)
        if (lesson) lesson->WhenClosed();
    HideTextBox();
    OnFUEComplete();
}

void UIGameFUEWindow::TryCloseWindowByEscapeButton() {
    for (auto& [name, lesson] : std::map(_fueObjects))
        if (lesson) return lesson->Refuse();
    CloseWindow();
}

void UIGameFUEWindow::ShowTextBox(const std::string& key, const UIRect& target) {
    textPlace = &target;
    textPanel->object->SetActive(true);
    textPanel->object->SetPosition(target.object->Position());
    textElement->text = Language::Get(key, Constants::LOCALIZATION_SHEET_FUE);
}
void UIGameFUEWindow::HideTextBox() { textPanel->object->SetActive(false); }
void UIGameFUEWindow::EachFrameLate() {
    if (textPlace && textPanel->object->IsActive()) textPanel->object->SetPosition(textPlace->object->Position());
}
