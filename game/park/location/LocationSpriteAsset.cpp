/*
 * Describes one picture of a map by bundle, atlas and path, and passes the loaded sprite to its
 * renderer. The short form is split into these fields after reading.
 */
#include "game/park/location/LocationSpriteAsset.h"

#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"

DESCRIBE(LocationSpriteAsset) {
    type.Base<BaseLocationAsset>();
    type.Fields<&LocationSpriteAsset::spriteAtlasName, &LocationSpriteAsset::spritePath,
                &LocationSpriteAsset::spriteRenderer>();
    type.ShortKey("shows");
    type.Field<&LocationSpriteAsset::shows>();   // all three in one
    type.AfterReading(&LocationSpriteAsset::ReadShows);
}

void LocationSpriteAsset::ReadShows() {
    if (shows.empty()) return;
    const size_t first = shows.find('/'), last = shows.rfind('/');
    // Equal for a single slash and for none, where both are npos. The atlas may hold slashes
    // itself: "loc1rep/a/b/c" gives atlas "a/b" and picture "c".
    if (first == last) throw std::runtime_error("a picture of a location is written as \"loc1rep/atlas/picture\"");
    bundleName = shows.substr(0, first);
    spriteAtlasName = shows.substr(first + 1, last - first - 1);
    spritePath = shows.substr(last + 1);
    shows.clear();
    if (object->name.empty()) object->name = spritePath;
}

// Found or added at the first call and kept from then on.
SpriteRenderer* LocationSpriteAsset::Renderer() {
    if (!spriteRenderer) spriteRenderer = Get<SpriteRenderer>();
    if (!spriteRenderer) spriteRenderer = object->Add<SpriteRenderer>();
    return spriteRenderer;
}

bool LocationSpriteAsset::NeedLoad() const { return !spriteRenderer || !spriteRenderer->sprite; }
// An asset that is no sprite leaves the renderer empty, so NeedLoad stays true.
void LocationSpriteAsset::PutObject(Object* asset) { Renderer()->sprite = dynamic_cast<Sprite*>(asset); }
