#include "game/economy/offers/UICombinedSpecialOfferPopup.h"

#include "engine/base/Describe.h"
#include "game/economy/offers/CombinedSpecialOffer.h"
#include "game/economy/offers/SpecialOfferSO.h"
#include "game/economy/offers/UISpecialPack.h"
#include "game/ui/windows/UIBaseWindowAnimation.h"

DESCRIBE(UICombinedSpecialOfferPopup) {
    type.Base<UIBaseSpecialOfferPopup>();
    type.Fields<&UICombinedSpecialOfferPopup::packsLayout, &UICombinedSpecialOfferPopup::openAnimationDelay,
                &UICombinedSpecialOfferPopup::timer>();
}

static bool IsGone(const SpecialOfferMiniPack& pack) { return pack.OneTimePurchase() && pack.IsSoldOut(); }

void UICombinedSpecialOfferPopup::MakeContents() {
    auto* offer = dynamic_cast<CombinedSpecialOffer*>(_specialOffer);
    auto* look = dynamic_cast<CombinedSpecialOfferSO*>(_specialOfferSO.Get());
    if (!offer || !look || !packsLayout) return;
    for (size_t i = 0; i < offer->miniPacks.size(); ++i) {
        SpecialOfferSO* packLook = look->GetPackSO(i);
        if (!packLook || IsGone(*offer->miniPacks[i])) continue;
        if (auto* pack = packLook->GetSpecialOfferPopup(*offer->miniPacks[i])) AddPack(pack);
    }
}

void UICombinedSpecialOfferPopup::AddPack(UIBaseSpecialOfferPopup* pack) {
    AddChildPopup(pack, false);
    allPacks.push_back(pack);
    pack->object->SetParent(packsLayout->object, Keep::LocalPlace);
    pack->object->SetLocalScale({1, 1, 1});
    packsLayout->AddChild(&UIRect::Of(*pack->object));
    if (!pack->object->IsActive()) pack->OpenPopup();
}

void UICombinedSpecialOfferPopup::UpdateElements() {
    UIBaseSpecialOfferPopup::UpdateElements();
    UpdatePacks();
    timer.Start(*this);
}

void UICombinedSpecialOfferPopup::UpdatePacks() {
    for (size_t i = allPacks.size(); i-- > 0;) {
        Ref<UIBaseSpecialOfferPopup> pack = allPacks[i];
        auto* offer = dynamic_cast<const SpecialOfferMiniPack*>(pack->Offer());
        if (!offer || !IsGone(*offer)) continue;
        allPacks.erase(allPacks.begin() + static_cast<std::ptrdiff_t>(i));
        if (packsLayout) packsLayout->RemoveChild(&UIRect::Of(*pack->object));
        pack->CloseWindow();
    }
    if (packsLayout) packsLayout->CalculateLayout();
    for (size_t i = 0; i < allPacks.size(); ++i) {
        if (auto* card = dynamic_cast<UISpecialPack*>(allPacks[i].Get())) card->CalculateLayout();
        if (allPacks[i]->windowAnimation) allPacks[i]->windowAnimation->SetDelay(static_cast<float>(i) * openAnimationDelay);
    }
}

void UICombinedSpecialOfferPopup::OpenWindow() {
    UIBaseSpecialOfferPopup::OpenWindow();
    for (auto& pack : allPacks)
        if (pack->windowAnimation) pack->windowAnimation->PlayOpenAnimation();
}

void UICombinedSpecialOfferPopup::CloseWindow() {
    UIBaseSpecialOfferPopup::CloseWindow();
    for (auto& pack : allPacks)
        if (pack->windowAnimation) pack->windowAnimation->PlayCloseAnimation();
}
