#pragma once

#include <string>

#include "game/core/DateTimeUtils.h"
#include "game/core/Match3Type.h"
#include "game/story/cutscenes/Node.h"

// Questions about the game. One that can't be answered keeps its last answer.
namespace Cutscene {

enum class CompareType { Greater = 0, Equal = 1, Less = 2 };   // Greater: or equal

// --- the player
class AbsenceTimeConditionNode : public ConditionNode {
 public:
    int minAbsenceTime = 0, maxAbsenceTime = 0;   // minutes; both count
    void Update() override;
};
class LosingStreakConditionNode : public ConditionNode {
 public:
    int minValue = 0;
    void Update() override;
};
class WinningStreakConditionNode : public ConditionNode {
 public:
    int minValue = 0;
    void Update() override;
};
class TimeOfDayConditionNode : public ConditionNode {
 public:
    TimeOfDay timeOfDay = TimeOfDay::Day;
    void Update() override { _state = DateTimeUtils::IsTimeOfDay(timeOfDay); }
};
class InviteFriendsEnabledConditionNode : public ConditionNode {
 public:
    bool EnableInviteFriends = false;
    void Update() override;
};

// --- his levels
class LevelConditionNode : public ConditionNode {
 public:
    Match3Type match3Type = Match3Type::Default;
    std::string match3Key;
    ::Cutscene::CompareType CompareType = ::Cutscene::CompareType::Greater;

 protected:
    void Compare(int level);                      // his own one with this
};
class Match3LevelConditionNode : public LevelConditionNode {
 public:
    int LevelCount = 0;
    void Update() override { Compare(LevelCount); }
};
class Match3MaxLevelConditionNode : public LevelConditionNode {
 public:
    void Update() override;                       // with the last one of the track
};

// --- the story
class CompleteQuestConditionNode : public ConditionNode {
 public:
    std::string QuestName;
    bool isComplete = false;
    void Update() override;
};
class CurrentChapterConditionNode : public ConditionNode {
 public:
    std::string ChapterName;
    void Update() override;
};
class NextQuestConditionNode : public ConditionNode {   // the last open one of the day
 public:
    std::string NextQuestName;
    void Update() override;
};

// --- the park
class BuildingCompliteNode : public ConditionNode {
 public:
    std::string buildingName;
    bool isBuilded = true;
    void Update() override;
};
class BuildingCurrentSkinNode : public ConditionNode {
 public:
    std::string buildingName, buildingCurrentSkin;
    void Update() override;
};
class AnimatorBoolNode : public ConditionNode {          // somebody is doing something, or an animated thing of the park
 public:
    std::string CharacterName, Animation;
    bool Value = false;
    void Update() override;
};
class CharacterSkinConditionNode : public ConditionNode {
 public:
    std::string CharacterName, SkinName;
    bool Exists = false;                                 // without it this is never so
    void Update() override;
};
class HasCharacterNode : public ConditionNode {
 public:
    std::string CharacterName;
    bool IsExist = true;
    void Update() override;
};

}   // namespace Cutscene
