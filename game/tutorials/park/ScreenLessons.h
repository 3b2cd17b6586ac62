#pragma once

#include "game/core/BoosterType.h"
#include "game/tutorials/park/UIFUEObject.h"

class UIMapAttachedElement;

// The way into a level: the button in the park, what the level wants, and off.
class UIFUEObjectStartMatch3 : public UIFUEObject {
 public:
    float tasksShowTime = 5;      // for reading what it wants
    bool tasksClickTrigger = false;

    void OnOpen(UIGameFUEWindow& window) override;
    void OnStartMatch3ButtonClick();
    void OnTasksClick();
    void OnStartLevelButtonClick();
};

// A booster that is new, before the first level with it.
class UIFUEObjectUnlockBooster : public UIFUEObject {
 public:
    BoosterType boosterType{};
    void OnOpen(UIGameFUEWindow& window) override;
    void OnBoosterButtonClick();
};

// The first look that the player chooses for a house.
class UIFUEObjectCustomization : public UIFUEObject {
 public:
    void OnCustomizeButtonClick(int index);
    void OnAcceptCustomizationButtonClick();
    void EachFrame() override;

 private:
    bool wasOpen = false;         // the wardrobe; without it there is nothing to show
};

// That he can choose again: a house that waits for his finger.
class UIFUEObjectRecustomization : public UIFUEObject {
 public:
    Ref<UIMapAttachedElement> benchAttach;
    Vec3 cameraTarget, worldPosition;
    void OnOpen(UIGameFUEWindow& window) override;
    void EachFrame() override;
};

class UIFUEObjectSharing : public UIFUEObject {
 public:
    void OnFinishButtonClick();
};

// Places that are known by their names, one for each stage.
class UIFUEShowByAnchor : public UIFUEObject {
 public:
    std::vector<std::string> anchorIds;
    bool HasItsPlace() const override;
    void OnOpen(UIGameFUEWindow& window) override;
    void Close();
};
