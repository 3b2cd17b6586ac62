#include "game/economy/adverts/UIAdvertisementGift.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/ui/UIText.h"
#include "game/ui/windows/UIPopupWindow.h"

DESCRIBE(UIAdvertisementGift) {
    type.Base<Component>();
    type.Field<&UIAdvertisementGift::gift>();
    type.Operation("OnGiftClick", &UIAdvertisementGift::OnGiftClick);
}

void UIAdvertisementGift::WhenEnabled() {
    popup = object->GetAbove<UIPopupWindow>();
    animController = Get<StateMachine>();
    giftIcon = gift->Get<UIImage>();
}

void UIAdvertisementGift::WhenDisabled() {
    if (wasUsed.Get() == this) wasUsed = nullptr;   // whatever closed the window, the next one has presents again
}

void UIAdvertisementGift::OnGiftClick() {
    if (!wasUsed.Get()) Run(Open());
}

Routine UIAdvertisementGift::Open() {
    wasUsed = this;
    animController->Play("Open");
    co_await Seconds(animController->StateLength());
    SetGiftIcon();
    PlayAnimation();
    Run(OnCloseGift());
    Run(OnCloseWindow());
}

void UIAdvertisementGift::SetGiftIcon() {
    giftIcon->object->SetActive(true);
    giftIcon->keepsAspect = true;
}

void UIAdvertisementGift::PlayAnimation() {
    constexpr float kArch = 0.8509035f;
    gift->SetActive(false);
    SceneObject* flying = Clone(giftIcon->object, giftIcon->object->Parent());
    flying->SetActive(true);
    flying->SetSiblingIndex(0);
    flying->SetPosition(object->Position());

    const Vec3 from = giftIcon->object->Position(), to;
    const Vec3 middle{(from.x + to.x) * kArch * 0.5f, (from.y + to.y) * (from.y > to.y ? 1 + kArch : kArch) * 0.5f, from.z};
    if (auto* words = flying->Children().empty() ? nullptr : flying->Children().front()->Get<UIText>()) words->color.a = 0;
    Sequence flight;
    flight.Join(Tween::Move(flying, gift->Position(), DURATION_PART_1));
    flight.Join(Tween::Follow(flying, Path({from, middle, to}), DURATION_PART_2).After(DURATION_DELAY));
    flight.Join(Tween::Scale(flying, Vec3{0.5f, 0.5f, 0}, DURATION_PART_1));
    flight.Join(Tween::Fade(flying->Get<UIImage>(), 0, DURATION_PART_1));
    flight.Then(flying, [flying] { DestroyNow(flying); });
}

Routine UIAdvertisementGift::OnCloseGift() {
    co_await Seconds(1);
    animController->Play("Close");
}

Routine UIAdvertisementGift::OnCloseWindow() {
    co_await Seconds(0.8f);
    wasUsed = nullptr;
    popup->CloseWindow();
}
