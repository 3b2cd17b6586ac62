#include "game/match3/windows/UIBuyBoosterWindow.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/scene/World.h"
#include "game/content/texts/Language.h"
#include "game/player/Player.h"
#include "game/publisher/adverts/AdsController.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(BoosterModels) {
    type.Base<Asset>();
    type.Field<&BoosterModels::array>();
}
DESCRIBE(UIBuyBoosterWindow) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIBuyBoosterWindow::BoosterContainer, &UIBuyBoosterWindow::CoinsCount,
                &UIBuyBoosterWindow::boosterName, &UIBuyBoosterWindow::boosterDesc, &UIBuyBoosterWindow::boosters>();
    type.Operation("ButtonBuyAction", &UIBuyBoosterWindow::ButtonBuyAction);
    type.Operation("ButtonWatchVideoAction", &UIBuyBoosterWindow::ButtonWatchVideoAction);
    type.Operation("ButtonCloseAction", &UIBuyBoosterWindow::ButtonCloseAction);
}
DESCRIBE(UIBoosterUnlockedWindow) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIBoosterUnlockedWindow::BoosterContainer, &UIBoosterUnlockedWindow::boosterName,
                &UIBoosterUnlockedWindow::boosters>();
    type.Operation("OnContinueButtonClick", &UIBoosterUnlockedWindow::OnContinueButtonClick);
}

SceneObject* BoosterModels::Find(BoosterType type) const {
    const std::string name = NameOf(type);
    for (auto& model : array)
        if (model && model->name == name) return model;
    return nullptr;
}

static void ShowModel(Ref<SceneObject>& shown, const BoosterModels* models, BoosterType type, SceneObject* container) {
    if (shown) Destroy(shown);
    SceneObject* model = models ? models->Find(type) : nullptr;
    shown = model ? Clone(model, container, Keep::LocalPlace) : nullptr;
}
static std::string TextOf(BoosterType type, std::string_view key) { return Language::Get(FormatText(key, NameOf(type)), "Match3"); }

UIBuyBoosterWindow* UIBuyBoosterWindow::SetData(BoosterType boosterType, int coins) {
    _currBooster = boosterType;
    ShowModel(_booster, boosters, boosterType, BoosterContainer->object);
    if (_booster) _booster->SetLocalPosition({});
    boosterName->text = TextOf(boosterType, "Gift.{0}");
    boosterDesc->text = TextOf(boosterType, "Gift.{0}.desc");
    CoinsCount->text = std::to_string(coins);
    return this;
}

void UIBuyBoosterWindow::Withdraw() {
    UIMainController* windows = UIMainController::Instance();
    if (!windows || !windows->HasWindow(UIConstants::WINDOW_BUY_BOOSTER)) return;
    if (auto* offer = windows->GetWindow<UIBuyBoosterWindow>(UIConstants::WINDOW_BUY_BOOSTER)) offer->ClosePopupDenied();
}

void UIBuyBoosterWindow::ButtonWatchVideoAction() {
    AdsController::ShowRewardVideo([self = Ref(this)](int) {
        if (!self) return;
        Player::Instance()->AddBooster(self->_currBooster, 1);   // earned, also when the level has closed the offer meanwhile
        StorageController::Instance()->SaveAll(true);
        self->CloseWindow({PopupCallbackType::WatchVideo});
    });
}

UIBoosterUnlockedWindow* UIBoosterUnlockedWindow::SetData(BoosterType boosterType) {
    ShowModel(m_booster, boosters, boosterType, BoosterContainer->object);
    boosterName->text = TextOf(boosterType, "Gift.{0}");
    return this;
}
