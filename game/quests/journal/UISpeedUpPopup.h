#pragma once

#include "engine/ui/UIText.h"
#include "game/core/GenericConstant.h"
#include "game/quests/Quest.h"
#include "game/ui/parts/UIUpdater.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

// Work on a building takes its time. For coins it is done now.
class UISpeedUpPopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_SPEED_UP;

    Ref<UIText> titleTextElement, descriptionTextElement, timerTextElement, buttonTextElement, skipPriceTextElement;
    Ref<UIUpdater> timerUpdater;
    Ref<SceneObject> characterImageRoot;
    IntConstant buySourceTypeId, buySourceId;    // how the bank calls what is bought from here

    using UIPopupWindow::OpenPopup;
    void OpenPopup(Callback callback, Quests::Quest* quest);
    void OpenPopup(Callback callback, Quests::Quest* quest, const std::string& title, const std::string& description, const std::string& buttonText);
    void OnAcceptButtonClick();

 private:
    void UpdateTimer();
    void UpdateCharacterImage();
    void RemovePreviousCharacterImage();

    Ref<Quests::Quest> _targetQuest;
    std::string _prevCharacterImageName;
    Ref<SceneObject> _goCharacterImage;
};
