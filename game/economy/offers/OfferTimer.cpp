#include "game/economy/offers/OfferTimer.h"

#include "engine/base/Describe.h"
#include "game/content/texts/TextUtils.h"
#include "game/economy/offers/ISpecialOffer.h"
#include "game/economy/offers/UIBaseSpecialOfferPopup.h"

DESCRIBE(OfferTimer) {
    type.Fields<&OfferTimer::element, &OfferTimer::updater, &OfferTimer::text>();
}

void OfferTimer::Start(UIBaseSpecialOfferPopup& window) const {
    if (!element || !updater || !text) return;
    const bool isTimed = window.Offer()->IsTimedOffer();
    element->SetActive(isTimed);
    if (!isTimed) return updater->StopUpdater();
    updater->StartUpdater([label = text, window = Ref(&window)] {
        const ISpecialOffer& offer = *window->Offer();
        if (offer.Expired()) return window->CloseWindow();
        if (const int left = offer.GetSecondsLeft(); left >= 0) label->text = TextUtils::SecondsToText(left);
    },
                          1);
}
