#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/quests/journal/JournalController.h"
#include "game/ui/badges/UINotification.h"
#include "game/ui/lists/UIContainerWithPool.h"

class UIAnimalAreaContainer;
class UIQuestAnimalJournal;

// An animal area in the journal's row of them.
class UIAnimalAreaObject : public UIObject<JournalAnimalArea*> {
 public:
    Ref<UIAnimalAreaContainer> parentContainer;
    Ref<UIImage> panelImage, animalImage, lockImage;
    Ref<UIText> textElement;
    Ref<SceneObject> checkmark;                // all of its quests are done
    bool odd = false;                          // which of the two stripes it lies on

    void OnOriginSet() override;
    void UpdateObject();
    void OnChoise();
};

// All animal areas: those with something to do first, then the finished ones, then those that are still locked. The
// quests of the one that the player chooses stand beside them.
class UIAnimalAreaContainer : public UIContainerWithPool<UIAnimalAreaObject, JournalAnimalArea*, std::string> {
 public:
    Ref<UIQuestAnimalJournal> animalJournal;
    Ref<Sprite> locked, available_0, available_1, selected;
    Ref<UIImage> emptyPanel;                   // fills the row behind them; may be absent
    std::string currentKey;                    // of the chosen one

    using UIContainerWithPool::Init;
    std::string GetKey(JournalAnimalArea* const& area) const override { return area->Id; }
    void UpdateContainer() override;
    void ClearContainer() { DestroyAllInstances(); }
    void OnChoiseArea(const std::string& key);

 private:
    void AddAnimalArea(JournalAnimalArea& area, bool stripe, int openQuests);
};
