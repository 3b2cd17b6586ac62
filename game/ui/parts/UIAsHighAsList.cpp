#include "game/ui/parts/UIAsHighAsList.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/ui/windows/UIBaseWindow.h"

DESCRIBE(UIAsHighAsList) {
    type.Base<Component>();
    type.Fields<&UIAsHighAsList::lists, &UIAsHighAsList::lowest, &UIAsHighAsList::highest, &UIAsHighAsList::lowestLying,
                &UIAsHighAsList::highestLying, &UIAsHighAsList::withoutList, &UIAsHighAsList::above>();
}

float UIAsHighAsList::Wanted(bool lies) const {
    auto seen = std::ranges::find_if(lists, [](auto& list) { return list && list->object->IsActiveInScene(); });
    if (seen == lists.end()) return lies ? std::min(withoutList, highestLying) : withoutList;
    const float around = UIRect::Of(*object).Height() - UIRect::Of(*(*seen)->object).Height();
    const float needed = around + (*seen)->content->Height();
    return lies ? std::clamp(needed, lowestLying, highestLying) : std::clamp(needed, lowest, highest);
}

void UIAsHighAsList::EachFrameLate() {
    constexpr float kHaste = 16;
    const auto* window = object->GetAbove<UIBaseWindow>();
    const bool opens = window && !window->IsWindowCompletelyOpen();   // its rows have only just come
    Fit(opens ? 1 : std::min(1.f, FrameSeconds() * kHaste));
}

void UIAsHighAsList::Fit(float share) {
    UIRect& own = UIRect::Of(*object);
    const UIRect* room = own.Above();
    if (!room) return;
    const bool lies = room->Width() > room->Height();
    if (lies && highestLying <= 0) return;
    const float free = lies ? highestLying : room->Height() - own.AnchoredPosition().y - above;
    const float missing = std::min(Wanted(lies), free) - own.Height();
    constexpr float kNearly = 4;
    if (std::abs(missing) > 0.5f) own.SetSize(Axis::Vertical, own.Height() + (std::abs(missing) < kNearly ? missing : missing * share));
}
