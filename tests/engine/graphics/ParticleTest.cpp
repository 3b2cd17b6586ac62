/*
 * Runs particle systems in worlds whose time goes forward in fixed steps, and counts or looks at
 * what lives. NewSystem makes a system that is still asleep, in the World or Stage that each test
 * has made before; the test sets it up and wakes it. From then on the cases follow birth, death,
 * playing and stopping, down to single particles and the random numbers behind them.
 */
#include "engine/graphics/ParticleSystem.h"
#include "tests/engine/graphics/Stage.h"

static ParticleSystem* NewSystem(const char* name = "Sparks", SceneObject* parent = nullptr) {
    auto* object = NewObject(name, parent);
    object->SetActive(false);   // set up first, then shown
    auto* system = object->Add<ParticleSystem>();
    // Particles stay where they were born, unless a test gives them speed.
    system->speed = {0, 0};
    return system;
}
static size_t Living(const ParticleSystem* system) { return system->Particles().size(); }

TEST_CASE("particles come by rate and in bursts, live their time, and the system rests") {
    World world;
    ParticleSystem* system = NewSystem();
    system->duration = 1;
    system->rate = 10;
    system->bursts = {{0.5f, {5, 5}}};
    system->lifetime = {0.55f, 0.55f};
    system->object->SetActive(true);
    world.RunFor(0.45f, 0.05f);
    // Born at 0.1, 0.2, 0.3 and 0.4. At 0.55 there is a fifth, and the burst at 0.5 adds 5, while
    // the first one lives until 0.65.
    CHECK(Living(system) == 4);
    world.RunFor(0.1f, 0.05f);
    CHECK(Living(system) == 10);
    world.RunFor(0.5f, 0.05f);
    // After 1.05 seconds the duration is over and no more are born, but the later ones still live.
    // The last was born by 1.0 and is gone by 1.55, before the check at 1.65.
    CHECK_FALSE(system->IsPlaying());
    CHECK(Living(system) > 0);
    world.RunFor(0.6f, 0.05f);
    CHECK_FALSE(system->IsAlive());
    system->Play();
    world.RunFor(0.2f, 0.05f);
    CHECK(Living(system) == 2);
}

TEST_CASE("children play and stop along; emission switched off lets the living finish") {
    World world;
    ParticleSystem* parent = NewSystem();
    ParticleSystem* child = NewSystem("Smoke", parent->object);
    // Being active by itself is not enough yet, since its parent is still inactive.
    child->object->SetActive(true);
    for (ParticleSystem* system : {parent, child}) system->playsAtOnce = false, system->loops = true, system->rate = 100;
    parent->object->SetActive(true);
    world.Frame(0.1f);
    CHECK(Living(child) == 0);
    parent->Play();
    world.Frame(0.1f);
    // Play on the parent has started the child too: 100 a second for 0.1 seconds.
    CHECK(Living(child) == 10);
    child->emits = false;
    world.Frame(0.1f);
    CHECK(Living(child) == 10);
    CHECK(Living(parent) == 20);
    world.RunFor(1, 0.1f);
    CHECK(Living(child) == 0);
    parent->Stop();
    CHECK_FALSE(child->IsPlaying());
    CHECK_FALSE(parent->IsPlaying());
    // Stop ends the births but leaves the living; making the object inactive takes those away at
    // once.
    CHECK(parent->IsAlive());
    parent->object->SetActive(false);
    CHECK_FALSE(parent->IsAlive());
}

TEST_CASE("the program throws single particles, and shows a list of its own") {
    Stage stage;
    ParticleSystem* system = NewSystem();
    system->playsAtOnce = false;
    system->most = 3;
    system->object->SetActive(true);
    system->Emit({.position = Vec3{3, 3, 0}, .color = kRed});
    system->Emit({.position = Vec3{-3, 3, 0}, .color = kGreen});
    CHECK(stage.Seen({3, 3}) == kRed);
    CHECK(stage.Seen({-3, 3}) == kGreen);
    system->Emit(100);
    // Two are there already, so a single one of the hundred still finds room.
    CHECK(Living(system) == 3);

    std::vector<Particle> shadows(5);
    for (int i = 0; i < 5; ++i) shadows[i].position = {static_cast<float>(i), -2, 0}, shadows[i].color = kBlue;
    system->SetParticles(shadows);
    CHECK(stage.Seen({2, -2}) == kBlue);
    // The list replaces the former particles and is cut to the most of 3: the shadows at x 0, 1
    // and 2 are kept, the one at 3 is not.
    CHECK(stage.Seen({3, -2}) == kBlack);
    CHECK(stage.Seen({3, 3}) == kBlack);
}

TEST_CASE("the same seed throws the same, and leaves the game's own dice alone") {
    auto run = [] {
        World world;
        ParticleSystem* system = NewSystem();
        system->seed = 7;
        system->shape = EmitterShape::Circle;
        system->speed = {1, 3};
        system->object->SetActive(true);
        world.RunFor(1, 0.1f);
        Vec3 sum;
        for (const Particle& particle : system->Particles()) sum += particle.position;
        // The next number of the world's own dice. It equals the first one of a fresh world below,
        // so the system has not drawn from them.
        return std::pair{sum, world.random.Value()};
    };
    auto first = run(), second = run();
    CHECK(first.first == second.first);
    // Two sums of zero would be equal as well, and prove nothing.
    CHECK_FALSE(first.first == Vec3{});
    World fresh;
    CHECK(first.second == fresh.random.Value());
}
