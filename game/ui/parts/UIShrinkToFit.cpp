#include "game/ui/parts/UIShrinkToFit.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(UIShrinkToFit) {
    type.Base<Component>();
    type.Fields<&UIShrinkToFit::margin, &UIShrinkToFit::marginLying, &UIShrinkToFit::guests,
                &UIShrinkToFit::asideLying, &UIShrinkToFit::highestLying>();
}

static constexpr float kAirBesideGuests = 16;

static bool IsSomethingIn(const UIRect& guest) {
    const auto& children = guest.object->Children();
    return std::ranges::any_of(children, [](const SceneObject* child) { return child->IsActive(); });
}

void UIShrinkToFit::Fit() {
    UIRect& own = UIRect::Of(*object);
    const UIRect* room = own.Above();
    if (!room || room->Width() <= 0 || room->Height() <= 0) return;
    const bool lies = room->Width() > room->Height();
    const Vec2 around = lies && marginLying ? *marginLying : margin;
    const Vec2 needed = Vec2{own.Width(), std::max(own.Height(), lies ? highestLying : 0)} + around * 2;
    float scale = std::min({1.f, room->Width() / needed.x, room->Height() / needed.y});

    // Both from its middle.
    if (own.AnchoredPosition() != stands) stood = own.AnchoredPosition();
    Vec2 place = *stood;
    const bool hasGuests = std::ranges::any_of(guests, [](auto& guest) { return guest && IsSomethingIn(*guest); });
    if (hasGuests && lies) place.x += asideLying;
    if (hasGuests && !lies) {
        float above = needed.y / 2 - place.y, below = needed.y / 2 + place.y;
        for (const auto& guest : guests) {
            if (!guest || !IsSomethingIn(*guest)) continue;
            const float middle = guest->object->LocalPosition().y, half = guest->Height() / 2 + kAirBesideGuests;
            above = std::max(above, middle + half);
            below = std::max(below, half - middle);
        }
        scale = std::min(scale, room->Height() / (above + below));
        place.y = std::clamp(place.y, below * scale - room->Height() / 2, std::max(below * scale, room->Height() - above * scale) - room->Height() / 2);
    }
    stands = place;
    if (own.AnchoredPosition() != place) own.SetAnchoredPosition(place);
    if (object->LocalScale().x != scale) object->SetLocalScale({scale, scale, 1});
}
