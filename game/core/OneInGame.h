#pragma once

#include "engine/scene/World.h"

// Base of what the game has one of at a time: rooms ask for it by its own name, and need not know who made it.
template <class T>
class OneInGame {
 public:
    static T* Instance() { return World::Exists() ? static_cast<T*>(known.Get()) : nullptr; }   // none while there is none

    void BeKnown() { known = this; }   // its owner says so; from then on it stands for the one before
    void BeForgotten() {
        if (World::Exists() && known.Get() == this) known = nullptr;
    }

 protected:
    OneInGame() = default;
    OneInGame(const OneInGame&) = delete;
    ~OneInGame() { BeForgotten(); }

 private:
    static inline WorldValue<OneInGame*> known;
};
