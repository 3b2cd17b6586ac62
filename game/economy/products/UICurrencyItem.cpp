#include "game/economy/products/UICurrencyItem.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/player/CurrencySettings.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UICurrencyItem) {
    type.Base<Component>();
    type.Field("currency", &UICurrencyItem::type);   // in a template "type" says what component it is
    type.Fields<&UICurrencyItem::text, &UICurrencyItem::currencyButton, &UICurrencyItem::currencyImage,
                &UICurrencyItem::rewardedAnimation>();
}

// --- the counter

// The anchor of the old currency must not lead here any more.
void UICurrencyItem::SetType(SoftCurrencyType newType) {
    const bool moves = IsActiveAndEnabled() && newType != type;
    if (moves) UICurrencyItem::WhenDisabled();
    type = newType;
    if (moves) UICurrencyItem::WhenEnabled();
    SetImage(newType);
}

void UICurrencyItem::SetImage(SoftCurrencyType ofType) {
    CurrencySettings* currencies = ResourceManager::GetCurrencySettings();
    if (!currencyImage || !currencies) return;
    Sprite* own = currencies->Find(ofType).sprite;
    currencyImage->sprite = own ? own : currencies->FindSprite(ofType);
}

void UICurrencyItem::SetText(const std::string& amount) {
    counting.Kill();
    if (text) text->text = amount;
}

void UICurrencyItem::CountUp(int from, int to) {
    constexpr float kSecondsEach = 0.05f;
    SetText(std::to_string(from));
    if (!text) return;
    counting = Tween::Value(this, from, to, kSecondsEach * static_cast<float>(to - from), [this](int amount) {
                   text->text = std::to_string(amount);
               }).Ease(Easing::Linear);
}

void UICurrencyItem::SetButtonAction(std::function<void()> action) {
    if (currencyButton) currencyButton->onClick.Add(this, std::move(action));
}

// --- the anchor

const std::string& UICurrencyItem::Id() const {
    static const std::string nobody;
    for (const EnumValue& each : FindType(typeid(type))->EnumValues())
        if (each.value == static_cast<int64_t>(type)) return each.name;
    return nobody;
}

void UICurrencyItem::WhenEnabled() {
    if (UIMainController* windows = UIMainController::Instance()) windows->anchorController.AddAnchor(this);
}
void UICurrencyItem::WhenDisabled() {
    if (UIMainController* windows = UIMainController::Instance()) windows->anchorController.RemoveAnchor(this);
}
