#include "game/online/windows/UIFriendsPopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIFriendsPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIFriendsPopup::FriendsContainer, &UIFriendsPopup::SelectAllFlag, &UIFriendsPopup::ButtonObject,
                &UIFriendsPopup::_list, &UIFriendsPopup::_buttons, &UIFriendsPopup::_waitBlock,
                &UIFriendsPopup::_lostConnectionBlock, &UIFriendsPopup::NoFriendsLabel>();
    type.Operation("CheckAll", &UIFriendsPopup::CheckAll);
}

void UIFriendsPopup::CreateWindow() {
    UIPopupWindow::CreateWindow();
    FriendsContainer->Init();
}

void UIFriendsPopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    Show(Showing::Waiting);
}

void UIFriendsPopup::Show(Showing what) {
    _waitBlock->SetActive(what == Showing::Waiting);
    _lostConnectionBlock->SetActive(what == Showing::NobodyAnswers);
    NoFriendsLabel->SetActive(what == Showing::NoFriends);
    _list->SetActive(what == Showing::Friends);
    _buttons->SetActive(what == Showing::Friends);
}

void UIFriendsPopup::ShowFriends(const FacebookActions::Friends& friends) {
    Show(Showing::Friends);
    FriendsContainer->UpdateContainer(friends);
}

std::vector<UIFriend*> UIFriendsPopup::Selected() const {
    std::vector<UIFriend*> chosen;
    FriendsContainer->Foreach([&](UIFriend& person) {
        if (person.IsSelected()) chosen.push_back(&person);
    });
    return chosen;
}
std::vector<std::string> UIFriendsPopup::IdsOf(const std::vector<UIFriend*>& chosen) {
    std::vector<std::string> ids;
    for (const UIFriend* person : chosen) ids.push_back(person->Origin().Key);
    return ids;
}

void UIFriendsPopup::EachFrame() {
    _selectedFriendsCount = static_cast<int>(Selected().size());
    AllSelected = _selectedFriendsCount == FriendsContainer->Count();
    SelectAllFlag->SetActive(AllSelected);
    ButtonObject->isInteractable = _selectedFriendsCount > 0;
}

void UIFriendsPopup::CheckAll() {
    FriendsContainer->Foreach([all = !AllSelected](UIFriend& person) {
        if (!person.waitForImage) person.Check(all);
    });
}
