#include "game/park/IdleFigure.h"

#include "engine/animation/Figure.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(IdleFigure) {
    type.Base<Component>();
    type.Field("shortestPause", &IdleFigure::shortestPause);
    type.Field("longestPause", &IdleFigure::longestPause);
}

void IdleFigure::WhenStarted() {
    Figure* figure = Get<Figure>();
    if (!figure || !figure->clip) return;
    Random& random = World::Current().random;
    figure->SetSpeed(random.Between(0.85f, 1.15f));
    if (ClipState* idle = figure->Track().State(figure->clip->name)) idle->time = random.Between(0.f, idle->Length());
    if (!figure->clips.empty()) Run(PassTheTime(figure));
}

Routine IdleFigure::PassTheTime(Ref<Figure> figure) {
    for (;;) {
        Random& random = World::Current().random;
        co_await Seconds(random.Between(shortestPause, longestPause));
        if (!figure) co_return;
        Clip* clip = figure->clips[static_cast<size_t>(random.Below(static_cast<int>(figure->clips.size())))];
        if (clip) figure->Track(1).CrossFade(clip->name);
    }
}
