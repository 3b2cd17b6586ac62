#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/assets/Asset.h"
#include "game/core/MonoSingleton.h"
#include "game/ui/UIBaseWindow.h"

// The root of all windows. It knows each by its name.
class UIMainController : public MonoSingleton<UIMainController> {
 public:
    Ref<Asset> popupDatabase;   // the templates of the windows; none until their bundle is in

    void AddWindow(UIBaseWindow* window) { _dict[window->nameId] = window; }
    bool HasWindow(std::string_view name) const { return GetWindow<UIBaseWindow>(name) != nullptr; }
    template <class T = UIBaseWindow>
    T* GetWindow(std::string_view name) const {   // none when there is no such window, or of another kind
        auto found = _dict.find(name);
        return found == _dict.end() ? nullptr : dynamic_cast<T*>(found->second.Get());
    }
    void AutoCloseAllWindow();

 private:
    std::map<std::string, Ref<UIBaseWindow>, std::less<>> _dict;
};
