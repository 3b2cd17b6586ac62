#pragma once

#include <optional>

#include "engine/graphics/Sprite.h"
#include "engine/ui/UIImage.h"
#include "game/core/BoosterType.h"
#include "game/core/GameSettings.h"
#include "game/match3/windows/UIFailWindow.h"
#include "game/ui/windows/UIConstants.h"

// One booster of an offer.
class UIBoosterInFail : public Component {
 public:
    Ref<UIText> Label;
    Ref<UIImage> Image;
};

// The time is up: more of it, with some boosters, can be bought.
class UITimeUpWindow : public UIFailWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_TIME_UP;

    Ref<UIText> MovesInBonusCount;           // the seconds offered
    Ref<SceneObject> BoosterPrefab;
    Ref<Sprite> BombIcon, DynamiteIcon, WarheadsIcon, LightningIcon, HammerIcon;

    UITimeUpWindow* SetData(const std::vector<Ref<CollectingTask>>& progress, int failNumber);
    void ButtonPlayAction() override;
    void ButtonCloseAction() override;
    void CloseWindow() override;
    using UIFailWindow::CloseWindow;

 protected:
    bool MakesEasier() const override { return false; }   // there was fruit enough

 private:
    void ShowBooster(int count, Sprite* picture);

    std::optional<GameSettings::DealForFail> _actualDeal;
};
