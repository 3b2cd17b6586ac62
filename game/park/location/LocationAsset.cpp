#include "game/park/location/LocationAsset.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(LocationAsset) {
    type.Base<BaseLocationAsset>();
    type.Field("assetName", &LocationAsset::assetName);
}

void LocationAsset::PutObject(Object* asset) {
    ClearObject();
    if (auto* whole = dynamic_cast<SceneObject*>(asset)) shown = Clone(whole, object);
}

void LocationAsset::ClearObject() {
    if (shown) Destroy(shown);
    shown = nullptr;
}
