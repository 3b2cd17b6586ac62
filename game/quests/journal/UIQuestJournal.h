#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/core/GenericConstant.h"
#include "game/quests/journal/UIQuestsContainer.h"

struct AnimalAreaData;
class UIAdditionalMatch3Button;
class UIBaseJournalHelper;

// A list of quests with what its buttons do: pay and begin, pay for the rest of the time, finish.
class UIQuestJournal : public Component {
 public:
    Ref<UIBaseJournalWindow> parentWindow;
    Ref<UIQuestsContainer> questsContainer;
    Ref<UIText> DayNumberText;
    Ref<SceneObject> playButtonPart;                 // all of it that is seen while its tab is open
    std::vector<Ref<UIAdditionalMatch3Button>> match3Buttons;
    Ref<UIStateElement> playLook;                    // of the way into a level: one of several, the thing to do now
    std::vector<Ref<UIBaseJournalHelper>> helpers;   // that lie over its list
    IntConstant buySourceTypeId, buySourceId;        // how the bank calls what is bought from here

    virtual void Init(UIBaseJournalWindow* window);
    virtual void SetActive(bool active);
    virtual void ClearAllQuests();
    virtual void UpdateQuests();
    virtual bool PreviosQuestCompleted(int count);   // whether so many are not the same as last time
    virtual Quests::BaseQuestPack* GetCurrentPack() const;

    virtual void OnButtonComplete(UIQuestElement& row);
    virtual void OnSpeedUpButton(UIQuestElement& row);
    virtual void OnButtonFinish(UIQuestElement& row);
    virtual void OnButtonForceFinish(UIQuestElement& row) { OnButtonFinish(row); }
    virtual void OnPlayButtonClick();

    // The first part of its price that the player has too little of; what was paid before costs nothing.
    static std::optional<SoftCurrencyType> FindShortCurrency(const Quests::Quest& quest);
    static bool CanGoOn(const Quests::Quest& quest);   // there is enough to begin it, or its work is done and waits for a tap

    void WhenEnabled() override;

 private:
    void ShowQuests();
    void Begin(Quests::Quest& quest);
    void AskFor(SoftCurrencyType currency);

    int _prevQuestsDifference = 0;                   // unfinished quests at the last look
};

// The same for the animal area that the player chose.
class UIQuestAnimalJournal : public UIQuestJournal {
 public:
    void SetAnimalArea(const AnimalAreaData* area);  // none: nothing is shown
    void SetActive(bool active) override;
    void UpdateQuests() override;
    Quests::BaseQuestPack* GetCurrentPack() const override;

 private:
    std::string areaKey;
};
