#include <doctest/doctest.h>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

namespace {

// Writes down what happens to it, in the order in which it happens.
WorldValue<std::string> diary;

struct Witness : Component {
    std::string letter = "a";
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

std::string Read() { return std::exchange(diary.Get(), {}); }

}   // namespace

DESCRIBE(Witness) {
    type.Base<Component>();
    type.Field("letter", &Witness::letter);
    type.Field("friendOfMine", &Witness::friendOfMine);
    type.Field("sibling", &Witness::sibling);
    type.Operation("Note", &Witness::StopAllRoutines);
}

TEST_CASE("an object comes to life inside the call that made it, and starts before its first frame") {
    World world;
    SceneObject* object = NewObject("Bench");
    object->Add<Witness>();
    CHECK(Read() == "a+created a+enabled ");
    world.Frame(0.1f);
    CHECK(Read() == "a+started a+frame ");
    object->SetActive(false);
    object->SetActive(true);
    world.Frame(0.1f);
    CHECK(Read() == "a+disabled a+enabled a+frame ");
    Ref<SceneObject> bench = object;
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
    Read();
    SceneObject* copy = Clone(original);
    CHECK(Read() == "a+created b+created a+enabled b+enabled ");
    auto* firstCopy = copy->Get<Witness>();
    CHECK(firstCopy->friendOfMine == outside);
    CHECK(firstCopy->sibling == copy->Child("Child")->Get<Witness>());
    CHECK(firstCopy->sibling->friendOfMine == copy);
}
