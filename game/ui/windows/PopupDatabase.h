#pragma once

#include <vector>

#include "game/ui/windows/ReferenceWindow.h"

// All windows that are made when somebody first asks for them. The later ones lie over the earlier ones.
class PopupDatabase : public Asset {
 public:
    static constexpr const char* NAME = "PopupDatabase";

    std::vector<Ref<ReferenceSO::ReferenceWindow>> popups;   // each is called as its window

    // A template; none when there is no such window. `index` says where it lies, -1: nowhere.
    UIBaseWindow* GetWindow(std::string_view name, int& index) const;
    template <class T>
    T* GetWindow(std::string_view name, int& index) const { return dynamic_cast<T*>(GetWindow(name, index)); }
};
