/*
 * Finds the layouts that need work and arranges each from the highest one it hangs on. Parts that
 * report a change, and calls from outside, fill marked; EachFrame climbs from there to the tops
 * and Rebuild measures and places what is below. While Rebuild runs, isWorking makes Mark do
 * nothing, so that a layout's own moves don't ask for another one.
 */
#include "engine/ui/UILayouts.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/scene/World.h"
#include "engine/ui/UILayoutElement.h"

static bool IsArranged(const UIRect& rect) { return rect.parts.layout || rect.parts.fitter; }

void UILayouts::Mark(UIRect& rect) {
    if (isWorking) return;
    UIRect* above = rect.Above();
    if (IsArranged(rect) || (above && above->parts.layout)) marked.push_back(&rect);
}

void UILayouts::RebuildNow(SceneObject* object) {
    if (!object) return;
    for (UILayoutPart* part : object->GetAllBelow<UILayoutPart>()) part->MarkForLayout();
    World::Current().Part<UILayouts>().EachFrame();
}

// A layout that gets another size arranges anew, and may change others in turn.
void UILayouts::EachFrame() {
    // A bound for layouts that keep changing each other; whatever still changes is found again
    // next frame.
    constexpr int kMostRounds = 8;
    for (int round = 0; round < kMostRounds; ++round) {
        for (UILayoutPart* part : parts) {
            auto look = [&] {
                if (part->HasChanged()) part->MarkForLayout();
            };
            CallGuarded(look, [&] { return part->object->Path(); });
        }
        if (marked.empty()) return;
        std::vector<UIRect*> tops;
        for (auto& each : std::exchange(marked, {})) {
            UIRect* top = each;
            // It may have been destroyed or switched off since it was marked.
            if (!top || !top->object->IsActiveInScene()) continue;
            // Stops below the first rectangle without a layout. Two marked children of one list
            // lead to the same top, which is rebuilt once.
            for (UIRect* above = top->Above(); above && above->parts.layout; above = above->Above()) top = above;
            if (std::find(tops.begin(), tops.end(), top) == tops.end()) tops.push_back(top);
        }
        for (UIRect* top : tops) {
            isWorking = true;
            CallGuarded([&] { Rebuild(*top); }, [&] { return top->object->Path() + ": layout"; });
            isWorking = false;
        }
    }
}

void UILayouts::Collect(UIRect& rect) {
    if (!IsArranged(rect)) return;
    // Entered before its children, an order that Rebuild needs.
    arranged.push_back(&rect);
    if (!rect.parts.layout) return;
    rect.parts.layout->FindChildren();
    for (UIRect* child : rect.parts.layout->Children()) Collect(*child);
}

void UILayouts::Rebuild(UIRect& top) {
    constexpr int kMostRounds = 3;   // a text that gets another width may need another height
    arranged.clear();
    Collect(top);
    auto versions = [this] {
        // Only compared for being equal, so wrapping round does no harm.
        uint32_t sum = 0;
        for (UIRect* rect : arranged) {
            sum += rect->Version();
            if (rect->parts.layout)
                for (UIRect* child : rect->parts.layout->Children()) sum += child->Version();
        }
        return sum;
    };
    for (int round = 0; round < kMostRounds; ++round) {
        uint32_t before = versions();
        // From the bottom up, as a group adds up sizes its children must have measured first.
        for (Axis axis : {Axis::Horizontal, Axis::Vertical})
            for (size_t i = arranged.size(); i-- > 0;)
                if (UILayoutGroup* group = arranged[i]->parts.layout) group->Measure(axis);
        // From the top down, as a rectangle must have its size before it shares it among its
        // children. All widths come before the heights.
        for (Axis axis : {Axis::Horizontal, Axis::Vertical})
            for (UIRect* rect : arranged) {
                if (rect->parts.fitter) rect->parts.fitter->Apply(axis);
                if (rect->parts.layout) rect->parts.layout->Place(axis);
            }
        if (versions() == before) break;
    }
    for (UIRect* rect : arranged)
        if (rect->parts.layout) rect->parts.layout->HasChanged();   // what it did itself is no change
}
