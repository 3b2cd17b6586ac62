/*
 * Runs a game world frame by frame and takes it down in order. Each frame calls the passes of
 * other rooms, the physics steps, starts, per-frame calls and routines in a fixed order. Destroyed
 * things go to a graveyard, which is emptied at the start of the next frame. Callbacks may create
 * and destroy at will, so the walks over components use references, copies or indexes. Worlds form
 * a stack: a new one covers the one before it until it is dropped.
 */
#include "engine/scene/World.h"

#include <algorithm>
#include <cassert>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

static World* newest = nullptr;   // which world the main thread is in; the state itself lies in the world
// Counts for the whole program, so an index means the same value in each world. It is zero before
// any constructor runs, so static WorldValues in other files can take their number during
// start-up.
static size_t worldValues = 0;

size_t NextWorldValue() { return worldValues++; }

World::World() : previous(newest) { newest = this; }

// Becomes current first, so that callbacks and destructors asking for Current() find the world
// that is ending. Scenes go before parts, as a dying component may still use a part.
World::~World() {
    newest = this;
    scenes.onActiveChanged.Clear();   // nobody needs to hear of the end of the world
    while (!scenes.loaded.empty()) {
        Scene* scene = scenes.loaded.back();
        if (scene == scenes.kept) scenes.kept = nullptr;
        scenes.Remove(scene);
    }
    while (!partOrder.empty()) {
        // Moved out, the part dies at the end of the loop body, when both lists have forgotten it.
        // If its destructor asks for a part that is gone, a new one is made and the loop drops
        // that too.
        auto part = std::move(parts[partOrder.back()]);
        parts.erase(partOrder.back());
        partOrder.pop_back();
    }
    values.clear();
    graveyard.Sweep();
    newest = previous;
}

World& World::Current() {
    assert(newest);
    return *newest;
}
bool World::Exists() { return newest != nullptr; }

void* World::FindPart(const std::type_info& type) const {
    auto found = parts.find(type);
    return found == parts.end() ? nullptr : found->second.get();
}
// Part() comes here after the constructor has returned, so a part which that constructor asked for
// stands earlier in partOrder and is dropped later.
void World::KeepPart(const std::type_info& type, void* part, void (*drop)(void* part)) {
    parts.emplace(type, std::shared_ptr<void>(part, drop));
    partOrder.push_back(type);
}
// Index 5 in a list of 2 makes it 6 long, with empty slots between. The reference holds until the
// next growth, which is why WorldValue::Get asks again after making its value.
std::unique_ptr<World::Value>& World::ValueAt(size_t index) {
    if (values.size() <= index) values.resize(index + 1);
    return values[index];
}

void World::OnPass(Pass pass, std::function<void()> call) { passes[static_cast<int>(pass)].push_back(std::move(call)); }

void World::RunPass(Pass pass) {
    auto& calls = passes[static_cast<int>(pass)];
    for (size_t i = 0; i < calls.size(); ++i) {
        try {
            calls[i]();
        } catch (...) {
            LogError(std::current_exception(), "a pass of the frame");
        }
    }
}

void World::Frame(float realSeconds) {
    graveyard.Sweep();
    clock.Advance(realSeconds);
    mainThread.RunPosted();
    RunPass(Pass::Window);
    RunPass(Pass::Input);
    RunPhysics();
    // Right before the per-frame calls, since those skip what has not started. What comes to life
    // during them waits for the next frame.
    RunStarts();
    framePass.Run(&Component::EachFrame, "EachFrame");
    routines.RunDue();
    RunPass(Pass::Tweens);
    RunPass(Pass::Animation);
    latePass.Run(&Component::EachFrameLate, "EachFrameLate");
    routines.RunEndOfFrame();
    RunDestructions();
    scenes.Step();
    RunPass(Pass::Layout);
    RunPass(Pass::Drawing);
}

// Runs whole frames: 1 second in frames of 0.3 takes four. The tolerance keeps a rounding rest
// from costing one more. frameSeconds must be above 0 for the loop to end.
void World::RunFor(float seconds, float frameSeconds) {
    for (double left = seconds; left > 1e-6; left -= frameSeconds) Frame(frameSeconds);
}

void World::RunPhysics() {
    physicsDebt = std::min(physicsDebt + clock.frameSeconds, 1.f);   // a long pause is not made up for
    // A frame of 0.05 seconds makes two steps and carries 0.01 over to the next frame.
    for (; physicsDebt >= kPhysicsStep; physicsDebt -= kPhysicsStep) physicsPass.Run(&Component::EachPhysicsStep, "EachPhysicsStep");
}

void World::RunStarts() {
    // A start may queue others; they form a new batch and start in this same frame.
    while (!toStart.empty()) {
        auto now = std::exchange(toStart, {});
        // The sort reads through the references, so dead ones must go first.
        std::erase_if(now, [](auto& component) { return !component; });
        std::stable_sort(now.begin(), now.end(), [](auto& a, auto& b) {
            return a->order != b->order ? a->order < b->order : a->serial < b->serial;
        });
        for (auto& component : now) {
            if (!component) continue;
            component->startQueued = false;
            if (!component->live || component->started) continue;   // queued anew when it is enabled again
            // Set before the call, so that a component queued again by its own start is passed
            // over in the next batch.
            component->started = true;
            component->Hear(&Component::WhenStarted, "WhenStarted");
        }
    }
}

// --- destruction

void Destroy(Object* object, float seconds) {
    if (!object || !object->IsAlive()) return;
    World& world = World::Current();
    // Two seconds asked for at game time 10 are due at 12; no delay gives 0, which counts as
    // already due.
    world.doomed.push_back({object, seconds > 0 ? world.clock.gameTime + seconds : 0});
}

void DestroyNow(SceneObject* object) {
    if (object && object->IsAlive()) World::Current().DestroyTree(object);
}

void DestroyNow(Component* component) {
    if (component && component->IsAlive()) World::Current().DestroyAlone(component);
}

// Looks for the object's own entry: a child of a doomed parent is not found, and a delayed one
// counts once its time has come.
bool World::IsDoomed(const Object* object) const {
    return std::any_of(doomed.begin(), doomed.end(), [&](const Doomed& next) { return next.object == object && next.due <= clock.gameTime; });
}

void World::RunDestructions() {
    std::vector<Doomed> later;
    for (size_t i = 0; i < doomed.size(); ++i) {   // destroying may doom more
        // A copy, because a callback that dooms something else may move the vector's memory.
        Doomed next = doomed[i];
        if (next.due > clock.gameTime) {
            later.push_back(next);
            continue;
        }
        Object* object = next.object;
        if (auto* whole = dynamic_cast<SceneObject*>(object)) DestroyNow(whole);
        else if (auto* component = dynamic_cast<Component*>(object)) DestroyNow(component);
        else if (object) Log::Error("Only scene objects and components can be destroyed");
    }
    doomed = std::move(later);
}

void World::EndComponent(Component* component) {
    // Marked first, so that a callback destroying the same component again is turned away.
    component->ending = true;
    component->StopAllRoutines();
    if (component->live) component->Rest();
    if (component->created) component->Hear(&Component::WhenDestroyed, "WhenDestroyed");
}

void World::DestroyAlone(Component* component) {
    if (component->ending) return;
    EndComponent(component);
    std::erase(component->object->components, component);
    graveyard.Bury(std::unique_ptr<Object>(component));
}

// Goes through the whole tree in stages: mark, end the components, detach, bury. Objects are
// buried last, so callbacks can still reach them.
void World::DestroyTree(SceneObject* top) {
    if (top->ending) return;
    std::vector<SceneObject*> objects;
    auto collect = [&](auto& self, SceneObject* object) -> void {
        if (object->ending) return;
        object->ending = true;
        objects.push_back(object);
        for (SceneObject* child : object->children) self(self, child);
    };
    collect(collect, top);
    // Cleared for all before the first callback, which so finds the whole tree inactive.
    for (SceneObject* object : objects) object->activeInScene = false;
    // Callbacks may change the list of components; the index walk reads its size anew and ends
    // late arrivals too.
    for (SceneObject* object : objects)
        for (size_t i = 0; i < object->components.size(); ++i)
            if (!object->components[i]->ending) EndComponent(object->components[i]);
    // Whom a callback has handed to somebody else in the meantime must not stay there.
    for (SceneObject* object : objects)
        if (object == top || !object->parent || !object->parent->ending) object->Detach();
    // Children that came in meanwhile go, too.
    for (SceneObject* object : objects) {
        // Walks a copy, since destroying a child detaches it from this list.
        for (SceneObject* child : std::vector(object->children))
            if (!child->ending) DestroyTree(child);
    }
    for (SceneObject* object : objects) {
        for (Component* component : std::exchange(object->components, {})) graveyard.Bury(std::unique_ptr<Object>(component));
        object->children.clear();
        object->parent = nullptr;
        object->scene = nullptr;
        graveyard.Bury(std::unique_ptr<Object>(object));
    }
}

// --- the application

template <class Call>
void World::TellAll(Call&& call) {
    // Gathered before the first call, because callbacks may change the trees. A reference to a
    // component destroyed meanwhile reads as none and is skipped.
    std::vector<Ref<Component>> all;
    for (Component* component : FindAll<Component>(Inactive::Included))
        if (component->created) all.push_back(component);
    for (auto& component : all) {
        if (!component) continue;
        try {
            call(*component);
        } catch (...) {
            LogError(std::current_exception(), "a change of the application's state");
        }
    }
}

// The new state is stored before anybody is told, so callbacks asking IsPaused() get the new
// answer.
void World::SetPaused(bool value) {
    if (paused == value) return;
    paused = value;
    TellAll([value](Component& component) { component.WhenPaused(value); });
}
void World::SetFocused(bool value) {
    if (focused == value) return;
    focused = value;
    TellAll([value](Component& component) { component.WhenFocused(value); });
}
void World::Quit() {
    if (wantsToEnd) return;
    wantsToEnd = true;
    TellAll([](Component& component) { component.WhenQuitting(); });
}

SceneObject* World::FindObject(std::string_view name) const {
    for (Scene* scene : scenes.All())
        for (SceneObject* root : scene->Roots()) {
            auto find = [&](auto& self, SceneObject* object) -> SceneObject* {
                // An inactive object hides everything below it from the search.
                if (!object->IsActive()) return nullptr;
                if (object->name == name) return object;
                for (SceneObject* child : object->Children())
                    if (SceneObject* found = self(self, child)) return found;
                return nullptr;
            };
            if (SceneObject* found = find(find, root)) return found;
        }
    return nullptr;
}

// --- the passes of a frame

void FramePass::Join(Component* component) {
    Entry entry{component->order, component->serial, component};
    auto place = std::lower_bound(entries.begin(), entries.end(), entry);
    // The same component left during a walk and is back before the gap was cleared. Any other
    // newcomer must wait while walking: inserted in front of the entry being called, it would push
    // that entry on and have it called twice.
    bool leftGap = place != entries.end() && place->serial == entry.serial && !place->component;
    if (leftGap) place->component = component;   // its turn may still come in this frame
    else if (walking) joining.push_back(entry);
    else entries.insert(place, entry);
}

// Only empties the slot, as erasing would shift entries under a running walk; the next Run clears
// the gaps. Order and serial must be those given at Join, or the search misses the entry.
void FramePass::Leave(Component* component) {
    Entry wanted{component->order, component->serial, component};
    auto entry = std::lower_bound(entries.begin(), entries.end(), wanted);
    if (entry != entries.end() && entry->component == component) entry->component = nullptr, hasGaps = true;
    std::erase_if(joining, [&](const Entry& entry) { return entry.component == component; });
}

void FramePass::Run(void (Component::*call)(), const char* name, Unstarted unstarted) {
    if (hasGaps) {
        std::erase_if(entries, [](const Entry& entry) { return !entry.component; });
        hasGaps = false;
    }
    walking = true;
    for (size_t i = 0; i < entries.size(); ++i) {
        Component* component = entries[i].component;
        if (component && (component->started || unstarted == Unstarted::Included)) component->Hear(call, name);
    }
    walking = false;
    if (joining.empty()) return;
    // walking is already false here, so Join now puts them into the sorted list.
    for (const Entry& entry : std::exchange(joining, {})) Join(entry.component);
}
