/*
 * Runs the small life of a standing figure: a routine, started whenever it is enabled, gives the
 * idle clip its own speed and starting point and then plays another clip after each random pause.
 * A touch takes the same path to a clip, with a hop and a voice added. Area tells how much of the
 * world the figure's pictures cover.
 */
#include "game/park/location/IdleFigure.h"

#include "engine/animation/Figure.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/content/sound/AudioManager.h"

DESCRIBE(IdleFigure) {
    type.Base<Component>();
    type.Fields<&IdleFigure::shortestPause, &IdleFigure::longestPause, &IdleFigure::voices>();
}

// A level hides the park; whoever is shown again goes on.
void IdleFigure::WhenEnabled() {
    if (Figure* figure = Get<Figure>(); figure && figure->clip) Run(PassTheTime(figure));
}

Routine IdleFigure::PassTheTime(Ref<Figure> figure) {
    Random& random = World::Current().random;
    co_await NextFrame{};   // the idle clip plays by then
    figure->SetSpeed(random.Between(0.85f, 1.15f));
    // A random place within the clip, so that neighbours with the same clip don't begin at the
    // same pose.
    if (ClipState* idle = figure->Track().State(figure->clip->name)) idle->time = random.Between(0.f, idle->Length());
    while (!figure->clips.empty()) {
        co_await Seconds(random.Between(shortestPause, longestPause));
        PlaySomething(*figure);
    }
}

void IdleFigure::PlaySomething(Figure& figure) {
    if (figure.clips.empty()) return;
    const Clip* clip = figure.clips[static_cast<size_t>(World::Current().random.Below(static_cast<int>(figure.clips.size())))];
    // An entry without a clip is passed over. Track 1 keeps this apart from the idle clip's own
    // state.
    if (clip) figure.Track(1).CrossFade(clip->name);
}

// --- under a finger

void IdleFigure::Answer() {
    // During a hop a further touch does nothing at all, neither clip nor voice.
    if (hop.IsPlaying()) return;
    hop = Tween::Punch(object, Shaken::Position, {0, 0.3f, 0}, 0.4f, 2, 0);
    if (Figure* figure = Get<Figure>()) PlaySomething(*figure);
    AudioManager* audio = AudioManager::Instance();
    if (audio && !voices.empty()) audio->PlaySceneSound(voices[static_cast<size_t>(World::Current().random.Below(static_cast<int>(voices.size())))]);
}

// Two opposite corners of each picture are enough: parts from x 0 to 2 and from 1 to 4 give 0 to
// 4.
Rect IdleFigure::Area() const {
    Around around;
    for (auto* part : object->GetAllBelow<SpriteRenderer>()) {
        const Rect& area = part->Bounds();
        around.Add({area.x, area.y});
        around.Add({area.x + area.width, area.y + area.height});
    }
    return around.Area();
}
