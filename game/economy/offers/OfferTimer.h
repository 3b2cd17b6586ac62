#pragma once

#include "engine/ui/UIText.h"
#include "game/ui/parts/UIUpdater.h"

class ISpecialOffer;
class UIBaseSpecialOfferPopup;

// Counts down to the end of an offer, and closes its window then. What never ends shows no clock.
struct OfferTimer {
    Ref<SceneObject> element;
    Ref<UIUpdater> updater;
    Ref<UIText> text;

    void Start(UIBaseSpecialOfferPopup& window) const;
};
