/*
 * Puts a copy of a loaded template below this object and removes the copy before it.
 */
#include "game/park/location/LocationAsset.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(LocationAsset) {
    type.Base<BaseLocationAsset>();
    type.Field<&LocationAsset::assetName>();
}

void LocationAsset::PutObject(Object* asset) {
    auto* whole = dynamic_cast<SceneObject*>(asset);
    // ClearObject leaves `source` as it is, so only `shown` tells whether the same template has to
    // be copied again.
    if (shown && source == whole) return;   // it goes on with what it is at
    ClearObject();
    source = whole;
    if (whole) shown = Clone(whole, object, Keep::LocalPlace);
}

void LocationAsset::ClearObject() {
    if (shown) Destroy(shown);
    shown = nullptr;
}
