#pragma once

#include <any>
#include <functional>

#include "engine/base/Event.h"
#include "game/ui/windows/UIBaseWindow.h"

enum class PopupCallbackType { None = 0, Accepted = 1, Denied = 2, Skip = 3, WatchVideo = 4 };

// How a popup was closed, and what it has to say.
struct PopupCallbackParameters {
    PopupCallbackType CallbackType = PopupCallbackType::None;
    std::any CustomData;
};

// A window with an answer. Closed plainly, it gives none.
class UIPopupWindow : public UIBaseWindow {
 public:
    using Callback = std::function<void(PopupCallbackParameters)>;

    void OpenPopup(Callback callback, bool queue);
    void OpenPopup() {
        OpenPopup([](const PopupCallbackParameters&) {}, false);
    }
    void AddListener(Callback callback);   // after those that are there

    void CloseWindow() override;
    void CloseWindow(const PopupCallbackParameters& parameters);   // nothing while it closes or is closed
    void ClosePopupAccepted() { CloseWindow({PopupCallbackType::Accepted}); }
    void ClosePopupDenied() { CloseWindow({PopupCallbackType::Denied}); }
    void TryCloseWindowByEscapeButton() override;

 protected:
    Event<PopupCallbackParameters> _callback;
};
