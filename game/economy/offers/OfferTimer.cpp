#include "game/economy/offers/OfferTimer.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/economy/offers/ISpecialOffer.h"
#include "game/economy/offers/UIBaseSpecialOfferPopup.h"

DESCRIBE(OfferTimer) {
    type.Field("element", &OfferTimer::element);
    type.Field("updater", &OfferTimer::updater);
    type.Field("text", &OfferTimer::text);
}

std::string OfferTimer::TimeText(int seconds) { return FormatText("{0:00}:{1:00}:{2:00}", seconds / 3600, seconds / 60 % 60, seconds % 60); }

void OfferTimer::Start(UIBaseSpecialOfferPopup& window) const {
    if (!element || !updater || !text) return;
    const bool isTimed = window.Offer()->IsTimedOffer();
    element->SetActive(isTimed);
    if (!isTimed) return updater->StopUpdater();
    updater->StartUpdater([label = text, window = Ref(&window)] {
        const ISpecialOffer& offer = *window->Offer();
        if (offer.Expired()) return window->CloseWindow();
        if (const int left = offer.GetSecondsLeft(); left >= 0) label->text = TimeText(left);
    },
                          1);
}
