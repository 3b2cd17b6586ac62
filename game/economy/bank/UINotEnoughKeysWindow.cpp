#include "game/economy/bank/UINotEnoughKeysWindow.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/core/Match3Type.h"
#include "game/economy/products/UICurrencyController.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UINotEnoughKeysWindow) {
    type.Base<UIBaseWindow>();
    type.Field("title", &UINotEnoughKeysWindow::title);
    type.Field("description", &UINotEnoughKeysWindow::description);
    type.Field("icon", &UINotEnoughKeysWindow::icon);
    type.Operation("ButtonContinueAction", &UINotEnoughKeysWindow::ButtonContinueAction);
    type.Operation("ButtonCloseAction", &UINotEnoughKeysWindow::ButtonCloseAction);
}

static UIGameWindow* Park() { return FindWindow<UIGameWindow>(UIConstants::WINDOW_GAME_UI); }
static std::string NameOf(SoftCurrencyType type) { return FindType(typeid(type))->EnumName(static_cast<int>(type)); }

void UINotEnoughKeysWindow::OpenWindow() {
    UIBaseWindow::OpenWindow();
    auto get = [name = NameOf(currencyType)](const char* key) { return Language::Get(FormatText(key, name), Constants::LOCALIZATION_SHEET_COMMON); };
    title->text = get("NotEnoughKeysWindow.Title.{0}");
    description->text = get("NotEnoughKeysWindow.Description.{0}");
    UICurrencyController* counters = Park() ? Park()->currencyController.Get() : nullptr;
    UICurrencyItem* counter = counters ? counters->GetCurrencyItem(currencyType) : nullptr;
    if (counter && counter->GetIcon()) icon->sprite = counter->GetIcon()->sprite;
}

void UINotEnoughKeysWindow::ButtonContinueAction() {
    CloseWindow();
    if (!Park()) return;
    switch (currencyType) {
        case SoftCurrencyType::Stars: return Park()->OnStartMatch3ButtonClick(Match3Type::Default, "");
        case SoftCurrencyType::Materials:
        case SoftCurrencyType::Food: return Park()->OnStartMatch3ButtonClick(Match3Type::Additional, NameOf(currencyType));
        default: return Park()->OnStartMatch3ButtonClick(Match3Type::Event, NameOf(currencyType));
    }
}

void UINotEnoughKeysWindow::ButtonCloseAction() {
    CloseWindow();
    if (Park()) Park()->ShowDefaultPanel();
}
