#include "game/story/cutscenes/nodes/WalkNodes.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "game/core/InvokeHelper.h"
#include "game/quests/Quest.h"
#include "game/story/cutscenes/nodes/SceneAccess.h"
#include "game/story/people/MainCharacterAI.h"
#include "game/story/people/MovementController.h"
#include "game/story/people/ParkCast.h"
#include "game/story/people/ParkChance.h"

using namespace Cutscene;
using CharacterSystem::BaseCharacter;

DESCRIBE(WalkNode) {
    type.Base<ActionNode>();
    type.Fields<&WalkNode::CharacterName, &WalkNode::DirectionToLookAfter, &WalkNode::Speed>();
}
DESCRIBE(GoToNode) {
    type.Base<WalkNode>();
    type.Fields<&GoToNode::x, &GoToNode::y>();
}
DESCRIBE(GoToPointNode) { type.Base<GoToNode>(); }
DESCRIBE(GoToNamedPointNode) {
    type.Base<WalkNode>();
    type.Field<&GoToNamedPointNode::pointName>();
}
DESCRIBE(GoToRandomPointNode) {
    type.Base<WalkNode>();
    type.Fields<&GoToRandomPointNode::points, &GoToRandomPointNode::directions>();
}
DESCRIBE(GoToRandomNamedPointNode) {
    type.Base<WalkNode>();
    type.Fields<&GoToRandomNamedPointNode::points, &GoToRandomNamedPointNode::directions>();
}
DESCRIBE(GoToCharactersNode::GoToCharacterData) {
    type.Fields<&GoToCharactersNode::GoToCharacterData::CharacterName,
                &GoToCharactersNode::GoToCharacterData::DirectionToLookAfter, &GoToCharactersNode::GoToCharacterData::x,
                &GoToCharactersNode::GoToCharacterData::y, &GoToCharactersNode::GoToCharacterData::Speed>();
}
DESCRIBE(GoToCharactersNode) {
    type.Base<ActionNode>();
    type.Field<&GoToCharactersNode::characterDatas>();
}
DESCRIBE(GoToAndDeleteNode) {
    type.Base<ActionNode>();
    type.Fields<&GoToAndDeleteNode::CharacterName, &GoToAndDeleteNode::pointName, &GoToAndDeleteNode::x,
                &GoToAndDeleteNode::y, &GoToAndDeleteNode::Speed>();
}
DESCRIBE(StopNode) {
    type.Base<ActionNode>();
    type.Fields<&StopNode::CharacterName, &StopNode::DirectionToLookAfter, &StopNode::Immediate>();
}

Vec3 Cutscene::PlaceOf(const std::string& pointName, Vec3 otherwise) {
    if (pointName.empty()) return otherwise;
    auto* ways = World::Current().Part<Assets>().Get<WaypointPathfinder>(WaypointPathfinder::STORY);
    return ways ? ways->GetNamedPoint(pointName) : otherwise;
}

static int RandomIndex(size_t count) { return ParkChance().Below(static_cast<int>(count)); }

// --- one who walks

BaseCharacter* WalkNode::Find() const { return FindCharacter(*this, CharacterName); }
MovementController* WalkNode::Take(BaseCharacter* character) {
    _characterMoveController = character ? character->MovementController : nullptr;
    if (!_characterMoveController) Finish();
    return _characterMoveController;
}
void WalkNode::Update() {
    if (!_characterMoveController || !_characterMoveController->IsMoving) Finish();
}
void WalkNode::Halt() {
    if (_characterMoveController) _characterMoveController->Stop();
}
void WalkNode::Finish() {
    Halt();
    ActionNode::Finish();
}
void WalkNode::ForceFinish() {
    Halt();
    ActionNode::ForceFinish();
}

void GoToNode::Start() {
    ActionNode::Start();
    BaseCharacter* character = Find();
    if (!character && ParkCast::Instance()) character = ParkCast::Instance()->CreateCharacterInScene(NameOfCharacter(*this, CharacterName), {x, y}, {}, true);
    if (auto* walker = Take(character)) walker->MoveToTarget(Vec3{x, y}, Speed, DirectionToLookAfter, false);
}
void GoToNamedPointNode::Start() {
    ActionNode::Start();
    if (auto* walker = Walker()) walker->MoveToTarget(pointName, Speed, DirectionToLookAfter, false);
}
void GoToRandomPointNode::Start() {
    ActionNode::Start();
    auto* walker = Walker();
    if (!walker) return;
    if (points.empty()) return Finish();
    const auto index = static_cast<size_t>(RandomIndex(points.size()));
    if (index < directions.size()) DirectionToLookAfter = directions[index];
    walker->MoveToTarget(points[index], Speed, DirectionToLookAfter, false);
}
void GoToRandomNamedPointNode::Start() {
    ActionNode::Start();
    auto* walker = Walker();
    if (!walker) return;
    std::vector<size_t> others;
    for (size_t i = 0; i < points.size(); ++i)
        if (points.size() == 1 || points[i] != walker->GetLastTargetPointName()) others.push_back(i);
    if (others.empty()) return Finish();
    const size_t index = others[static_cast<size_t>(RandomIndex(others.size()))];
    DirectionToLookAfter = index < directions.size() ? directions[index] : MovementController::kKeepDirection;
    walker->MoveToTarget(points[index], Speed, DirectionToLookAfter, false);
}

// --- several, and those who leave

void GoToCharactersNode::Start() {
    ActionNode::Start();
    _characters.clear();
    if (!ParkCast::Instance()) return;
    ParkCast& cast = *ParkCast::Instance();
    for (auto& each : characterDatas) {
        const Vec3 target{each.x, each.y};
        BaseCharacter* character = cast.GetCharacterByName(each.CharacterName, false);
        if (!character) character = cast.CreateCharacterInScene(each.CharacterName, target, {}, true);
        if (!character) continue;
        _characters.push_back(character);
        if (character->MovementController) character->MovementController->MoveToTarget(target, each.Speed, each.DirectionToLookAfter, false);
    }
}
void GoToCharactersNode::Update() {
    auto isThere = [](auto& character) { return !character || (character->MovementController && !character->MovementController->IsMoving); };
    if (std::all_of(_characters.begin(), _characters.end(), isThere)) Finish();
}

void GoToAndDeleteNode::Start() {
    characterName = NameOfCharacter(*this, CharacterName);
    leaving = FindCharacter(*this, CharacterName);
    if (!leaving) {
        Log::Error("ActionIdleEnable: do not found character by name. Name {}, Quest: {}", characterName, ParentQuest() ? ParentQuest()->Id : "");
    } else if (!leaving->MovementController) {
        Log::Error("ActionIdleEnable: do not found _characterMoveController. CharacterName {}", characterName);
    } else {
        // Nothing holds him up: several may leave at one place, and without a way he is gone at once.
        if (leaving->CharacterAI) leaving->CharacterAI->Enable(false);
        leaving->MovementController->SetIgnoreWaypoints(true);
        leaving->MovementController->MoveToTarget(PlaceOf(pointName, {x, y}), Speed, MovementController::kKeepDirection, true);
        ParkCast::Instance()->RemoveCharacter(leaving);
        if (!leaving->MovementController->IsMoving) Destroy(leaving->object);
    }
    Finish();
}
// Whether or not he was on his way already.
void GoToAndDeleteNode::ForceFinish() {
    if (!leaving) leaving = FindCharacter(*this, CharacterName);
    if (leaving && leaving->MovementController) leaving->MovementController->Stop();
    InvokeHelper::Invoke([who = leaving] { if (who && who->MovementController) who->MovementController->RemoveCharacter(); }, EndOfFrame{});
    ActionNode::ForceFinish();
}

void StopNode::Start() {
    ActionNode::Start();
    BaseCharacter* character = FindCharacter(*this, CharacterName);
    if (auto* walker = character ? character->MovementController.Get() : nullptr) {
        Immediate ? walker->SetDirectionImmediate(DirectionToLookAfter) : walker->SetDirection(DirectionToLookAfter);
        walker->ForceStop();
    }
    Finish();
}
