/*
 * Drives objects, routines and scenes through moments where one step pulls the ground from under
 * another. A Visitor carries one word in first, which selects what it does in its routine, in its
 * frames or at its destruction, and its diary records how far it came. Each test builds a World of
 * its own, sets the word, lets frames pass and compares the diary or what is left in the scene.
 */
#include <doctest/doctest.h>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace {

// A visitor of the park who does one thing and then another.
struct Visitor : Component {
    std::string first, diary;
    Ref<SceneObject> other;

    Routine Stroll() {
        diary += "sets off ";
        // None of these three stops the function at once: it runs on to the next co_await, and
        // there it must not be queued again.
        if (first == "hides") object->SetActive(false);
        if (first == "stops all") StopAllRoutines();
        if (first == "ends") DestroyNow(object);
        co_await NextFrame();
        diary += "arrives ";
    }
    void WhenDestroyed() override {
        if (first == "hands over") object->Child("Balloon")->SetParent(other);
        if (first == "lets go") object->Child("Balloon")->SetParent(nullptr);
        if (first == "closes the park") World::Current().scenes.LoadNow("Night");
    }
    void EachFrame() override {
        diary += "frame ";
        if (first == "wakes") other->SetActive(false), other->SetActive(true);
    }
};

// Declared ahead because Notice reads it, while its definition comes after that of notice. Making
// the notice therefore asks for a second value before the first is finished.
extern WorldValue<std::string> weather;
struct Notice {
    std::string words = "Open today" + weather.Get();
};
WorldValue<Notice> notice;
WorldValue<std::string> weather;

}   // namespace
DESCRIBE(Visitor) {
    type.Base<Component>();
    type.Field<&Visitor::first>();
}

static Visitor* NewVisitor(std::string first = {}) {
    auto* visitor = NewObject("Visitor")->Add<Visitor>();
    visitor->first = std::move(first);
    return visitor;
}

TEST_CASE("a routine that ends itself in its first stretch gets no second one") {
    for (const char* first : {"hides", "stops all", "ends"}) {
        CAPTURE(first);
        World world;
        Visitor* visitor = NewVisitor(first);
        CHECK_FALSE(visitor->Run(visitor->Stroll()).IsRunning());
        // The missing "arrives " shows that the routine was not resumed.
        CHECK(visitor->diary == "sets off ");
        world.Frame(0.1f);
        CHECK(world.routines.Count() == 0);
    }
}

TEST_CASE("what a dying object hands on goes with it, and nobody keeps it") {
    for (const char* first : {"hands over", "lets go"}) {
        CAPTURE(first);
        World world;
        Visitor* visitor = NewVisitor(first);
        Ref<SceneObject> balloon = NewObject("Balloon", visitor->object);
        visitor->other = NewObject("Friend");
        // A plain pointer to look at the friend with, independent of the visitor that is about to
        // be destroyed.
        SceneObject* friendOfMine = visitor->other;
        DestroyNow(visitor->object);
        CHECK_FALSE(balloon);
        CHECK(friendOfMine->Children().empty());
        // Friend is the one root left. A balloon that was let go must not turn up as a second one.
        CHECK(friendOfMine->GetScene()->Roots().size() == 1);
        world.Frame(0.1f);
    }
}

TEST_CASE("the end of an object may be the end of its scene") {
    World world;
    // Building succeeds without making objects, so "Night" is an empty scene.
    world.scenes.build = [](const std::string&, auto&) { return true; };
    Ref<SceneObject> visitor = NewVisitor("closes the park")->object;
    DestroyNow(visitor.Get());
    world.Frame(0.1f);
    CHECK_FALSE(visitor);
    CHECK(world.scenes.Active()->name == "Night");
    CHECK(world.scenes.All().size() == 1);
}

TEST_CASE("who is switched off and on again before its turn misses no frame") {
    World world;
    Visitor* first = NewVisitor("wakes");
    Visitor* second = NewVisitor();
    first->other = second->object;
    // The first visitor was made earlier and has its turn earlier, so it switches the second off
    // and on before that one's turn in the same frame.
    world.Frame(0.1f), world.Frame(0.1f);
    CHECK(second->diary == "frame frame ");
}

TEST_CASE("copying what is not there ends the callback, not the game") {
    World world;
    const SceneObject* nobody = nullptr;
    const Visitor* noVisitor = nullptr;
    CHECK_THROWS_AS(Clone(nobody), MissingReference);
    CHECK_THROWS_AS(Clone(noVisitor), MissingReference);
}

TEST_CASE("a time that is no number keeps nobody waiting") {
    World world;
    Visitor* visitor = NewVisitor();
    auto wait = [](Visitor* who, float seconds) -> Routine {
        co_await Seconds(seconds);
        who->diary += "waited ";
    };
    // Comparisons with NaN are false, so a plain test for a reached time would never succeed.
    visitor->Run(wait(visitor, std::nanf("")));
    visitor->Run(wait(visitor, 0.05f));
    world.clock.SetScale(std::nanf(""));
    CHECK(world.clock.Scale() == 0);
    // Without this the clock would stand still at scale 0, and the wait of 0.05 seconds would not
    // end.
    world.clock.SetScale(1);
    world.routines.RunDue();
    world.Frame(0.1f), world.Frame(0.1f);
    // The diary starts with "frame", so RunDue at time zero finished neither wait. Both end in the
    // first frame, whose 0.1 seconds exceed 0.05.
    CHECK(visitor->diary == "frame waited waited frame ");
}

TEST_CASE("a value of the world may ask for another one while it is made") {
    World world;
    notice->words = "Closed";
    CHECK(notice->words == "Closed");
}
