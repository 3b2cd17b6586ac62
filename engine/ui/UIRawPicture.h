#pragma once

#include "engine/ui/UIGraphic.h"

// A whole texture, or a part of it: what a camera draws, a picture from the network.
class UIRawPicture : public UIGraphic {
 public:
    Ref<Texture> texture;
    Rect part{0, 0, 1, 1};   // from its lower left corner

 protected:
    bool HasChanged() override;
    void BuildMesh(Mesh& mesh) override;
    Texture* GetTexture() const override { return texture; }

 private:
    Rect shownPart;
};
