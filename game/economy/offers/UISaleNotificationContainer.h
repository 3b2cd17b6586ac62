#pragma once

#include "engine/ui/UIText.h"
#include "game/core/GenericConstant.h"
#include "game/economy/offers/SpecialOffer.h"
#include "game/ui/lists/UIContainer.h"
#include "game/ui/parts/UIUpdater.h"

// An icon beside the park that leads to an offer.
class UISaleNotificationElement : public UIObject<SpecialOffer*> {
 public:
    Ref<UIText> _percentTextElement;
    IntConstant buySourceTypeId, buySourceId;

    void OnOriginSet() override;
    void OnIconClick();
};

// The same with the time that is left.
class UISaleNotificationWithTimeElement : public UISaleNotificationElement {
 public:
    Ref<UIUpdater> _timerUpdater;
    Ref<UIText> _timerTextElement;

    void OnOriginSet() override;
};

// One icon for each offer that has ever shown one; only one is seen at a time.
class UISaleNotificationContainer : public UIContainer<UISaleNotificationElement, SpecialOffer*, std::string> {
 public:
    static UISaleNotificationContainer* Find();    // that of the park's screen; none without one

    void ShowNotification(SpecialOffer* offer);
    void HideNotification();
    std::string GetKey(SpecialOffer* const& offer) const override { return offer->Id(); }
    UISaleNotificationElement* GetInstance(SpecialOffer* const& offer) override;
    UISaleNotificationElement* Add(SpecialOffer* const& offer) override;
};
