#include "game/park/location/SwayingSprite.h"

#include <cmath>

#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"
#include "engine/scene/World.h"

DESCRIBE(SwayingSprite) {
    type.Base<SpriteRenderer>();
    type.Fields<&SwayingSprite::sway, &SwayingSprite::drift, &SwayingSprite::leaves>();
}

// The wind never blows twice the same: two waves, one slower than the other.
static float WindAt(Vec2 place) {
    const double time = GameTime();
    const float way = place.x * 0.45f + place.y * 0.2f;
    return static_cast<float>(0.6 * std::sin(time * 1.3 - way) + 0.4 * std::sin(time * 2.1 - way * 2.3));
}

// Its top swings to the side and comes to rest within a second.
static float SwingAfter(double seconds) { return seconds > 2 ? 0 : static_cast<float>(0.07 * std::exp(-4 * seconds) * std::sin(18 * seconds)); }

void SwayingSprite::Shake() { shakenAt = GameTime(); }

void SwayingSprite::Draw(Batcher& batcher) {
    if (!sprite || !sprite->texture || drawing != SpriteDrawing::Simple) return SpriteRenderer::Draw(batcher);
    const float wind = WindAt(object->Position());
    const float lean = (sway * wind + SwingAfter(GameTime() - shakenAt)) * (corners[1].position.y - corners[0].position.y);
    Vertex leaning[4];
    std::copy(corners, corners + 4, leaning);
    for (int i : {0, 3}) leaning[i].position.x -= lean * sprite->pivot.y;
    for (int i : {1, 2}) leaning[i].position.x += lean * (1 - sprite->pivot.y);
    for (Vertex& corner : leaning) corner.position += drift * wind;
    batcher.DrawQuad(leaning, sprite->texture, material);
}
