#include "game/quests/journal/UISpeedUpPopup.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/TextUtils.h"
#include "game/core/Constants.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/story/dialogue/DialoguePrefabs.h"

DESCRIBE(UISpeedUpPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UISpeedUpPopup::titleTextElement, &UISpeedUpPopup::descriptionTextElement,
                &UISpeedUpPopup::timerTextElement, &UISpeedUpPopup::buttonTextElement,
                &UISpeedUpPopup::skipPriceTextElement, &UISpeedUpPopup::timerUpdater,
                &UISpeedUpPopup::characterImageRoot, &UISpeedUpPopup::buySourceTypeId, &UISpeedUpPopup::buySourceId>();
    type.Operation("OnAcceptButtonClick", &UISpeedUpPopup::OnAcceptButtonClick);
}

// A quest may have words of its own.
static std::string TextFor(const Quests::Quest& quest, const char* part) {
    const std::string own = FormatText("{0}.SpeedUpPopup.{1}", quest.Id, part);
    return Language::Has(own, "Quests") ? Language::Get(own, "Quests")
                                        : Language::Get(FormatText("SpeedUpPopup.{0}", part), Constants::LOCALIZATION_SHEET_COMMON);
}

void UISpeedUpPopup::OpenPopup(Callback callback, Quests::Quest* quest) {
    OpenPopup(std::move(callback), quest, TextFor(*quest, "Title"), TextFor(*quest, "Text"),
              Language::Get("SpeedUpPopup.ButtonText", Constants::LOCALIZATION_SHEET_COMMON));
}

void UISpeedUpPopup::OpenPopup(Callback callback, Quests::Quest* quest, const std::string& title, const std::string& description,
                               const std::string& buttonText) {
    OpenPopup(std::move(callback), false);
    _targetQuest = quest;
    titleTextElement->text = title;
    descriptionTextElement->text = description;
    buttonTextElement->text = buttonText;
    timerUpdater->StartUpdater([this] { UpdateTimer(); }, 1);
    UpdateCharacterImage();
}

void UISpeedUpPopup::UpdateTimer() {
    if (!_targetQuest) return timerUpdater->StopUpdater();
    const int seconds = _targetQuest->GetRemainingTime();
    if (seconds > 0) timerTextElement->text = TextUtils::SecondsToText(seconds);
    const int price = _targetQuest->GetSkipPrice();
    skipPriceTextElement->text = price ? std::to_string(price) : Language::Get("FUEaddStepsFree");
}

void UISpeedUpPopup::OnAcceptButtonClick() {
    if (!_targetQuest) return ClosePopupDenied();
    if (_targetQuest->SkipTimer()) ClosePopupAccepted();
    else UIBankPopup::Open(buySourceTypeId, buySourceId, [](const PopupCallbackParameters&) {});
}

void UISpeedUpPopup::UpdateCharacterImage() {
    const std::string& name = _targetQuest->SpeedupCharacter;
    if (!name.empty() && name == _prevCharacterImageName && _goCharacterImage) return;
    RemovePreviousCharacterImage();
    SceneObject* figure = name.empty() ? nullptr : DialoguePrefabs::Find(name);
    if (!figure) return;
    _goCharacterImage = Clone(figure, characterImageRoot.Get());
    _goCharacterImage->SetActive(true);
    _prevCharacterImageName = name;
}

void UISpeedUpPopup::RemovePreviousCharacterImage() {
    if (_goCharacterImage) Destroy(_goCharacterImage.Get());
    _goCharacterImage = nullptr;
    _prevCharacterImageName.clear();
}
