#pragma once

#include "game/park/location/BaseLocationAsset.h"

// Where a whole location stands in the park, once its bundle is in: a template with all of its things.
class LocationAsset : public BaseLocationAsset {
 public:
    std::string assetName;

    bool NeedLoad() const override { return !shown; }
    void PutObject(Object* asset) override;
    std::string GetFullPath() const override { return assetName; }
    LoadAssetType GetLoadAssetType() const override { return LoadAssetType::GameObject; }
    void ClearObject() override;

 private:
    Ref<SceneObject> shown;
};
