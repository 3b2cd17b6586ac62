#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/UIRect.h"

class UIBaseWindow;
class UIGameFUEWindow;
class UIGameWindow;
class UIQuestJournalWindow;

// A lesson of the park. It goes from stage to stage; each shows some of its things over the real screen, and a sentence.
// What the player presses is the lesson's own, laid over the real button: it presses that one for him and goes on. Whoever
// presses beside it, or the back key, has seen enough.
class UIFUEObject : public Component {
 public:
    struct FUEObjectStage {
        Ref<SceneObject> stageElements;
        Ref<UIRect> textPanelPosition;     // none: no words
        std::string localizationTextKey;
        Ref<UIFUEObject> parent;
    };
    std::vector<FUEObjectStage> stages;
    int currentStage = 0;
    Ref<UIGameFUEWindow> _fueWindow;

    virtual bool HasItsPlace() const { return true; }   // until then it waits; asked of the template
    virtual void OnOpen(UIGameFUEWindow& window);
    void SwitchStage(int index);
    void Refuse();
    virtual void WhenClosed();             // the window; whatever the lesson has locked is free again

 protected:
    virtual void WhenRefused() {}
    bool IsShown() const;
    void End();
    void LockEscape(UIBaseWindow* window); // the back key is the lesson's
    static UIGameWindow* Park();
    static UIQuestJournalWindow* Journal();
    void OpenJournal(std::function<void()> then);   // when it is open
    bool isJournalAsked = false;

 private:
    void Show(FUEObjectStage& stage);
    std::vector<Ref<UIBaseWindow>> locked;
};
