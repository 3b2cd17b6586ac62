#pragma once

#include <map>
#include <string>

#include "engine/ui/UIText.h"
#include "game/ui/windows/UIBaseWindow.h"
#include "game/ui/windows/UIConstants.h"

class UIFUEObject;

// In which the lessons of the park are given, each from its template in "settings_fue". The park's camera rests meanwhile.
class UIGameFUEWindow : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_GAME_FUE;

    Ref<SceneObject> fueObjectsRoot;
    Ref<UIRect> textPanel;
    Ref<UIText> textElement;
    Event<> OnFUEComplete;                               // it has closed, however that came

    bool HasFUE(const std::string& name) const { return GetFUE(name); }
    static UIFUEObject* GetFUE(const std::string& name);   // the template
    void LoadFUE(const std::string& name);               // whoever calls this opens the window, too
    void UnloadFUE(const std::string& name);
    void ShowTextBox(const std::string& key, const UIRect& target);
    void HideTextBox();

    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override;
    void EachFrameLate() override;                       // the words keep to their place when the phone is turned

 private:
    void DestroyLessons();
    Ref<const UIRect> textPlace;
    std::map<std::string, Ref<UIFUEObject>> _fueObjects;
};
