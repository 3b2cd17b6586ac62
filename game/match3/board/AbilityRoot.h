#pragma once

#include <typeinfo>
#include <vector>

#include "game/match3/board/Ability.h"

enum class SetParent { No, Yes };

// What layers can lie on: a cell of the board, or the chip in it. It answers for the whole stack: one locked layer
// locks all, and an event reaches the root only when no layer takes it.
class AbilityRoot : public Component {
 public:
    // The root's own locks and those of its layers together; setting changes its own alone.
    bool LockSwap() const { return IsLocked(_lockSwap, &Ability::_lockSwap); }
    bool LockDestroy() const { return IsLocked(_lockDestroy, &Ability::_lockDestroy); }
    bool LockGravity() const { return IsLocked(_lockGravity, &Ability::_lockGravity); }
    bool LockMatch() const { return IsLocked(_lockMatch, &Ability::_lockMatch); }
    bool LockReplace() const { return IsLocked(_lockReplace, &Ability::_lockReplace); }
    bool LockMatchNear() const { return IsLocked(_lockMatchNear, &Ability::_lockMatchNear); }
    bool OwnLockMatch() const { return _lockMatch; }
    void SetLockSwap(bool value) { _lockSwap = value; }
    void SetLockDestroy(bool value) { _lockDestroy = value; }
    void SetLockGravity(bool value) { _lockGravity = value; }
    void SetLockMatch(bool value) { _lockMatch = value; }
    void SetLockReplace(bool value) { _lockReplace = value; }
    void SetLockMatchNear(bool value) { _lockMatchNear = value; }   // spare

    // The layers first, from the top down, then the root. True: somebody took it.
    bool OnMatch();
    bool OnExplode(Interact::Explosion type);
    bool OnMatchNear(int nearId);
    bool OnPressDown(IHandlerVisitor& visitor);
    bool OnPressUp(IHandlerVisitor& visitor);
    bool OnClick(IHandlerVisitor& visitor);
    bool OnSwap(IHandlerVisitor& visitor, Side swapSide);
    bool OnMove(IHandlerVisitor& visitor, Vec3 position);

    void OnFocused() { DoFocused(); }
    void OnUnfocused() { DoUnocused(); }

    // The top of the stack has the focus, the root when nothing lies on it. A new layer is drawn above the old top.
    void AddAbility(Ability* ability, SetParent setParent);
    void RemoveAbility(Ability* ability);
    template <class T>
    T* GetAbility() const {   // of exactly this kind
        for (Ability* ability : _abilities)
            if (ability && typeid(*ability) == typeid(T)) return static_cast<T*>(ability);
        return nullptr;
    }
    std::vector<Ability*> GetAbility() const;   // all, from the top down
    bool EmptyAbilityList() const { return !TopAbility(); }

    // The order of drawing. Setting gives the top layer 2 more than the root and each one below it 2 more again.
    int GetLayer() const;
    void SetLayer(int layer);

    virtual int X() const = 0;
    virtual int Y() const = 0;
    virtual int GetInstanceLayer() const = 0;   // of the root's own picture
    virtual void SetInstanceLayer(int layer) = 0;
    virtual AbilityRoot* GetRoot() const = 0;   // the cell of a chip
    virtual void SetRoot(AbilityRoot* root) = 0;

    virtual bool DoMatch() = 0;
    virtual bool DoExplode(Interact::Explosion type) = 0;
    virtual bool DoMatchNear(int nearId) = 0;
    virtual void DoFocused() = 0;
    virtual void DoUnocused() = 0;
    virtual bool DoPressDown(IHandlerVisitor& visitor) = 0;
    virtual bool DoPressUp(IHandlerVisitor& visitor) = 0;
    virtual bool DoClick(IHandlerVisitor& visitor) = 0;
    virtual bool DoSwap(IHandlerVisitor& visitor, Side swapSide) = 0;
    virtual bool DoMove(IHandlerVisitor& visitor, Vec3 position) = 0;

 protected:
    friend struct Description;
    friend class ChipDef;
    bool _lockSwap = false, _lockDestroy = false, _lockGravity = false;
    bool _lockMatch = false, _lockReplace = false, _lockMatchNear = false;

 private:
    bool IsLocked(bool own, bool Ability::*lock) const;
    Ability* TopAbility() const;
    template <class Handle>
    bool TakenByLayer(Handle&& handle);

    std::vector<Ref<Ability>> _abilities;   // the top first
};
