#pragma once

#include "game/park/location/BaseLocationAsset.h"

class SpriteRenderer;

// Where a picture of a location stands: "shows": "loc1rep/park/bench" is the picture `bench` of the atlas `park`.
class LocationSpriteAsset : public BaseLocationAsset {
 public:
    std::string spriteAtlasName, spritePath;
    Ref<SpriteRenderer> spriteRenderer;   // the one on its object, which it gets when it has none

    SpriteRenderer* Renderer();
    bool NeedLoad() const override;
    void PutObject(Object* asset) override;
    std::string GetFullPath() const override { return spriteAtlasName + "/" + spritePath; }
    LoadAssetType GetLoadAssetType() const override { return LoadAssetType::Sprite; }
    void ClearObject() override { PutObject(nullptr); }

 private:
    friend struct Description;
    void ReadShows();

    std::string shows;
};
