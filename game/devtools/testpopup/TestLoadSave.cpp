#include "game/devtools/testpopup/TestLoadSave.h"

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/ui/UIText.h"
#include "game/core/GameRun.h"
#include "game/core/GameScenes.h"
#include "game/core/GeneralSettings.h"
#include "game/online/server/GameServer.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/save/SaveUserData.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(TestLoadSaveButton) {
    type.Base<Component>();
    type.Field<&TestLoadSaveButton::text>();
    type.Operation("OnUse", &TestLoadSaveButton::OnUse);
}
DESCRIBE(TestLoadSave) {
    type.Base<Component>();
    type.Field<&TestLoadSave::templateButton>();
}

void TestLoadSaveButton::SetSave(TextAsset* asset) {
    save = asset;
    if (text) text->text = asset->name;
}

void TestLoadSaveButton::OnUse() {
    if (!save) return;
    UIMainController::Instance()->AutoCloseAllWindow();
    if (auto* park = FindWindow<UIGameWindow>()) park->ShowHUD();
    DebugLog("{}", save->name);
    std::string mistake;
    const Json json = Json::Parse(save->text, &mistake);
    if (!json.IsObject()) return Log::Warning("{} is no save: {}", save->name, mistake);   // all stays as it is
    auto progress = std::make_shared<SaveUserData>();
    progress->Read(json);
    if (!GlobalStorageController::Instance().LocalStorage.SaveUserProgress(progress)) return Log::Error("{} could not be saved", save->name);
    GameServer::Instance().UploadSave(progress);
    GameRun::Instance()->SoftReset();
    GameScenes::Instance()->LoadMainScene();
}

void TestLoadSave::WhenEnabled() {
    if (_isInitialize) return;
    _isInitialize = true;
    int index = 0;
    for (TextAsset* save : World::Current().Part<Assets>().GetAll<TextAsset>("resources", "saves")) {
        DebugLog("{},{}", index++, save->name);
        TestLoadSaveButton* button = Clone(templateButton.Get(), templateButton->object->Parent());
        button->object->SetActive(true);
        button->object->SetAsFirstSibling();
        button->SetSave(save);
    }
}
