#include "game/economy/bank/UIOfferBankPopup.h"

#include <cmath>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/economy/offers/UIBaseSpecialOfferPopup.h"

DESCRIBE(UIScrollRectBank) {
    type.Base<UIScrollRect>();
    type.Fields<&UIScrollRectBank::bank, &UIScrollRectBank::tabs>();
}
DESCRIBE(UIOfferBankPopup) {
    type.Base<UIBankPopup>();
    type.Fields<&UIOfferBankPopup::scrollRect, &UIOfferBankPopup::productsContainer, &UIOfferBankPopup::packsContainer,
                &UIOfferBankPopup::offersTabButton, &UIOfferBankPopup::packsTabButton,
                &UIOfferBankPopup::coinsTabButton>();
}

// --- pages

void UIScrollRectBank::Init() {
    UIScrollRect::Init();
    if (bank) bank->UpdateTabs();
}

void UIScrollRectBank::EachFrame() {
    UIScrollRect::EachFrame();
    if (!movement || !bank) return;
    const int pages = GetSize() - (bank->packsContainer && !bank->packsContainer->IsEmpty() ? 1 : 0);
    for (int i = 0; i < static_cast<int>(activeTabs.size()); ++i) activeTabs[static_cast<size_t>(i)]->color = Color{1, 1, 1, AlphaOf(i, pages, floatValue)};
}

// All offers share the first mark; it stays bright until the last of them is left.
float UIScrollRectBank::AlphaOf(int tab, int pages, float position) {
    const float place = static_cast<float>(tab) + position, offers = static_cast<float>(pages - 2);
    if (pages <= 1) return 1 - std::abs(place);
    if (tab == 0 && offers > -position) return 1;
    return 1 - std::abs(offers + place);
}

// --- the window

void UIOfferBankPopup::OpenInit() {
    UIBankPopup::OpenInit();
    if (productsContainer) productsContainer->UpdateContainer();
    if (packsContainer) packsContainer->UpdateContainer();
    if (scrollRect) scrollRect->Init();
}

void UIOfferBankPopup::AddPack(UIBaseSpecialOfferPopup* pack) {
    UIBankPopup::AddPack(pack);
    if (scrollRect) scrollRect->AddTab(pack->object);
}

void UIOfferBankPopup::RemovePack(UIBaseSpecialOfferPopup* pack) {
    if (SceneObject* page = pack->object->Parent()) page->SetActive(false);
    if (scrollRect) scrollRect->Init();
}

void UIOfferBankPopup::UpdateTabs() {
    const int pages = scrollRect->GetSize(), packs = packsContainer ? packsContainer->Count() : 0;
    const std::pair<UIButton*, bool> shown[] = {{offersTabButton, pages > (packs > 0 ? 2 : 1)}, {packsTabButton, packs > 0}, {coinsTabButton, pages > 1}};
    scrollRect->activeTabs.clear();
    for (size_t i = 0; i < std::size(shown); ++i) {
        auto [button, isShown] = shown[i];
        if (button) button->object->SetActive(isShown);
        const size_t mark = std::size(shown) - 1 - i;
        if (isShown && mark < scrollRect->tabs.size()) scrollRect->activeTabs.push_back(scrollRect->tabs[mark]);
    }
}
