/*
 * Follows objects from creation to destruction and checks the order of their callbacks. Witness
 * appends a letter and an event to a diary that belongs to the current World, and Read takes the
 * text out, so each comparison covers only what happened since the last one. Rash adds a drastic
 * act to a chosen callback, and Craftsman tests routines whose object ends before they do. The
 * later tests turn to frame order, places under a parent and the loading of scenes.
 */
#include <doctest/doctest.h>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace {

// Writes down what happens to it, in the order in which it happens.
WorldValue<std::string> diary;

// The virtual destructor makes the type polymorphic, which the dynamic_cast to Feast in the
// copying test needs.
struct Memory {
    virtual ~Memory() = default;
    Ref<SceneObject> where;
};
struct Feast : Memory {
    int guests = 0;
};
struct Witness : Component {
    std::string letter = "a";
    std::vector<std::shared_ptr<Memory>> memories;
    Ref<SceneObject> friendOfMine;
    Ref<Witness> sibling;

    void Note(const char* what) { diary.Get() += letter + what + " "; }
    void WhenCreated() override { Note("+created"); }
    void WhenEnabled() override { Note("+enabled"); }
    void WhenStarted() override { Note("+started"); }
    void EachFrame() override { Note("+frame"); }
    void WhenDisabled() override { Note("+disabled"); }
    void WhenDestroyed() override { Note("+destroyed"); }
};

// Hands out the diary and leaves it empty. Tests also call it just to drop the events of their
// preparation.
std::string Read() { return std::exchange(diary.Get(), {}); }

}   // namespace

DESCRIBE(Memory) { type.Field<&Memory::where>(); }
DESCRIBE(Feast) {
    type.Base<Memory>();
    type.Field<&Feast::guests>();
}
DESCRIBE(Witness) {
    type.Field<&Witness::memories>();
    type.Base<Component>();
    type.Fields<&Witness::letter, &Witness::friendOfMine, &Witness::sibling>();
    type.Operation("Note", &Witness::StopAllRoutines);
}

TEST_CASE("an object comes to life inside the call that made it, and starts before its first frame") {
    World world;
    SceneObject* object = NewObject("Bench");
    object->Add<Witness>();
    // Starting is not part of Add; it waits for the next Frame.
    CHECK(Read() == "a+created a+enabled ");
    world.Frame(0.1f);
    CHECK(Read() == "a+started a+frame ");
    object->SetActive(false);
    object->SetActive(true);
    world.Frame(0.1f);
    // Switching off and on repeats enabled, but started happens once in a life.
    CHECK(Read() == "a+disabled a+enabled a+frame ");
    Ref<SceneObject> bench = object;
    // Destroy only marks the object. It still gets its turn in the next Frame and ends after that,
    // so the reference holds until then.
    Destroy(object);
    CHECK(bench);
    world.Frame(0.1f);
    CHECK_FALSE(bench);
    CHECK(Read() == "a+frame a+disabled a+destroyed ");
}

TEST_CASE("a copy refers to its own parts and shares the rest") {
    World world;
    SceneObject* outside = NewObject("Outside");
    SceneObject* original = NewObject("Original");
    SceneObject* child = NewObject("Child", original);
    auto* first = original->Add<Witness>();
    auto* second = child->Add<Witness>();
    first->friendOfMine = outside;
    first->sibling = second;
    second->friendOfMine = original;
    second->letter = "b";
    auto feast = std::make_shared<Feast>();
    feast->where = child, feast->guests = 3;
    first->memories = {feast, nullptr};
    Read();
    SceneObject* copy = Clone(original);
    // The whole tree is created before any part is enabled, so a callback at enabling can count on
    // its siblings. The "b" shows that fields are copied before the first callback runs.
    CHECK(Read() == "a+created b+created a+enabled b+enabled ");
    auto* firstCopy = copy->Get<Witness>();
    // The object outside is not part of the copied tree, so the copy refers to the same one.
    // References into the tree are turned to the matching copies.
    CHECK(firstCopy->friendOfMine == outside);
    CHECK(firstCopy->sibling == copy->Child("Child")->Get<Witness>());
    CHECK(firstCopy->sibling->friendOfMine == copy);
    REQUIRE(firstCopy->memories.size() == 2);
    CHECK_FALSE(firstCopy->memories[1]);
    // The field holds a Memory, but the copy must be a full Feast; otherwise guests would be lost.
    auto* remembered = dynamic_cast<Feast*>(firstCopy->memories[0].get());
    REQUIRE(remembered);
    CHECK(remembered != feast.get());   // each has memories of its own
    CHECK(remembered->guests == 3);
    CHECK(remembered->where == copy->Child("Child"));
    CHECK(feast->where == child);
}

TEST_CASE("what is made inactive comes to life at its first activation") {
    World world;
    SceneObject* parent = NewObject("Parent");
    parent->SetActive(false);
    SceneObject* child = NewObject("Child", parent);
    auto* witness = child->Add<Witness>();
    // A plain call works on a component that has not been created yet; only the callbacks wait for
    // activation.
    witness->Note("works");
    witness->SetEnabled(false);
    CHECK(Read() == "aworks ");
    parent->SetActive(true);
    // The object is active now, but the component was switched off, so it is created without being
    // enabled.
    CHECK(Read() == "a+created ");
    witness->SetEnabled(true);
    world.Frame(0.1f);
    CHECK(Read() == "a+enabled a+started a+frame ");
}

namespace {
// Does something drastic in one of its callbacks.
struct Rash : Witness {
    std::string when, what;
    void Act(const char* now) {
        // An empty when matches no callback, so nothing drastic happens.
        if (when != now) return;
        if (what == "destroy") DestroyNow(object);
        if (what == "hide") object->SetActive(false);
        if (what == "remove") DestroyNow(this);
        if (what == "clone" && object->name != "Second") {
            // Cleared before the copy is made, so the copy takes over the empty word. The name
            // "Second" is set only after Clone returns, too late to stop a copy that clones itself
            // when it is created.
            when = "";
            Clone(object)->name = "Second";
        }
        if (what == "throw") throw std::runtime_error("oops");
    }
    // The note comes first in each of these callbacks, because Act may destroy the component or
    // throw.
    void WhenCreated() override { Witness::WhenCreated(), Act("created"); }
    void WhenEnabled() override { Witness::WhenEnabled(), Act("enabled"); }
    void WhenStarted() override { Witness::WhenStarted(), Act("started"); }
    void EachFrame() override { Witness::EachFrame(), Act("frame"); }
    void WhenDisabled() override { Witness::WhenDisabled(), Act("disabled"); }
    void WhenDestroyed() override { Witness::WhenDestroyed(), Act("destroyed"); }
};
}   // namespace
DESCRIBE(Rash) {
    type.Base<Witness>();
    type.Fields<&Rash::when, &Rash::what>();
}

TEST_CASE("an object may end, hide or copy itself inside any of its callbacks") {
    Log::Print(false);
    for (const char* what : {"destroy", "hide", "remove", "clone", "throw"}) {
        for (const char* when : {"created", "enabled", "started", "frame", "disabled", "destroyed"}) {
            CAPTURE(what);
            CAPTURE(when);
            World world;
            SceneObject* object = NewObject("Rash");
            // Kept inactive until when and what are set; otherwise "created" would already be over
            // inside Add.
            object->SetActive(false);
            auto* rash = object->Add<Rash>();
            rash->when = when, rash->what = what;
            Ref<SceneObject> watched = object;
            SceneObject* neighbour = NewObject("Neighbour");
            neighbour->Add<Witness>()->letter = "n";
            Read();
            object->SetActive(true);
            for (int i = 0; i < 3; ++i) world.Frame(0.1f);
            // Whatever the rash one does, its neighbour must go on getting frames.
            CHECK(Read().find("n+frame") != std::string::npos);
            // Nothing has switched off or destroyed the object so far if it waits for "disabled"
            // or "destroyed", so those acts happen in this call.
            if (watched) DestroyNow(watched.Get());
            world.Frame(0.1f);
            CHECK_FALSE(watched);
        }
    }
    Log::Print(true);
}

namespace {
struct Craftsman : Component {
    std::string done;
    Routine Work(Ref<SceneObject> tool) {
        done += "begin ";
        // The object only ends later, so the routine may go on and wait for the end of this frame.
        Destroy(object);
        co_await EndOfFrame();   // the step goes on until the real end
        done += tool ? "tool " : "no tool ";
        diary.Get() = done;
        co_await NextFrame();
        // The object is gone before the next frame, so this line must not be reached.
        diary.Get() = "never";
    }
    // Runs on the lender but is owned by whoever calls Run. Its object can therefore end while the
    // routine waits, and the memory behind this and lender has to stay until the routine is over.
    Routine Borrowed(Craftsman* lender) {
        co_await Seconds(0.15f);
        diary.Get() += lender->IsAlive() ? "alive" : "memory only";
        Ref<Craftsman> asked = lender;
        // Using a reference to a destroyed component throws, which ends the routine here.
        asked->done = "throws";
    }
};
}   // namespace
DESCRIBE(Craftsman) {
    type.Base<Component>();
    type.Operation("Work", &Craftsman::Work);
}

TEST_CASE("routines end with their object, and one that others run never stands on freed memory") {
    World world;
    auto* worker = NewObject("Worker")->Add<Craftsman>();
    SceneObject* tool = NewObject("Tool");
    worker->Run(worker->Work(tool));
    world.Frame(0.1f);
    CHECK(diary.Get() == "begin tool ");
    world.Frame(0.1f);
    CHECK(diary.Get() == "begin tool ");
    CHECK(world.routines.Count() == 0);

    diary.Get().clear();
    auto* host = NewObject("Host")->Add<Craftsman>();
    auto* lender = NewObject("Lender")->Add<Craftsman>();
    host->Run(lender->Borrowed(lender));
    DestroyNow(lender->object);
    Log::Print(false);
    // The wait of 0.15 seconds is over in the second frame of 0.1, well after the lender was
    // destroyed.
    for (int i = 0; i < 4; ++i) world.Frame(0.1f);
    Log::Print(true);
    CHECK(diary.Get() == "memory only");
}

TEST_CASE("frames visit components in the order of their creation, whatever happened in between") {
    World world;
    std::vector<SceneObject*> objects;
    for (const char* letter : {"a", "b", "c"}) {
        objects.push_back(NewObject(letter));
        objects.back()->Add<Witness>()->letter = letter;
    }
    world.Frame(0.1f);
    // If switching on put a component at the end of the line, "a" would come last in the next
    // frame.
    objects[0]->SetActive(false);
    objects[0]->SetActive(true);
    Read();
    world.Frame(0.1f);
    CHECK(Read() == "a+frame b+frame c+frame ");
}

TEST_CASE("a parent change keeps the place or the values") {
    World world;
    SceneObject* parent = NewObject("Parent");
    parent->SetPosition({10, 5, 0});
    parent->SetLocalScale({2, 2, 2});
    parent->SetAngles({0, 0, 90});
    SceneObject* chip = NewObject("Chip");
    chip->SetPosition({3, 4, 1});
    chip->SetParent(parent, Keep::WorldPlace);
    CHECK(chip->Position() == Vec3{3, 4, 1});
    // Under a parent of scale 2 the chip's own scale becomes 0.5, so that it looks the same size.
    CHECK(chip->WorldScale() == Vec3{1, 1, 1});
    // Now the local numbers stay and are read as world ones. The chip's z was 1 in the world and
    // 0.5 under the parent, so it ends at 0.5.
    chip->SetParent(nullptr, Keep::LocalPlace);
    CHECK_FALSE(chip->Position() == Vec3{3, 4, 1});
}

// A world position is stored relative to the parent and computed back, which costs float digits
// far from the origin or at a small scale. The chip must still compare equal to its cell, or a
// game that waits for its arrival would wait forever.
TEST_CASE("a chip lands on its cell wherever the board lies, and however large it is") {
    World world;
    for (float away : {0.f, 10.f, 100.f, 1000.f})
        for (float scale : {1.f, 0.87f, 0.01f}) {
            CAPTURE(away);
            CAPTURE(scale);
            SceneObject* board = NewObject("Board");
            board->SetPosition({away, away / 2, 0});
            board->SetLocalScale({scale, scale, scale});
            SceneObject* cell = NewObject("Cell", board);
            SceneObject* chip = NewObject("Chip", cell);
            int landed = 0;
            for (int i = 0; i < 81; ++i) {
                // Walks 9 by 9 cells row by row: i = 80 gives (8, 8).
                cell->SetLocalPosition({static_cast<float>(i % 9), static_cast<float>(i / 9), 0});
                chip->SetPosition(cell->Position() + Vec3{0.3f, 0.7f, 0});
                // The chip starts about 0.76 away and moves 0.07 at a time, so 11 steps are enough
                // and 20 leave room.
                for (int step = 0; step < 20 && !(chip->Position() == cell->Position()); ++step)
                    chip->SetPosition(MoveTowards(chip->Position(), cell->Position(), 0.07f));
                landed += chip->Position() == cell->Position();
            }
            CHECK(landed == 81);
        }
}

TEST_CASE("loading a scene replaces the others, and what is kept survives") {
    World world;
    world.scenes.build = [](const std::string& name, auto& made) {
        made.push_back(std::make_unique<SceneObject>(name + " root"));
        // The type of made is deduced, so the word template is needed for Add to be read as a
        // template.
        made.back()->template Add<Witness>()->letter = name;
        return name != "Nowhere";
    };
    world.scenes.LoadNow("Splash");
    SceneObject* manager = NewObject("Manager");
    world.scenes.KeepAcrossLoads(manager);
    Ref<SceneObject> old = world.FindObject("Splash root");
    Ref<SceneObject> kept = manager;
    std::string changes;
    world.scenes.onActiveChanged.Add([&](std::string from, std::string to) { changes += from + ">" + to + " "; });
    auto load = world.scenes.LoadInBackground("Park");
    // Holds the load just before the switch: progress stays at 0.9 and the old scene lives on.
    load->mayActivate = false;
    world.Frame(0.1f), world.Frame(0.1f);
    CHECK(load->progress == 0.9f);
    CHECK(old);
    load->mayActivate = true;
    world.Frame(0.1f);
    CHECK(load->isDone);
    CHECK_FALSE(old);
    CHECK(kept);
    world.scenes.Load("Level", LoadMode::Additive);
    world.Frame(0.1f);
    CHECK(world.FindObject("Park root"));
    // Splash went away when Park replaced it, so this changes nothing and adds no entry to the
    // changes.
    world.scenes.Unload("Splash");
    world.scenes.Unload("Level");
    world.Frame(0.1f);
    // An additive load makes the new scene the active one but keeps Park, which becomes active
    // again once Level is unloaded.
    CHECK(changes == "Splash>Park Park>Level Level>Park ");
    CHECK_FALSE(world.FindObject("Level root"));
}
