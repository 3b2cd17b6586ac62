#pragma once

#include <string>
#include <vector>

#include "engine/ui/UIButton.h"
#include "game/online/friends/UIFriendsContainer.h"
#include "game/ui/parts/UICanvasGroupAlpha.h"
#include "game/ui/windows/UIPopupWindow.h"

// A list of friends to choose from, and a button for what they are asked. While the list is on its way the window waits;
// when nobody answers it says so.
class UIFriendsPopup : public UIPopupWindow {
 public:
    Ref<UIFriendsContainer> FriendsContainer;
    Ref<SceneObject> SelectAllFlag;
    Ref<UIButton> ButtonObject;
    Ref<UICanvasGroupAlpha> _list, _buttons;
    Ref<SceneObject> _waitBlock, _lostConnectionBlock, NoFriendsLabel;
    bool AllSelected = true;

    void CheckAll();   // all of them; or none, when all are chosen

    void CreateWindow() override;
    void OpenWindow() override;
    void EachFrame() override;

 protected:
    enum class Showing { Waiting, Friends, NoFriends, NobodyAnswers };
    void Show(Showing what);
    void ShowFriends(const FacebookActions::Friends& friends);
    std::vector<UIFriend*> Selected() const;
    static std::vector<std::string> IdsOf(const std::vector<UIFriend*>& chosen);

    int _selectedFriendsCount = 0;
};
