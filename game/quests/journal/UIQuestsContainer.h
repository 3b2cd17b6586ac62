#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/content/texts/ILocalize.h"
#include "game/core/ObjectsPool.h"
#include "game/quests/BaseQuestPack.h"
#include "game/quests/journal/UIQuestElement.h"
#include "game/ui/lists/ElementMap.h"

class UIBaseJournalWindow;
class UIQuestJournal;

// A heading of the journal with the rows below it. Over the day's own quests stands the name of the chapter.
class UIQuestPackElement : public Component, public ILocalize {
 public:
    Ref<SceneObject> groupTitle;
    Ref<UIText> groupTitleText;
    std::vector<Ref<UIQuestElement>> rows;

    const std::string& PackName() const { return _questPack; }
    void SetQuestGroup(const std::string& packName);
    void UpdateTexts();                                                 // without rows it has none
    void OnLanguageSwitch() override { UpdateTexts(); }

 private:
    std::string _questPack;
};

// The quests that there is something to do for: those of the day, then those of events, which cost stars, too, then the
// wishes of the animals.
class UIQuestsContainer : public Component, public ILocalize {
 public:
    Ref<UIQuestElement> elementTemplate;
    Ref<UIQuestPackElement> packTemplate;
    Ref<SceneObject> elementsRoot;
    Ref<UIQuestJournal> ParentJournal;

    void Init(UIQuestJournal* journal);
    void UpdateContent(bool needAnimation);
    virtual void AddAvalailableQuests(bool needAnimation);
    void RemoveCompletedQuests();
    void RemoveAllQuests();
    void UpdateAllTexts();
    void OnLanguageSwitch() override { UpdateAllTexts(); }

    virtual std::vector<Quests::QuestGroup*> GetCurrentDayQuestGroups() const;
    std::vector<Quests::QuestGroup*> GetAvailableAnimalsQuestGroups() const;
    std::vector<Quests::QuestGroup*> GetAvailableEventsQuestGroups() const;
    UIQuestElement* GetFirstQuestElement() const;
    UIQuestElement* GetQuestElement(const std::string& groupId) const;   // none when it has no row
    UIQuestElement* GetNextQuestElement() const;                        // the first that can go on, at which the arrow points
    bool ShowWhatToDo() const;                                          // marks it; false: there is none

 protected:
    void AddQuestElements(const std::vector<Quests::QuestGroup*>& groups, bool needAnimation);

 private:
    void AddQuestElement(const Quests::QuestGroup& group, bool needAnimation);
    void SortHeaders(const std::vector<Quests::QuestGroup*>& groups);
    UIQuestPackElement* AddQuestGroupElement(const std::string& packName);
    void RemoveQuestElement(const std::string& groupId, bool needAnimation);
    void RemoveHeader(UIQuestPackElement* header);
    void DestroyItem(UIQuestElement* row);
    void PutBack(UIQuestElement* row);
    UIBaseJournalWindow* Window() const;

    ElementMap<std::string, Ref<UIQuestElement>> _list;                 // by the ids of their groups
    ElementMap<std::string, Ref<UIQuestPackElement>> activePacks;       // by their names
    std::unique_ptr<ObjectsPool<UIQuestElement>> elementsPool;
    std::unique_ptr<ObjectsPool<UIQuestPackElement>> groupsPool;
};

// The quests of one pack only: of the animal area that was chosen.
class UIAnimalQuestsContainer : public UIQuestsContainer {
 public:
    void SetQuestPack(Quests::BaseQuestPack* pack);
    void AddAvalailableQuests(bool needAnimation) override;

 private:
    Quests::BaseQuestPack* QuestPack = nullptr;                         // bound before each use
};
