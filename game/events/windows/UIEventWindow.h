#pragma once

#include "game/core/InstantiateExtension.h"
#include "game/ui/windows/UIPopupWindow.h"

class SpecialEventItem;

// A panel of an event within another window: its score at the end of a level, its line above the goals.
class UIEventWindow : public UIPopupWindow {
 public:
    Sibling m_Sibling = Sibling::SetAsLastSibling;   // below or above what is there

    SpecialEventItem* Item() const { return m_Item; }
    virtual void Init(SpecialEventItem& item);

 protected:
    Ref<SpecialEventItem> m_Item;
};
