#pragma once

#include "game/tutorials/park/UIFUEObject.h"

class FUEShowMaskAction;
class UIMapAttachedElement;
class UIQuestElement;
class UIToggle;
namespace Business {
class BusinessItem;
}
namespace Shop {
class ShopItem;
}
namespace Training {
class TrainingItem;
}

// Lessons that lead through the journal to one thing in it. When it is open already, they go on from there.
class JournalLesson : public UIFUEObject {
 public:
    void EachFrame() override;

 protected:
    virtual void GoToJournal() = 0;
    static void ShowTab(FUEShowMaskAction* mask, const UIToggle* tab);
    static void PutOver(UIRect* anchor, SceneObject* button);   // and it stays there
};

// The way to a quest, and its button. The last touch begins it.
class QuestLesson : public JournalLesson {
 public:
    void OnStartQuestButtonClick();

 protected:
    void PointAt(UIQuestElement* row, UIRect* anchor, int stage);   // without a row there is nothing to show

 private:
    Ref<UIQuestElement> quest;
};
class UIFUEObjectOpenJournal : public QuestLesson {
 public:
    Ref<UIRect> taskAnchor;
    void OnJournalButtonClick();
    void SwitchToFirstStage();

 protected:
    void GoToJournal() override { OnJournalButtonClick(); }
};
class UIFUEObjectAnimalAreas : public QuestLesson {
 public:
    std::string nameId, questId;
    Ref<UIRect> lastButtonAnchor;
    void OnOpen(UIGameFUEWindow& window) override;
    void OnJournalButtonClick();
    void OnJournalCompletelyOpen();

 protected:
    void GoToJournal() override { OnJournalButtonClick(); }
};

// The levels that bring what the animals' homes are built of.
class UIFUEObjectAnimalAreasMatch3 : public JournalLesson {
 public:
    bool lastStage = false;
    void OnJournalButtonClick();
    void OnStartMatch3ButtonClick();
    void CloseFue();
    void EachFrame() override;

 protected:
    void GoToJournal() override { OnJournalButtonClick(); }
};

// The first stall: the story gives it, and the player learns where it came from and how it earns.
class UIFUEObjectBusiness : public JournalLesson {
 public:
    Ref<UIMapAttachedElement> adsAttach;
    Vec3 adsCameraTarget;
    Ref<FUEShowMaskAction> businessTabFue;
    bool lastStage = false;

    void OnOpen(UIGameFUEWindow& window) override;
    void OnJournalButtonClick();
    void OnJournalCompletelyOpen();
    void OnBusinessTabClick();
    void OnChoiseBusinessClick();
    void OnChoisePlaceClick();
    void OnAgreeButtonClick();
    void EachFrame() override;
    void WhenClosed() override;

 protected:
    void GoToJournal() override { OnJournalButtonClick(); }

 private:
    void GiveFirstStall();
    bool owesStall = false;
};

class UIFUEObjectUpgradeBusiness : public JournalLesson {
 public:
    std::string itemName;
    Ref<SceneObject> rootToFind;
    void OnOpenJournal();
    void OnShowUpgradeProgress();
    void OnPlayAction();

 protected:
    void GoToJournal() override { OnOpenJournal(); }
    void WhenRefused() override;
};

class UIFUEObjectOpenShop : public JournalLesson {
 public:
    Ref<FUEShowMaskAction> tabFue;
    void OnJournalAction();
    void OnJournalCompletelyOpen();
    void OnShopAction();
    void OnShopItemAction();

 protected:
    void GoToJournal() override { OnJournalAction(); }
    void WhenRefused() override;

 private:
    Ref<Shop::ShopItem> item;
};

class UIFUEObjectOpenTraining : public JournalLesson {
 public:
    std::string nameId;
    Ref<FUEShowMaskAction> tabFue;
    void OnOpen(UIGameFUEWindow& window) override;
    void OnJournalAction();
    void OnJournalCompletelyOpen();
    void OnTrainingAction();
    void OnTrainingItemAction();

 protected:
    void GoToJournal() override { OnJournalAction(); }
    void WhenRefused() override;

 private:
    Ref<Training::TrainingItem> item;
};
