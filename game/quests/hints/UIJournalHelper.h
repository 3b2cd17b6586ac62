#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/UIText.h"
#include "game/quests/Quest.h"

class UIQuestJournalWindow;
namespace Business {
class AdsTimedActionBusiness;
}

// A panel over the journal's list that comes when there is nothing to do on a tab.
class UIBaseJournalHelper : public Component {
 public:
    Ref<UIQuestJournalWindow> journalWindow;   // none: the game's

    virtual void UpdateConditions() = 0;       // the journal opens
    virtual void UpdateHelper() = 0;           // what it shows has changed
    virtual void Close() { object->SetActive(false); }
    virtual void Open() { object->SetActive(true); }

 protected:
    UIQuestJournalWindow* Journal();
};

// Tells that the story or an area is done, or still closed, and leads to where there is more.
class UIJournalHelper : public UIBaseJournalHelper {
 public:
    Ref<UIText> description;
    Ref<SceneObject> buttonsPanel, storyButton, areasButton, trainingButton;
    Ref<SceneObject> levelWay;                 // below the list: goes when nothing is left that its levels would pay for
    std::string lockedAreaKey, areaFinishedKey, areaFinishedAndAnyLockedKey, storyFinishedKey, allQuestsFinishedKey;   // of its texts
    bool storyIsAvailable = true, animalAreasIsAvailable = false, animalAreasAnyLocked = false, trainingIsAvailable = false;

    void UpdateConditions() override;
    void UpdateHelper() override;
    void Close() override;
    void Open() override;

    void OnStoryButtonClick();
    void OnAreasButtonClick();
    void OnTrainingButtonClick();

 private:
    void Say(const std::string& key);
    void StretchList();
    std::vector<Quests::Quest*> m_CashedQuests;
};

// The film tent waits with a present: a row of the list leads to it.
class UIJournalAdvertismentHelper : public UIBaseJournalHelper {
 public:
    int siblingIndex = -1;   // its place among the rows; -1: the last

    void UpdateConditions() override;
    void UpdateHelper() override { UpdateConditions(); }
    void Open() override;
    void OnPlay();

 private:
    static Business::AdsTimedActionBusiness* FindReady();
};
