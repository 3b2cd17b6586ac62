#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/match3/board/Interact.h"
#include "game/match3/board/Side.h"

class AbilityRoot;
class IHandlerVisitor;
struct CellData;

// A layer on a cell or a chip: ice, rope, honey. It adds its locks to those of what it lies on, and hears of every
// event before that does; a true answer ends the event there. Its locks come with its template.
class Ability : public Component {
 public:
    bool _lockSwap = false, _lockDestroy = false, _lockGravity = false;
    bool _lockMatch = false, _lockReplace = false, _lockMatchNear = false;

    int X() const;   // of the cell that it lies on, or lay on last
    int Y() const;
    AbilityRoot* GetRoot() const { return _root; }
    void SetRoot(AbilityRoot* root);

    // What the level's cell says of this layer, when the board is built; and once all of its kind lie in their places.
    virtual void ReadCell(const CellData& /*cell*/) {}
    virtual void Initialize() {}

    virtual void OnFocused() {}   // it became the top of its stack
    virtual void OnUnfocused() {}
    virtual int GetLayer() const = 0;   // place in the order of drawing
    virtual void SetLayer(int layer) = 0;
    virtual bool StopsLightning() const { return false; }   // a rainbow cannot strike what lies under it

    virtual bool OnMatch() { return false; }
    virtual bool OnExplode(Interact::Explosion /*type*/) { return false; }
    virtual bool OnMatchNear(int /*nearId*/) { return false; }
    virtual bool OnPressDown(IHandlerVisitor& /*visitor*/) { return false; }
    virtual bool OnPressUp(IHandlerVisitor& /*visitor*/) { return false; }
    virtual bool OnClick(IHandlerVisitor& /*visitor*/) { return false; }
    virtual bool OnSwap(IHandlerVisitor& /*visitor*/, Side /*swapSide*/) { return false; }
    virtual bool OnMove(IHandlerVisitor& /*visitor*/, Vec3 /*position*/) { return false; }

 private:
    Ref<AbilityRoot> _root;
    int lastX = -1, lastY = -1;
};
