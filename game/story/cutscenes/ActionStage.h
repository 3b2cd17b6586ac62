#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/story/cutscenes/Node.h"

// Whoever plays stages may say who is meant by a node that names nobody.
class IActionOwner {
 public:
    virtual ~IActionOwner() = default;
    virtual bool TryRenameCharacterName(std::string& characterName) = 0;
};

// Nodes that are played in their order: one waits for the other, unless it says that they need not. A scene has one or
// more of them; what characters do when nobody needs them is a stage, too.
class ActionStage : public Object, public std::enable_shared_from_this<ActionStage> {
 public:
    enum class StageType { Quest = 0, Character = 1, Final = 2 };   // a quest's stage keeps the whole park still

    std::vector<Ref<Cutscene::ActionNode>> ActionQueue;             // those that are done leave it
    std::vector<Ref<Cutscene::ConditionNode>> Conditions;
    Ref<Quests::Quest> ParentQuest;                                 // may be none
    IActionOwner* ActionOwner = nullptr;
    bool IsRunning = false, IsFinished = false;
    std::string Name;
    StageType Owner = StageType::Quest;
    int BaseWeight = 0, Weight = 0;                                 // how often it is chosen among idle stages

    ~ActionStage() override;

    bool Start();                                                   // false: there is nothing to play
    void Update();                                                  // one step of a frame
    bool Stop();
    void ForceFinish();                                             // all at once; the flags stay
    void ForceFinishUpTo(const std::type_info* kind);               // up to the first node of exactly that kind; none: all
    void Reset();
    bool UpdateConditions();                                        // false: it can't be chosen now

    // The same nodes once more, or copies of them that may run beside these.
    std::shared_ptr<ActionStage> Duplicate(bool clone);
    std::shared_ptr<ActionStage> DuplicateWithConditions(bool clone);

    void Add(Cutscene::ActionNode* node);
    void Add(std::unique_ptr<Cutscene::ActionNode> node);           // its own

 private:
    std::vector<std::unique_ptr<Cutscene::Node>> own;
};
