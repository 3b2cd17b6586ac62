#include "game/match3/pieces/Gnome.h"

#include "engine/base/Describe.h"

DESCRIBE(Gnome) {
    type.Base<Collectible>();
    type.Field("startX", &Gnome::startX);
    type.Field("startY", &Gnome::startY);
    type.Field("endX", &Gnome::endX);
    type.Field("endY", &Gnome::endY);
    type.Field("id", &Gnome::id);
    type.Field("size", &Gnome::size);
    type.Field("type", &Gnome::type);
}
