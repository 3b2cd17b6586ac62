#pragma once

#include <limits>
#include <optional>
#include <span>
#include <vector>

#include "engine/base/Curve.h"
#include "engine/base/Random.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Sprite.h"

struct Particle {
    Vec3 position, velocity;
    Vec3 size{1, 1, 1}, angles;   // degrees
    Color32 color;
    float spin = 0;               // degrees a second
    float age = 0, lifetime = std::numeric_limits<float>::infinity();
    int sprite = 0;
};

// What one particle that the program throws has of its own; all else comes from the system.
struct ParticleStart {
    std::optional<Vec3> position, velocity;   // in the system's space
    std::optional<Color32> color;
    std::optional<float> size, angle, lifetime;
};

struct ParticleBurst {
    float time = 0;
    Vec2 count{10, 10};           // from, to
};

enum class EmitterShape : uint8_t { Point, Circle, Rim, Cone, Box };
enum class WithChildren : uint8_t { Yes, No };

// Throws sparks, petals and snow. Of every pair of numbers each particle takes something between. Where nothing plays
// and nothing lives, it costs nothing.
class ParticleSystem : public Renderer {
 public:
    // --- when
    float duration = 5;           // of one round
    float delay = 0;
    bool loops = false;
    bool playsAtOnce = true;      // whenever it is enabled
    bool startsFull = false;      // as if a round had passed already
    bool emits = true;            // off: what lives finishes
    float rate = 10;              // particles a second
    std::vector<ParticleBurst> bursts;
    int most = 1000;              // at one time

    // --- where from: along its own x axis, for Circle and Rim outwards
    EmitterShape shape = EmitterShape::Point;
    float radius = 1;
    float spread = 25;            // degrees to both sides of a Cone or Point
    Vec2 box{1, 1};
    bool inWorldSpace = true;     // particles stay behind when the object moves

    // --- what
    std::vector<Ref<Sprite>> sprites;   // of one texture; each particle takes one, none: plain squares
    Vec2 lifetime{1, 1}, speed{1, 1}, size{1, 1}, angle, spin;
    Color color, otherColor;      // somewhere between the two
    float gravity = 0;            // units a second, each second, downwards
    float drag = 0;               // share of the speed lost in a second
    Curve sizeOverLife;           // empty: as it was
    Gradient colorOverLife;
    int seed = 0;                 // 0: another for each system

    void Play(WithChildren with = WithChildren::Yes);
    void Stop(WithChildren with = WithChildren::Yes);    // what lives finishes
    void Clear();
    bool IsPlaying() const { return playing; }
    bool IsAlive() const { return playing || !particles.empty(); }

    void Emit(int count);
    void Emit(const ParticleStart& start);

    // The program's own particles, from now on in place of all that live.
    void SetParticles(std::span<const Particle> all);
    std::span<const Particle> Particles() const { return particles; }

    void WhenEnabled() override;
    void WhenDisabled() override;

 protected:
    void Prepare(bool moved) override;
    void Draw(Batcher& batcher) override;

 private:
    friend class PlayingParticles;
    bool Step(float seconds);     // false: nothing left to do
    void EmitDue(float from, float to);
    void Move(float seconds);
    Particle Make();
    void Launch(Particle& particle);
    void AddCorners(const Particle& particle, const Matrix& place, Around& around);
    float Between(Vec2 pair) { return random.Between(pair.x, pair.y); }
    void Join();

    std::vector<Particle> particles;
    Mesh mesh;
    Random random;
    float time = 0, owed = 0;     // owed: particles that the rate has not given yet
    bool playing = false, joined = false, seeded = false;
};
