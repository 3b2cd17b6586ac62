/*
 * Holds the tree of scene objects with their activity, family, place and components. Changes of
 * activity, parent or scene end in UpdateActivity, which collects the objects whose state flips
 * and then brings their components to life or puts them to rest. Places are stored relative to the
 * parent; world matrices are computed when asked for and marked stale down the tree. Callbacks may
 * destroy or change objects under way, so the loops that run them walk lists of Refs and look at
 * each entry again.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>

#include "engine/base/Argument.h"
#include "engine/base/TypeInfo.h"
#include "engine/scene/World.h"

SceneObject::SceneObject(std::string name) : name(std::move(name)) {}

SceneObject::~SceneObject() {
    // Comes first, so that neither parent nor scene keeps a pointer to an object that is going.
    Detach();
    for (Component* component : components) delete component;
    for (SceneObject* child : std::exchange(children, {})) {
        // Without a parent the child's own Detach does not reach back into this object.
        child->parent = nullptr;
        delete child;
    }
}

// --- activity

void SceneObject::SetActive(bool value) {
    if (active == value) return;
    active = value;
    UpdateActivity();
}

void SceneObject::CollectChanged(bool parentActive, std::vector<Ref<SceneObject>>& changed) {
    // Active in the scene means that everything above is active, the own flag is set, there is a
    // scene and the end has not begun.
    bool now = parentActive && active && scene && !ending;
    if (now == activeInScene) return;   // then nothing below has changed either
    activeInScene = now;
    // Parents are listed before their children, so their components are created and enabled first.
    changed.push_back(this);
    for (SceneObject* child : children) child->CollectChanged(now, changed);
}

void SceneObject::UpdateActivity() {
    std::vector<Ref<SceneObject>> changed;
    CollectChanged(parent ? parent->activeInScene : true, changed);
    if (changed.empty()) return;
    // The flag of this one object decides for the whole list, since nothing is active below an
    // inactive parent and so all of them changed the same way.
    if (activeInScene) {
        std::vector<Ref<Component>> components;
        for (auto& object : changed)
            for (Component* component : object->components) components.push_back(component);
        BringToLife(components);
        return;
    }
    // WhenDisabled of one object may destroy a later one, whose Ref is then empty.
    for (auto& object : changed)
        if (object) object->PutToRest();
}

// First all are created, then all are enabled. Whatever these calls destroy, deactivate or add is taken as it then is.
void SceneObject::BringToLife(const std::vector<Ref<Component>>& list) {
    for (const Ref<Component>& each : list) {
        Component* component = each.Get();
        if (!component || component->created || !component->object->activeInScene) continue;
        // Set before the call, so that an activation started from inside WhenCreated does not
        // create the component twice.
        component->created = true;
        component->Hear(&Component::WhenCreated, "WhenCreated");
    }
    World& world = World::Current();
    for (const Ref<Component>& each : list) {
        Component* component = each.Get();
        // A component whose object was inactive during the first loop is not created yet and has
        // to wait for the next activation. One that is live was already enabled by a nested call.
        if (!component || !component->created || component->live || component->ending || !component->IsActiveAndEnabled()) continue;
        // All entries are made before the callback: if WhenEnabled switches the component off
        // again, Rest finds it live and takes it out of the passes it has just joined.
        component->live = true;
        if (component->callbacks & CallsFrame) world.framePass.Join(component);
        if (component->callbacks & CallsLate) world.latePass.Join(component);
        if (component->callbacks & CallsPhysics) world.physicsPass.Join(component);
        // Switching off and on again before WhenStarted had its turn must not queue the component
        // twice.
        if (!component->started && !component->startQueued) {
            component->startQueued = true;
            world.toStart.push_back(component);
        }
        component->Hear(&Component::WhenEnabled, "WhenEnabled");
    }
}

void SceneObject::PutToRest() {
    std::vector<Ref<Component>> mine(components.begin(), components.end());
    for (auto& each : mine) {
        // A callback may have activated the object again; the remaining components then stay as
        // they are.
        if (!each || activeInScene) continue;
        // Routines go on while only their component is disabled, so they are stopped here even for
        // components that are not live.
        each->StopAllRoutines();
        if (each->live) each->Rest();
    }
}

// --- family

SceneObject* SceneObject::Root() {
    SceneObject* at = this;
    while (at->parent) at = at->parent;
    return at;
}

SceneObject* SceneObject::Child(std::string_view path) const {
    // Without a slash the whole path is one name. For "arm/hand" slash is 3: a child "arm" is
    // sought, then "hand" below it. If that fails, the next child named "arm" gets its try.
    size_t slash = std::min(path.find('/'), path.size());
    for (SceneObject* child : children) {
        if (child->name != path.substr(0, slash)) continue;
        if (slash == path.size()) return child;
        if (SceneObject* found = child->Child(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

SceneObject* SceneObject::FindBelow(std::string_view wanted) const {
    // Depth first: a match deep below the first child wins over the second child itself.
    for (SceneObject* child : children) {
        if (child->name == wanted) return child;
        if (SceneObject* found = child->FindBelow(wanted)) return found;
    }
    return nullptr;
}

bool SceneObject::IsBelow(const SceneObject* other) const {
    // An object counts as below itself, which is how SetParent refuses to make it its own parent.
    for (const SceneObject* at = this; at; at = at->parent)
        if (at == other) return true;
    return false;
}

std::string SceneObject::Path() const { return parent ? parent->Path() + "/" + name : name; }

void SceneObject::Detach() {
    // With neither parent nor scene the reference is bound to children only to have a target, and
    // nothing is erased from it. The scene pointer stays set; EnterScene is what changes it.
    auto& siblings = parent ? parent->children : scene ? scene->roots
                                                       : children;
    if (parent || scene) std::erase(siblings, this);
    parent = nullptr;
}

void SceneObject::EnterScene(Scene* newScene) {
    scene = newScene;
    for (SceneObject* child : children) child->EnterScene(newScene);
}

void SceneObject::TellFamilyChanged() {
    // Only the nearest guest is told, beginning with the object's own.
    SceneObject* at = this;
    while (at && !at->placeGuest) at = at->parent;
    if (at) at->placeGuest->FamilyWasChanged();
}

void SceneObject::SetParent(SceneObject* newParent, Keep keep) {
    if (newParent == parent || (newParent && newParent->IsBelow(this))) return;
    // Read before Detach, because all three are computed through the old parent.
    Vec3 position = Position(), scale = WorldScale();
    Quat rotation = Rotation();
    Scene* oldScene = scene;
    SceneObject* oldParent = parent;
    Detach();
    parent = newParent;
    if (parent) parent->children.push_back(this);
    else if (oldScene) oldScene->roots.push_back(this);
    // Without a new parent the object becomes a root of the scene it was in.
    Scene* newScene = parent ? parent->scene : oldScene;
    if (newScene != oldScene) EnterScene(newScene);
    MarkMoved();
    if (placeGuest) placeGuest->ParentWasChanged();
    // Otherwise the local values stay and the object moves along with its new parent.
    if (keep == Keep::WorldPlace) {
        Vec3 above = parent ? parent->WorldScale() : Vec3{1, 1, 1};
        // A world scale of 6 below a parent scale of 2 gives 3 locally. Below a scale of 0 no
        // local value could restore it, so the 6 is kept as it is.
        auto divide = [](float a, float b) { return b != 0 ? a / b : a; };
        localScale = {divide(scale.x, above.x), divide(scale.y, above.y), divide(scale.z, above.z)};
        localRotation = parent ? (parent->Rotation().Inverse() * rotation).Normalized() : rotation;
        localPosition = parent ? parent->ToLocal(position) : position;
        PlaceChanged();
    }
    if (oldParent) oldParent->TellFamilyChanged();
    if (parent) parent->TellFamilyChanged();
    // Last, because it runs callbacks of components, and these should find family and place
    // settled.
    UpdateActivity();
}

static const std::vector<SceneObject*>& SiblingsOf(const SceneObject& object) {
    static const std::vector<SceneObject*> nobody;
    if (object.Parent()) return object.Parent()->Children();
    return object.GetScene() ? object.GetScene()->Roots() : nobody;
}

int SceneObject::SiblingIndex() const {
    auto& siblings = SiblingsOf(*this);
    auto found = std::find(siblings.begin(), siblings.end(), this);
    return found == siblings.end() ? 0 : static_cast<int>(found - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    // The shared empty list is const and must not be written to; nothing is found in it, so the
    // method returns before the erase.
    auto& siblings = const_cast<std::vector<SceneObject*>&>(SiblingsOf(*this));
    auto found = std::find(siblings.begin(), siblings.end(), this);
    if (found == siblings.end()) return;
    siblings.erase(found);
    // The index counts without the object itself: for A, B, C, moving A to 2 gives B, C, A. Values
    // out of range end up first or last.
    index = std::clamp(index, 0, static_cast<int>(siblings.size()));
    siblings.insert(siblings.begin() + index, this);
    ++placeVersion;
    if (parent) parent->TellFamilyChanged();
}

void SceneObject::SetAsLastSibling() { SetSiblingIndex(static_cast<int>(SiblingsOf(*this).size())); }

// --- place

const Matrix& SceneObject::ToWorld() const {
    if (worldIsStale) {
        Matrix local = Matrix::Place(localPosition, localRotation, localScale);
        // The parent's matrix is refreshed first, so above a fresh object everything is fresh.
        // MarkMoved relies on this when it stops at a stale one.
        world = parent ? parent->ToWorld() * local : local;
        worldIsStale = false;
    }
    return world;
}

void SceneObject::MarkMoved() {
    // Counted even when the object is stale already; the objects below are counted only when the
    // mark is passed on to them.
    ++placeVersion;
    if (worldIsStale) return;   // then everything below is stale, too
    worldIsStale = true;
    for (SceneObject* child : children) child->MarkMoved();
}

void SceneObject::PlaceChanged(bool byHand) {
    MarkMoved();
    if (byHand && placeGuest) placeGuest->PlaceWasSet();
}

Vec3 SceneObject::Position() const {
    if (!parent) return localPosition;
    // Uses the parent's matrix alone, so the own one may remain stale.
    return parent->ToWorld().TransformPoint(localPosition);
}
void SceneObject::SetPosition(Vec3 position) { SetLocalPosition(parent ? parent->ToLocal(position) : position); }
void SceneObject::SetLocalPosition(Vec3 position) {
    // Setting the same position again neither marks the tree nor tells the guest; rotation and
    // scale have no such check.
    if (localPosition.x == position.x && localPosition.y == position.y && localPosition.z == position.z) return;
    localPosition = position;
    PlaceChanged();
}
Quat SceneObject::Rotation() const { return parent ? (parent->Rotation() * localRotation).Normalized() : localRotation; }
void SceneObject::SetRotation(Quat rotation) {
    SetLocalRotation(parent ? (parent->Rotation().Inverse() * rotation).Normalized() : rotation);
}
void SceneObject::SetLocalRotation(Quat rotation) {
    localRotation = rotation;
    PlaceChanged();
}
void SceneObject::SetLocalScale(Vec3 scale) {
    localScale = scale;
    PlaceChanged();
}
// Multiplies the scales up the tree and leaves the rotations between them out of account.
Vec3 SceneObject::WorldScale() const { return parent ? parent->WorldScale() * localScale : localScale; }
Vec3 SceneObject::ToLocal(Vec3 point) const { return ToWorld().Inverse().TransformPoint(point); }

// --- components

Component* SceneObject::Add(const std::type_info& type) {
    if (const TypeInfo* info = FindType(type)) return Add(*info);
    throw std::logic_error(std::string("a component without a description: ") + type.name());
}

Component* SceneObject::Add(const TypeInfo& type) {
    Object* made = type.createObject ? type.createObject() : nullptr;
    auto* component = dynamic_cast<Component*>(made);
    if (!component) {
        // What was made may be an object of another kind, which nobody else would delete.
        delete made;
        throw std::logic_error(type.name + " is no component that can be made");
    }
    component->object = this;
    component->objectMemory.Hold(*this);
    component->callbacks = static_cast<uint8_t>(type.callbacks);
    component->order = type.order;
    component->serial = World::Current().nextSerial++;
    components.push_back(component);
    component->WhenAttached();
    // On an active object WhenCreated and WhenEnabled run inside this call. In a copy that is not
    // placed yet they wait for Scenes::Place, when the fields are set.
    if (activeInScene) BringToLife({component});
    return component;
}

bool SceneObject::Call(std::string_view operation) { return Call(operation, Argument()); }
bool SceneObject::Call(std::string_view operation, const Argument& argument) {
    std::vector<Ref<Component>> all(components.begin(), components.end());
    bool called = false;
    // Every component is asked, even after one has answered; one that an earlier call destroyed is
    // passed over.
    for (auto& component : all) called |= component && component->Call(operation, argument);
    return called;
}
