#pragma once

#include "engine/scene/Component.h"

struct FieldData;

// One mechanic of a level, beside its rules: pieces that come in now and then, pictures below the grass, honey. A level
// is won only when all of them agree.
class LevelMiniLogic : public Component {
 public:
    virtual bool IsPlaying() const { return _playing; }
    virtual bool IsComplete() const { return _complete; }
    virtual bool IsFailed() const { return _failed; }
    virtual bool IsFinished() const { return _finished; }

    virtual void Initialize(const FieldData& fieldData) { _playing = true; }
    virtual void ResetAll();

 protected:
    bool _playing = true, _complete = false, _failed = false, _finished = false;
};
