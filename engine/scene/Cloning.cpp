/*
 * Copies object trees in memory. CopyTree makes the new objects and components and notes each
 * original with its twin in a CopyWork; SetReferences then remaps the fields of the noted
 * components through that map, so it has to wait until the whole tree is copied. CopyInto goes on
 * to place the copy, which is when WhenCreated and WhenEnabled can run, while CopyOutside hands
 * the tree back without a scene.
 */
#include "engine/base/Codec.h"
#include "engine/scene/World.h"

// One copy under way: everything exists before references are set, and references are set before anything lives.
class CopyWork {
 public:
    CopyMap copies;
    // Only twins whose type holds references are listed; the others need no second visit.
    std::vector<std::pair<const TypeInfo*, Component*>> components;

    void SetReferences() {
        for (auto& [type, component] : components) RemapFields(*type, type->fromObject(component), copies);
    }
};

SceneObject* SceneObject::CopyTree(CopyWork& work) const {
    auto* copy = new SceneObject(name);
    copy->layer = layer;
    copy->active = active;
    copy->localPosition = localPosition;
    copy->localRotation = localRotation;
    copy->localScale = localScale;
    work.copies.emplace(this, copy);
    for (const Component* component : components) {
        const TypeInfo& type = TypeOf(*component);
        // Add already calls WhenAttached, so that callback sees the default fields and not yet the
        // copied ones.
        Component* twin = copy->Add(type);
        CopyFields(type, type.fromObject(const_cast<Component*>(component)), type.fromObject(twin));
        twin->enabled = component->enabled;
        work.copies.emplace(component, twin);
        if (type.Facts().holdsReferences) work.components.emplace_back(&type, twin);
    }
    copy->children.reserve(children.size());
    for (const SceneObject* child : children) {
        // A child that is ending gets no twin, and so no entry in the map either.
        if (child->ending) continue;
        SceneObject* twin = child->CopyTree(work);
        twin->parent = copy;
        copy->children.push_back(twin);
    }
    return copy;
}

std::unique_ptr<SceneObject> SceneObject::CopyOutside() const {
    CopyWork work;
    std::unique_ptr<SceneObject> copy(CopyTree(work));
    work.SetReferences();
    return copy;
}

SceneObject* World::CopyInto(const SceneObject& original, SceneObject* parent, Keep keep, const Component* wanted, Component** found) {
    CopyWork work;
    SceneObject* copy = original.CopyTree(work);
    work.SetReferences();
    if (wanted) *found = static_cast<Component*>(work.copies.at(wanted));
    // The copy has no parent yet, so its local fields can carry the world place until Place
    // converts them. An original at x 5 copied below a plain parent at x 2 ends with a local x of
    // 3.
    if (keep == Keep::WorldPlace) {
        copy->localPosition = original.Position();
        copy->localRotation = original.Rotation();
        copy->localScale = original.WorldScale();
    }
    scenes.Place(copy, parent, keep);
    return copy;
}

SceneObject* Clone(const SceneObject* original, SceneObject* parent, Keep keep) {
    if (!original) throw MissingReference(typeid(SceneObject).name());
    return World::Current().CopyInto(*original, parent, keep, nullptr, nullptr);
}

Component* CloneComponent(const Component* original, SceneObject* parent, Keep keep) {
    if (!original) throw MissingReference(typeid(Component).name());
    Component* twin = nullptr;
    // The whole tree of the component's object is copied, not the component alone.
    World::Current().CopyInto(*original->object, parent, keep, original, &twin);
    return twin;
}

SceneObject* NewObject(std::string name, SceneObject* parent) {
    auto* object = new SceneObject(std::move(name));
    if (parent) object->layer = parent->layer;
    World::Current().scenes.Place(object, parent, Keep::LocalPlace);
    return object;
}
