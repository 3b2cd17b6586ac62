/*
 * Keeps at most one thing, makes it a child of the container's object and tells first the
 * subclass, then the listeners, when it comes or goes.
 */
#pragma once

#include <stdexcept>

#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"

// Holds one thing, for instance the chip inside a block. Kinds say what T is and describe themselves.
template <class T>
class Container : public Component {
 public:
    Event<T*> OnInsertEvent, OnExtractEvent;

    T* Content() const { return content; }

    // Both checks come before any change, so a throw leaves the container as it was.
    void Insert(T* newContent) {
        if (!newContent) throw std::invalid_argument("Nothing to put into the container.");
        if (content) throw std::logic_error("Container is full.");
        content = newContent;
        newContent->object->SetParent(object, Keep::WorldPlace);
        newContent->object->SetLocalPosition({});
        OnInsertHandler(newContent);
        OnInsertEvent.Raise(newContent);
    }
    T* Extract() {
        // Emptied before anyone is told, so a listener already finds it free. Extracting from an
        // empty container returns null and raises nothing.
        T* was = std::exchange(content, nullptr);
        if (!was) return nullptr;
        was->object->SetParent(nullptr, Keep::WorldPlace);
        OnExtractHandler(was);
        OnExtractEvent.Raise(was);
        return was;
    }

 protected:
    virtual void OnInsertHandler(T*) {}
    virtual void OnExtractHandler(T*) {}

 private:
    Ref<T> content;
};
