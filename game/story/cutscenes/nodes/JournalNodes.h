#pragma once

#include <string>

#include "game/core/SoftCurrencyType.h"
#include "game/story/cutscenes/nodes/InstantNode.h"

// What the story tells the player outside of its scenes: in the journal and by letters.
namespace Cutscene {

// --- the journal. Whoever opens it waits until it is closed.
class OpenJournalNode : public ActionNode {
 public:
    bool openJournal = false;   // and wait
    void Start() override;
    void Update() override;
};
class OpenQuestsNode : public ActionNode {
 public:
    void Start() override;
    void Update() override;
};
class OpenAnimalQuestsNode : public ActionNode {
 public:
    void Start() override;
    void Update() override;
};

// A home for one kind of guests, with its present.
class UnlockAnimalAreaJournalNode : public ActionNode {
 public:
    std::string areaId;
    int rewardValue = 0;
    SoftCurrencyType currencyType = SoftCurrencyType::Stars;
    void Start() override;
    void ForceFinish() override;

 private:
    void Unlock();
};

// --- letters
class AddMailNode : public InstantNode {
 public:
    std::string mailName;

 protected:
    void Do() override;
};
class ActionAddMailNode : public AddMailNode {};
class ShowMailNode : public InstantNode {   // at once, and the scene goes on
 public:
    std::string mailName;

 protected:
    void Do() override;
};

}   // namespace Cutscene
