/*
 * Keeps the list of loaded scenes and brings scenes in and out. Load, LoadInBackground and Unload
 * only queue a request; Step works the queues off, unloads first, and takes a background load
 * through two stages, building and activating. Activate adds the new scene, removes the old ones
 * in single mode and brings the components to life last. LoadNow goes straight to Activate, which
 * builds the objects itself when none are made yet.
 */
#include "engine/scene/Scene.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/World.h"

Scene::~Scene() {
    // Each root takes itself out of the scene's list when it is deleted, so the loop must walk a
    // list that has been moved away.
    for (SceneObject* root : std::exchange(roots, {})) delete root;
}

Scenes::Scenes(World& world) : world(world) {}
Scenes::~Scenes() {
    for (Scene* scene : std::exchange(loaded, {})) delete scene;
}

Scene* Scenes::Find(std::string_view name) const {
    for (Scene* scene : loaded)
        if (scene->name == name) return scene;
    return nullptr;
}

Scene* Scenes::AddEmpty(std::string name) {
    auto* scene = new Scene(std::move(name));
    loaded.push_back(scene);
    if (!active) SetActive(scene);
    return scene;
}

Scene* Scenes::Active() { return active ? active : AddEmpty("Scene"); }

void Scenes::SetActive(Scene* scene) {
    if (scene == active) return;
    std::string before = active ? active->name : std::string();
    active = scene;
    onActiveChanged(before, scene ? scene->name : std::string());
}

void Scenes::Place(SceneObject* object, SceneObject* parent, Keep keep) {
    if (parent) {
        object->SetParent(parent, keep);
        return;
    }
    Scene* scene = Active();
    scene->roots.push_back(object);
    // The scene has to be set before UpdateActivity, since an object without a scene counts as
    // inactive.
    object->EnterScene(scene);
    object->UpdateActivity();
}

void Scenes::KeepAcrossLoads(SceneObject* object) {
    SceneObject* root = object->Root();
    // An object outside of every scene is left as it is.
    if (!root->scene) return;
    if (!kept) {
        kept = new Scene("Kept");
        loaded.insert(loaded.begin(), kept);
    }
    if (root->scene == kept) return;
    std::erase(root->scene->roots, root);
    kept->roots.push_back(root);
    root->EnterScene(kept);
}

// A progress of 0.9 skips the building stage, so the next Step activates the load at once and the
// objects are built there.
void Scenes::Load(std::string name, LoadMode mode) { LoadInBackground(std::move(name), mode)->progress = 0.9f; }

std::shared_ptr<SceneLoad> Scenes::LoadInBackground(std::string name, LoadMode mode) {
    auto load = std::make_shared<SceneLoad>();
    load->name = std::move(name);
    load->mode = mode;
    loads.push_back(load);
    return load;
}

std::shared_ptr<SceneLoad> Scenes::Unload(std::string name) {
    auto unload = std::make_shared<SceneLoad>();
    unload->name = std::move(name);
    unloads.push_back(unload);
    return unload;
}

Scene* Scenes::LoadNow(std::string name, LoadMode mode) {
    SceneLoad load{std::move(name), mode};
    Activate(load);
    return load.failed ? nullptr : Find(load.name);
}

void Scenes::Step() {
    // The queue is swapped for an empty one, so a request made during this work waits for the next
    // Step.
    for (auto& unload : std::exchange(unloads, {})) {
        if (Scene* scene = Find(unload->name)) Remove(scene);
        unload->progress = 1;
        unload->isDone = true;
    }
    for (auto& load : std::exchange(loads, {})) {
        // Reading and building take one frame, coming to life the next one that allows it.
        if (load->progress < 0.9f) {
            if (!build || !build(load->name, load->made)) load->failed = true;
            load->progress = 0.9f;
        } else if (load->mayActivate) {
            Activate(*load);
        }
        // A load that may not activate yet goes back into the queue and rests at 0.9.
        if (!load->isDone) loads.push_back(load);
    }
}

void Scenes::Activate(SceneLoad& load) {
    load.isDone = true;
    load.progress = 1;
    if (load.made.empty() && !load.failed) load.failed = !build || !build(load.name, load.made);
    if (load.failed) return Log::Error("There is no scene '{}'", load.name);

    // Listed before the new scene is added, or it would be removed along with them.
    std::vector<Scene*> old;
    if (load.mode == LoadMode::Single)
        for (Scene* scene : loaded)
            if (scene != kept) old.push_back(scene);
    auto* scene = new Scene(load.name);
    loaded.push_back(scene);
    for (auto& object : load.made) {
        scene->roots.push_back(object.get());
        // From here on the scene owns the object through its roots.
        object.release()->EnterScene(scene);
    }
    load.made.clear();
    for (Scene* gone : old) Remove(gone);
    // If the active scene was among the old ones, Remove has usually chosen the new one already,
    // as the last in the list, and this call changes nothing. For an additive load it makes the
    // switch.
    SetActive(scene);

    // All objects can be found before the first callback runs.
    std::vector<Ref<SceneObject>> changed;
    for (SceneObject* root : std::vector(scene->roots)) root->CollectChanged(true, changed);
    std::vector<Ref<Component>> components;
    for (auto& object : changed)
        for (Component* component : object->Components()) components.push_back(component);
    // A callback may remove this very scene; the Ref then reads as none and onLoaded stays silent.
    Ref<Scene> self = scene;
    SceneObject::BringToLife(components);
    if (self) onLoaded(scene);
}

void Scenes::Remove(Scene* scene) {
    while (!scene->roots.empty()) {
        SceneObject* root = scene->roots.back();
        if (root->ending) root->Detach(), root->EnterScene(nullptr);   // one of its last calls asked for this
        else world.DestroyTree(root);
    }
    std::erase(loaded, scene);
    if (active == scene) {
        // Searched from the back, so the scene loaded last takes over; the kept scene is never
        // chosen here.
        auto other = std::find_if(loaded.rbegin(), loaded.rend(), [&](Scene* s) { return s != kept; });
        SetActive(other == loaded.rend() ? nullptr : *other);
    }
    delete scene;
}
