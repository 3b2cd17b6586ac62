#pragma once

#include <functional>

#include "game/online/windows/UIAskForSavesResolvePopup.h"
#include "game/ui/windows/UIConstants.h"

struct ProgressData;

// Two parks, one on this device and one on the server: which one does the player want to go on with? He is asked twice,
// since the other one is gone then.
class UISavesResolver : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_SAVES_RESOLVER;

    Ref<UIText> currentLevelText, currentCoinsText, serverLevelText, serverCoinsText, currentTimeText, serverTimeText;
    Ref<SceneObject> data;                               // the comparison; hidden while the second question stands
    Ref<UIAskForSavesResolvePopup> askForSavesResolvePopup;
    std::function<void(bool staysWithCurrentGame)> SelectCallBack;

    void Show(const ProgressData& local, const ProgressData& server);
    void SelectCurrentGame() { Ask(true); }
    void SelectServerSaves() { Ask(false); }

    void CreateWindow() override;
    void OpenWindow() override;
    void CloseWindow() override;

 private:
    void Ask(bool staysWithCurrentGame);
    void ShowComparison() { data->SetActive(true); }

    int levelIdOld = 0, levelMatIdOld = 0, currencyOld = 0;   // as it opened
};
