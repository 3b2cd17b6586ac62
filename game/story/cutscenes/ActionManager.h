#pragma once

#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/core/StoryScenes.h"
#include "game/story/cutscenes/ActionStage.h"

namespace Cutscene {
class QuestObject;
}

// Plays scenes, one stage after the other. While one runs nothing is saved, and most of the park waits.
class ActionManager : public MonoSingleton<ActionManager>, public StoryScenes, public IActionOwner {
 public:
    using MonoSingleton<ActionManager>::Instance;
    static constexpr const char* STORY = "ActionsScriptableObjects";

    std::vector<std::shared_ptr<ActionStage>> StageQueue;   // the first one is played

    // Scenes wait behind those that are there already, or take their place. False when there is none of that name, or no
    // name. The quest may be none.
    bool ReadFromAsset(const std::string& assetName, Quests::Quest* parent, bool clear) { return ReadFromAsset(STORY, assetName, parent, clear); }
    bool ReadFromAsset(const std::string& folder, const std::string& assetName, Quests::Quest* parent, bool clear);
    bool ReadFromAsset(Cutscene::QuestObject* scene, Quests::Quest* parent, bool clear);
    bool PlayQuestObject(Cutscene::QuestObject* scene, Quests::Quest* parent, bool clear) { return ReadFromAsset(scene, parent, clear) && DoStart(); }

    bool DoStart();
    bool Stop();
    void Pause(bool pause) { _isPaused = pause; }
    bool IsPaused() const { return _isPaused; }
    void AddNodeAtFinish(std::unique_ptr<Cutscene::ActionNode> node);   // of the last scene that waits
    void AddQuestFinishFinalActions(Quests::Quest* quest);

    // The player skips: all up to the end of the talk, which is what must happen.
    void SkipDialogActions();
    void DoForceComplete() { FinishActionYetNotFoundType(nullptr); }
    void FinishActionYetNotFoundType(const std::type_info* kind);

    bool TryRenameCharacterName(std::string&) override { return false; }
    void Init() override;
    void WhenDestroyed() override;
    void EachFrame() override;

 private:
    void StartFirst();

    bool _isPaused = false;
    bool _waitsForSave = false;                 // until the end of the frame in which it was begun
};
