#pragma once

#include "engine/ui/UILayoutGroup.h"

// Says in a layout how large its object wants to be, whatever its text or picture says; -1 leaves it to them.
class UILayoutElement : public UILayoutPart, public UISizeGiver {
 public:
    bool ignoresLayout = false;      // stays where it is
    float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexibleWidth = -1, flexibleHeight = -1;

    UISizes SizesAlong(Axis axis) override;
    int SizeRank() const override { return 1; }

 protected:
    bool HasChanged() override;

 private:
    UISizes shown[2];
    bool ignored = false;
};

enum class UIFit : uint8_t { Free, Min, Preferred };

// Gives its object the size that its text, picture or layout asks for.
class UIFitter : public UILayoutPart {
 public:
    UIFit horizontal = UIFit::Free, vertical = UIFit::Free;

    void WhenEnabled() override;
    void WhenDisabled() override;

 protected:
    friend class UILayouts;
    bool HasChanged() override;
    void Apply(Axis axis);

 private:
    UIFit shownHorizontal = UIFit::Free, shownVertical = UIFit::Free;
};
