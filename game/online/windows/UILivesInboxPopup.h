#pragma once

#include <vector>

#include "game/online/windows/UILivesInboxContainer.h"
#include "game/ui/parts/UICanvasGroupAlpha.h"
#include "game/ui/windows/UIPopupWindow.h"

// What waits for the player: presents, and friends who ask for a heart.
class UILivesInboxPopup : public UIPopupWindow {
 public:
    Ref<UILivesInboxContainer> RequestsContainer;
    std::vector<RequestPtr> Requests;
    Ref<UICanvasGroupAlpha> _requestsBlock, _button;
    Ref<SceneObject> _lostConnectionBlock, _waitBlock;

    void Process();   // all at once
    void ItemClicked(UIRequestItem& item);

    void OpenWindow() override;
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    void WhenFocused(bool focused) override;

 private:
    void Fetch();
    Routine FetchLater(float seconds);
    void OnRequestsReady(bool error, std::vector<RequestPtr> requests);
    void TakeGift(UIGiftRequestItem& item);
    void SendLife(UIRequestItem& item);
    void AcceptLife(UIRequestItem& item);
    void Remove(UIRequestItem& item);
    void CloseWhenEmpty();
    bool HasRoomForLife() const;
    void UpdateBadge(int count);

    bool gotRequestsError = false;
    int livesUnderWay = 0;   // accepted, and not yet confirmed
};
