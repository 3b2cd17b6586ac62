#include "game/match3/board/AbilityRoot.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Constants.h"

using Match3Engine::Constants;

DESCRIBE(Ability) {
    type.Base<Component>();
    type.Field("lockSwap", &Ability::_lockSwap);
    type.Field("lockDestroy", &Ability::_lockDestroy);
    type.Field("lockGravity", &Ability::_lockGravity);
    type.Field("lockMatch", &Ability::_lockMatch);
    type.Field("lockReplace", &Ability::_lockReplace);
    type.Field("lockMatchNear", &Ability::_lockMatchNear);
}
DESCRIBE(AbilityRoot) {
    type.Base<Component>();
    type.Field("lockSwap", &AbilityRoot::_lockSwap);
    type.Field("lockDestroy", &AbilityRoot::_lockDestroy);
    type.Field("lockGravity", &AbilityRoot::_lockGravity);
    type.Field("lockMatch", &AbilityRoot::_lockMatch);
    type.Field("lockReplace", &AbilityRoot::_lockReplace);
    type.Field("lockMatchNear", &AbilityRoot::_lockMatchNear);
}

int Ability::X() const { return _root ? _root->X() : lastX; }
int Ability::Y() const { return _root ? _root->Y() : lastY; }
void Ability::SetRoot(AbilityRoot* root) {
    if (_root) {
        lastX = _root->X();
        lastY = _root->Y();
    }
    _root = root;
}

bool AbilityRoot::IsLocked(bool own, bool Ability::*lock) const {
    if (own) return true;
    for (auto& ability : _abilities)
        if (ability && ability->*lock) return true;
    return false;
}

Ability* AbilityRoot::TopAbility() const {
    for (auto& ability : _abilities)
        if (ability) return ability;
    return nullptr;
}

std::vector<Ability*> AbilityRoot::GetAbility() const {
    std::vector<Ability*> all;
    for (auto& ability : _abilities)
        if (ability) all.push_back(ability);
    return all;
}

// A layer may leave while it is asked, and the next one moves up into its place.
template <class Handle>
bool AbilityRoot::TakenByLayer(Handle&& handle) {
    for (size_t i = 0; i < _abilities.size();) {
        Ability* layer = _abilities[i];
        if (layer && handle(*layer)) return true;
        if (i < _abilities.size() && _abilities[i].Get() == layer) ++i;
    }
    return false;
}

bool AbilityRoot::OnMatch() {
    return TakenByLayer([](Ability& layer) { return layer.OnMatch(); }) || DoMatch();
}
bool AbilityRoot::OnExplode(Interact::Explosion type) {
    return TakenByLayer([&](Ability& layer) { return layer.OnExplode(type); }) || DoExplode(type);
}
bool AbilityRoot::OnMatchNear(int nearId) {
    return TakenByLayer([&](Ability& layer) { return layer.OnMatchNear(nearId); }) || DoMatchNear(nearId);
}
bool AbilityRoot::OnPressDown(IHandlerVisitor& visitor) {
    return TakenByLayer([&](Ability& layer) { return layer.OnPressDown(visitor); }) || DoPressDown(visitor);
}
bool AbilityRoot::OnPressUp(IHandlerVisitor& visitor) {
    return TakenByLayer([&](Ability& layer) { return layer.OnPressUp(visitor); }) || DoPressUp(visitor);
}
bool AbilityRoot::OnClick(IHandlerVisitor& visitor) {
    return TakenByLayer([&](Ability& layer) { return layer.OnClick(visitor); }) || DoClick(visitor);
}
bool AbilityRoot::OnSwap(IHandlerVisitor& visitor, Side swapSide) {
    return TakenByLayer([&](Ability& layer) { return layer.OnSwap(visitor, swapSide); }) || DoSwap(visitor, swapSide);
}
bool AbilityRoot::OnMove(IHandlerVisitor& visitor, Vec3 position) {
    return TakenByLayer([&](Ability& layer) { return layer.OnMove(visitor, position); }) || DoMove(visitor, position);
}

void AbilityRoot::AddAbility(Ability* ability, SetParent setParent) {
    if (Ability* top = TopAbility())
        top->OnUnfocused();
    else
        OnUnfocused();
    int base = GetLayer();
    _abilities.insert(_abilities.begin(), ability);
    ability->SetRoot(this);
    ability->OnFocused();
    ability->SetLayer(base + Constants::LAYER_ADD);
    if (setParent == SetParent::Yes) ability->object->SetParent(object, Keep::LocalPlace);
}

void AbilityRoot::RemoveAbility(Ability* ability) {
    ability->OnUnfocused();
    std::erase_if(_abilities, [ability](auto& layer) { return !layer || layer == ability; });
    ability->SetRoot(nullptr);
    ability->object->SetParent(nullptr, Keep::WorldPlace);
    if (Ability* top = TopAbility())
        top->OnFocused();
    else
        OnFocused();
}

int AbilityRoot::GetLayer() const {
    Ability* top = TopAbility();
    return top ? top->GetLayer() : GetInstanceLayer();
}

void AbilityRoot::SetLayer(int layer) {
    SetInstanceLayer(layer);
    int value = GetInstanceLayer();
    for (auto& ability : _abilities) {
        if (!ability) continue;
        ability->SetLayer(value + Constants::LAYER_ADD);
        value = ability->GetLayer();
    }
}
