#pragma once

#include "game/park/location/BaseLocationAsset.h"

// Where something stands that is more than a picture: it moves, smokes or glitters. A template of the location's bundle.
class LocationAsset : public BaseLocationAsset {
 public:
    std::string assetName;

    bool NeedLoad() const override { return !shown; }
    void PutObject(Object* asset) override;   // instead of what stood here before
    std::string GetFullPath() const override { return assetName; }
    LoadAssetType GetLoadAssetType() const override { return LoadAssetType::GameObject; }
    void ClearObject() override;

 private:
    Ref<SceneObject> shown;
    Ref<SceneObject> source;
};
