#pragma once

#include <atomic>
#include <concepts>
#include <cstddef>
#include <stdexcept>
#include <typeinfo>
#include <utility>

class Object;

// Thrown where code uses a reference that reads as none. It ends the callback or routine step that asked, not the frame.
struct MissingReference : std::runtime_error {
    explicit MissingReference(const char* type);
};

// What every reference to one object shares: it tells whether the object still is.
struct Lifeline {
    std::atomic<int> holders{1};
    bool alive = true;
    int pins = 0;   // running routines that stand on the object's memory

    void Hold() { holders.fetch_add(1, std::memory_order_relaxed); }
    void Release() {
        if (holders.fetch_sub(1, std::memory_order_acq_rel) == 1) delete this;
    }
};

// Base of all that the game refers to: scene objects, components, assets.
class Object {
 public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    bool IsAlive() const { return line->alive; }

 protected:
    // From now on every reference reads as none; the memory stays until nobody can stand on it.
    void EndLife() { line->alive = false; }

 private:
    template <class T>
    friend class Ref;
    friend class Pin;
    friend class Graveyard;

    Lifeline* const line = new Lifeline;
};

// A reference that reads as none once its object is gone. Fields and closures keep a Ref; a plain pointer is for
// arguments and locals, and never outlives the call.
template <class T>
class Ref {
 public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : pointer(object), line(object ? object->Object::line : nullptr) { Hold(); }
    Ref(const Ref& other) : pointer(other.pointer), line(other.line) { Hold(); }
    Ref(Ref&& other) noexcept : pointer(other.pointer), line(other.line) { other.pointer = nullptr, other.line = nullptr; }
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : Ref(other.Get()) {}
    ~Ref() {
        if (line) line->Release();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(pointer, other.pointer);
        std::swap(line, other.line);
        return *this;
    }

    T* Get() const { return line && line->alive ? pointer : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        T* object = Get();
        if (!object) throw MissingReference(typeid(T).name());
        return *object;
    }

    // True for a reference that once had an object and lost it; one that was never set is not lost.
    bool IsLost() const { return line && !line->alive; }

 private:
    void Hold() {
        if (line) line->Hold();
    }

    T* pointer = nullptr;
    Lifeline* line = nullptr;
};

// Keeps an object's memory (not its life) while a routine stands on it.
class Pin {
 public:
    Pin() = default;
    Pin(const Pin&) = delete;
    Pin& operator=(const Pin&) = delete;
    void Hold(const Object& object) {
        line = object.line;
        line->Hold();
        ++line->pins;
    }
    ~Pin() {
        if (!line) return;
        --line->pins;
        line->Release();
    }

 private:
    Lifeline* line = nullptr;
};
