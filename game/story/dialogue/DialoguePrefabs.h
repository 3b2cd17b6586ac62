#pragma once

#include <string>

class SceneObject;

// The large figures of the cast by their names, for talks and windows. None when nobody has drawn that one.
struct DialoguePrefabs {
    static SceneObject* Find(const std::string& name);
};
