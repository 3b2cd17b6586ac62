/*
 * Merges what the active size givers on an object want along an axis into one answer, and lifts
 * the preferred size to the least one where it is smaller.
 */
#include "engine/ui/UISizes.h"

UISizes SizesOf(const UIRect& rect, Axis axis) {
    float UISizes::*const values[] = {&UISizes::min, &UISizes::preferred, &UISizes::flexible};
    UISizes all{0, 0, 0};
    int ranks[] = {-1, -1, -1};
    for (Component* component : rect.object->Components()) {
        auto* giver = component->IsActiveAndEnabled() ? dynamic_cast<UISizeGiver*>(component) : nullptr;
        if (!giver) continue;
        UISizes own = giver->SizesAlong(axis);
        int rank = giver->SizeRank();
        for (int i = 0; i < 3; ++i) {
            float value = own.*values[i];
            // Ranks are kept for each value: where the highest giver says -1, a lower one still
            // counts.
            if (value < 0 || rank < ranks[i]) continue;
            all.*values[i] = rank > ranks[i] ? value : std::max(all.*values[i], value);
            ranks[i] = rank;
        }
    }
    all.preferred = std::max(all.preferred, all.min);
    return all;
}
