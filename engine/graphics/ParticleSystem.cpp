/*
 * Throws particles, ages them and builds one mesh of quads from them. Play and Emit put a system
 * into the list of PlayingParticles, which steps it in the animation pass: Move first, then
 * EmitDue, which throws new ones through Emit, Make and Launch. A system leaves the list when it
 * neither plays nor has particles. `joined` tells whether it is listed and must change together
 * with the list. Prepare turns the particles into corners in world space for Draw.
 */
#include "engine/graphics/ParticleSystem.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"
#include "engine/scene/World.h"

DESCRIBE(ParticleStart) {
    type.Fields<&ParticleStart::position, &ParticleStart::velocity, &ParticleStart::color, &ParticleStart::size,
                &ParticleStart::angle, &ParticleStart::lifetime>();
}
DESCRIBE(ParticleBurst) {
    type.Fields<&ParticleBurst::time, &ParticleBurst::count>();
}
DESCRIBE(EmitterShape) {
    type.Value("Point", EmitterShape::Point);
    type.Value("Circle", EmitterShape::Circle);
    type.Value("Rim", EmitterShape::Rim);
    type.Value("Cone", EmitterShape::Cone);
    type.Value("Box", EmitterShape::Box);
}
DESCRIBE(ParticleSystem) {
    type.Base<Renderer>();
    type.Fields<&ParticleSystem::duration, &ParticleSystem::delay, &ParticleSystem::loops, &ParticleSystem::playsAtOnce,
                &ParticleSystem::startsFull, &ParticleSystem::emits, &ParticleSystem::rate, &ParticleSystem::bursts,
                &ParticleSystem::most, &ParticleSystem::shape, &ParticleSystem::radius, &ParticleSystem::spread,
                &ParticleSystem::box, &ParticleSystem::inWorldSpace, &ParticleSystem::sprites,
                &ParticleSystem::lifetime, &ParticleSystem::speed, &ParticleSystem::size, &ParticleSystem::angle,
                &ParticleSystem::spin, &ParticleSystem::color, &ParticleSystem::otherColor, &ParticleSystem::gravity,
                &ParticleSystem::drag, &ParticleSystem::sizeOverLife, &ParticleSystem::colorOverLife,
                &ParticleSystem::seed>();
}

// Steps the systems that have something to do.
class PlayingParticles {
 public:
    explicit PlayingParticles(World& world) : clock(world.clock) {
        world.OnPass(Pass::Animation, [this] { Step(); });
    }
    std::vector<ParticleSystem*> systems;

 private:
    void Step() {
        // `joined` stays true while a system steps, so the Join inside Emit adds nothing to the
        // list being walked. Systems that are done leave it only after the walk.
        for (ParticleSystem* system : systems) system->joined = system->Step(clock.frameSeconds);
        std::erase_if(systems, [](ParticleSystem* system) { return !system->joined; });
    }
    const Clock& clock;
};

void ParticleSystem::Join() {
    // A system played while disabled only remembers that it plays; WhenEnabled joins it later.
    if (joined || !IsActiveAndEnabled()) return;
    joined = true;
    World::Current().Part<PlayingParticles>().systems.push_back(this);
}

void ParticleSystem::WhenEnabled() {
    Renderer::WhenEnabled();
    if (playsAtOnce && !playing) Play(WithChildren::No);
    if (IsAlive()) Join();
}

void ParticleSystem::WhenDisabled() {
    Renderer::WhenDisabled();
    if (std::exchange(joined, false)) std::erase(World::Current().Part<PlayingParticles>().systems, this);
    playing = false;
    particles.clear();
}

void ParticleSystem::Play(WithChildren with) {
    if (with == WithChildren::Yes) {
        for (ParticleSystem* system : object->GetAllBelow<ParticleSystem>()) system->Play(WithChildren::No);
        if (playing) return;   // one that is switched off itself
    }
    if (playing) return;
    playing = true;
    // Time below 0 is the delay, for which the rate gives nothing.
    time = -delay;
    owed = 0;
    Join();
    if (!startsFull) return;
    constexpr float kStep = 0.1f;
    // Runs through the time at once in steps of 0.1 seconds, about fifty for a duration of 5, so
    // that the early particles have moved, aged and died as usual.
    for (float passed = 0; passed < std::max(duration, lifetime.y); passed += kStep) Step(kStep);
}

void ParticleSystem::Stop(WithChildren with) {
    playing = false;
    if (with == WithChildren::No) return;
    for (ParticleSystem* system : object->GetAllBelow<ParticleSystem>()) system->playing = false;
}

void ParticleSystem::Clear() { particles.clear(); }

// --- throwing

Particle ParticleSystem::Make() {
    // Seeded once, at the first particle, so a later Play goes on with the same sequence. With a
    // fixed seed the order of the draws matters: one more in between changes all that follow.
    if (!std::exchange(seeded, true)) random.Seed(seed ? static_cast<uint64_t>(seed) : Serial());
    Particle particle;
    particle.lifetime = Between(lifetime);
    particle.size = Vec3{1, 1, 1} * Between(size);
    particle.angles.z = Between(angle);
    particle.spin = Between(spin);
    particle.color = Lerp(color, otherColor, random.Value());
    particle.sprite = random.Below(static_cast<int>(sprites.size()));
    Launch(particle);
    return particle;
}

void ParticleSystem::Launch(Particle& particle) {
    auto towards = [](float degrees) { return Vec2{std::cos(ToRadians(degrees)), std::sin(ToRadians(degrees))}; };
    float pace = Between(speed);
    Vec2 way = towards(random.Between(-spread, spread)), from;
    switch (shape) {
        case EmitterShape::Point: break;
        case EmitterShape::Circle:
        case EmitterShape::Rim:
            way = towards(random.Between(0.f, 360.f));
            // The root spreads particles evenly over the disc: a draw of 0.25 lands at half the
            // radius, which encloses a quarter of the area.
            from = way * radius * (shape == EmitterShape::Rim ? 1 : std::sqrt(random.Value()));
            break;
        case EmitterShape::Cone: from = Vec2{0, random.Between(-radius, radius)}; break;
        case EmitterShape::Box:
            way = {1, 0};
            from = Vec2{random.Between(-0.5f, 0.5f), random.Between(-0.5f, 0.5f)} * box;
            break;
    }
    particle.position = from;
    particle.velocity = way * pace;
    // In world space a particle takes the object's place, rotation and scale now, once; its
    // velocity is turned but not scaled. Otherwise Prepare applies the matrix each time.
    if (!inWorldSpace) return;
    const Matrix& world = object->ToWorld();
    particle.position = world.TransformPoint(particle.position);
    particle.velocity = object->Rotation() * particle.velocity;
    particle.size = particle.size * object->WorldScale();
}

void ParticleSystem::Emit(int count) {
    count = std::min(count, most - static_cast<int>(particles.size()));
    if (count <= 0) return;
    if (particles.empty()) particles.reserve(static_cast<size_t>(count));
    for (int i = 0; i < count; ++i) particles.push_back(Make());
    Join();
}

void ParticleSystem::Emit(const ParticleStart& start) {
    if (static_cast<int>(particles.size()) >= most) return;
    // Make draws every value, even those replaced below. Position and size replace what Launch
    // worked out, so in world space they are world values, without the object's scale.
    Particle particle = Make();
    if (start.position) particle.position = *start.position;
    if (start.velocity) particle.velocity = *start.velocity;
    if (start.color) particle.color = *start.color;
    if (start.size) particle.size = Vec3{1, 1, 1} * *start.size;
    if (start.angle) particle.angles.z = *start.angle;
    if (start.lifetime) particle.lifetime = *start.lifetime;
    particles.push_back(particle);
    Join();
}

// Does not join, so particles given to an idle system neither move nor age. `all` must not be a
// view of this system's own particles, as assign may not read from the vector it fills.
void ParticleSystem::SetParticles(std::span<const Particle> all) {
    auto count = std::min(all.size(), static_cast<size_t>(std::max(most, 0)));
    particles.assign(all.begin(), all.begin() + static_cast<std::ptrdiff_t>(count));
}

// --- living

bool ParticleSystem::Step(float seconds) {
    Move(seconds);
    if (playing) {
        float from = time, to = time + seconds;
        // Cuts a step at the end of a round: with a duration of 5, a step from 4.9 to 5.2 emits
        // for 4.9 to 5, then for 0 to 0.2. With a duration of 0 this would never end.
        while (loops && duration > 0 && to >= duration) {
            EmitDue(from, duration);
            from = 0, to -= duration;
        }
        EmitDue(from, to);
        time = to;
        if (!loops && time >= duration) playing = false;
    }
    return IsAlive();
}

void ParticleSystem::EmitDue(float from, float to) {
    if (!emits) return;
    // `from` counts and `to` does not, so a burst on the seam between two steps fires once.
    for (const ParticleBurst& burst : bursts)
        if (burst.time >= from && burst.time < to) Emit(static_cast<int>(std::lround(Between(burst.count))));
    float emitting = std::min(to, duration) - std::max(from, 0.f);
    if (emitting <= 0) return;
    // At 10 a second, steps of 0.016 seconds add 0.16 each; the seventh reaches 1.12, throws one
    // and keeps 0.12. The whole part is taken off even when `most` held particles back, so no
    // backlog builds up.
    owed += rate * emitting;
    Emit(static_cast<int>(owed));
    owed -= std::floor(owed);
}

void ParticleSystem::Move(float seconds) {
    // Held at 0: a drag of 3 over half a second would give -0.5 and send the particle backwards.
    float kept = std::max(0.f, 1 - drag * seconds);
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity.y -= gravity * seconds;
        particle.velocity *= kept;
        particle.position += particle.velocity * seconds;
        particle.angles.z += particle.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

// --- seen

void ParticleSystem::AddCorners(const Particle& particle, const Matrix& place, Around& around) {
    // Goes from 0 towards 1, but stays 0 for the infinite lifetime that a Particle has by default.
    float life = particle.age / particle.lifetime;
    Vec3 half = particle.size * (0.5f * (sizeOverLife.IsEmpty() ? 1 : sizeOverLife.At(life)));
    Color32 paint = colorOverLife.IsEmpty() ? particle.color : Color32(Color::From(particle.color) * colorOverLife.At(life));
    const Sprite* sprite = sprites.empty() ? nullptr : sprites[particle.sprite % sprites.size()].Get();
    Rect uv = sprite ? sprite->OuterUV() : Rect{0, 0, 1, 1};
    // The size is the width; a sprite of 64 x 32 pixels is half as high as wide.
    if (sprite && sprite->rect.width > 0) half.y *= sprite->rect.height / sprite->rect.width;

    Vec3 right, up;
    if (particle.angles.x == 0 && particle.angles.y == 0) {
        float turn = ToRadians(particle.angles.z), c = std::cos(turn), s = std::sin(turn);
        right = {c * half.x, s * half.x}, up = {-s * half.y, c * half.y};
    } else {
        Quat turn = Quat::FromEuler(particle.angles);
        right = turn * Vec3{half.x, 0, 0}, up = turn * Vec3{0, half.y, 0};
    }
    auto first = static_cast<uint32_t>(mesh.vertices.size());
    auto add = [&](Vec3 away, Vec2 at) {
        Vec3 corner = place.TransformPoint(particle.position + away);
        mesh.vertices.push_back({corner, {uv.x + at.x * uv.width, uv.y + at.y * uv.height}, at, paint});
        around.Add(corner);
    };
    add(-right - up, {0, 0});
    add(up - right, {0, 1});
    add(right + up, {1, 1});
    add(right - up, {1, 0});
    mesh.JoinQuad(first);
}

void ParticleSystem::Prepare(bool) {
    // After the last particle has died this runs once more to empty the mesh, then no longer.
    if (particles.empty() && mesh.vertices.empty()) return;
    mesh.Clear();
    mesh.vertices.reserve(4 * particles.capacity());
    mesh.triangles.reserve(6 * particles.capacity());
    Matrix place = inWorldSpace ? Matrix() : object->ToWorld();
    Around around;
    for (const Particle& particle : particles) AddCorners(particle, place, around);
    bounds = around.Area();
}

void ParticleSystem::Draw(Batcher& batcher) {
    Sprite* first = sprites.empty() ? nullptr : sprites[0].Get();
    batcher.Draw(mesh, {}, {}, first ? first->texture.Get() : nullptr, material);
}
