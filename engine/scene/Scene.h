#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Object.h"

class SceneObject;
class World;

class Scene : public Object {
 public:
    explicit Scene(std::string name) : name(std::move(name)) {}
    ~Scene() override;
    const std::string name;
    const std::vector<SceneObject*>& Roots() const { return roots; }

 private:
    friend class SceneObject;
    friend class Scenes;
    std::vector<SceneObject*> roots;
};

enum class Keep;
enum class LoadMode { Single, Additive };   // Single replaces every loaded scene; Additive stands beside them

// A scene on its way in. Its progress rests at 0.9 until it is activated.
struct SceneLoad {
    std::string name;
    LoadMode mode;
    float progress = 0;
    bool mayActivate = true;
    bool isDone = false;
    bool failed = false;

    std::vector<std::unique_ptr<SceneObject>> made;
};

class Scenes {
 public:
    explicit Scenes(World& world);
    ~Scenes();

    // Builds the objects of a scene outside of any scene. Set by the room that reads content; an empty answer with
    // false means that there is no such scene.
    std::function<bool(const std::string& name, std::vector<std::unique_ptr<SceneObject>>& made)> build;

    const std::vector<Scene*>& All() const { return loaded; }
    Scene* Find(std::string_view name) const;
    Scene* Active();                      // new objects without a parent join it
    void SetActive(Scene* scene);

    // At the end of this frame, so that the caller can finish its sentence.
    void Load(std::string name, LoadMode mode = LoadMode::Single);
    std::shared_ptr<SceneLoad> LoadInBackground(std::string name, LoadMode mode = LoadMode::Single);
    std::shared_ptr<SceneLoad> Unload(std::string name);   // harmless when it has gone already
    // At once; for the start of the program and for checks.
    Scene* LoadNow(std::string name, LoadMode mode = LoadMode::Single);
    Scene* AddEmpty(std::string name);

    // Brings an object made outside of every scene into one: below a parent, or into the active scene.
    void Place(SceneObject* object, SceneObject* parent, Keep keep);

    // The object (with the tree it stands in) survives single-mode loads.
    void KeepAcrossLoads(SceneObject* object);

    Event<std::string, std::string> onActiveChanged;   // the names (previously active, now active)
    Event<Scene*> onLoaded;

 private:
    friend class World;
    void Step();                             // between destruction and layout
    void Activate(SceneLoad& load);
    void Remove(Scene* scene);

    World& world;
    std::vector<Scene*> loaded;
    Scene* active = nullptr;
    Scene* kept = nullptr;                   // what survives loads
    std::vector<std::shared_ptr<SceneLoad>> loads, unloads;
};
