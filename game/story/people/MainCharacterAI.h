#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "game/story/cutscenes/ActionStage.h"

namespace Passers {
class PassersData;
}

// What a character does while the story leaves him alone: one small stage after the other, drawn by their weights. Which
// ones there are say assets that are called like him; some come only at the start, after a level, or when he is touched.
class MainCharacterAI : public Component, public IActionOwner {
 public:
    using Stages = std::vector<std::shared_ptr<ActionStage>>;
    static constexpr const char* ACTION_SCRIPTABLE_PATH = "CharacterActionsScriptableObjects";
    static constexpr const char* ACTIONS_DEFAULT = "DefaultIdle";
    static constexpr const char* ACTIONS_START_GAME = "OnStartGame";
    static constexpr const char* ACTIONS_CLICK = "ClickActions";
    static constexpr const char* ACTIONS_AFTER_MATCH3_WIN = "OnMatch3Win";
    static constexpr const char* ACTIONS_AFTER_MATCH3_LOSE = "OnMatch3Lose";

    bool MainCharacter = false;   // the camera looks at it first, and it hears how levels end
    bool IgnoreDisable = false;   // goes on in cutscenes
    bool IgnoreChapter = false;   // does the same in all chapters
    std::string characterName;
    std::string idleChapter;      // in place of chapter and day, while an event lasts
    Ref<Passers::PassersData> passerData;   // of visitors and birds

    Stages AvailableActions;      // what it chooses from, each name once
    Stages ActionQueue;           // the first one is played
    bool AiIsRunning = false, IsPaused = false;

    void StartIdle() { AiIsRunning = true; }
    void Enable(bool enable);
    void Pause(bool pause);       // a cutscene drops whatever he was about
    void Finish();
    void ClearActions();
    void BreakStage();
    void StartClickAction();      // he was touched

    bool LoadDefaultActions();
    void LoadStartGameActions();
    void LoadAfterMatch3Actions(bool win);
    std::string GetDefaultActionName(const std::string& base) const;
    bool HasActionStages(const std::string& name) const;
    bool AddActionStage(const std::string& name, bool clone);
    void RemoveActionsStage(std::string_view name);
    void AddStageToActionQueue(std::shared_ptr<ActionStage> stage, bool reset);
    ActionStage* GetCurrentAction() const { return ActionQueue.empty() ? nullptr : ActionQueue.front().get(); }

    bool TryRenameCharacterName(std::string& name) override;
    void WhenStarted() override;
    void EachFrame() override;

 private:
    void AddRandomActionToQueue();
    void GetNextAction();
    void CheckConditions();
    void StopQueue();
    void Own(ActionStage& stage);

    std::shared_ptr<ActionStage> currentClickStage;
    float _conditionTimer = 0;
    bool _ClearAfterRun = false;  // back to the usual after this
};
