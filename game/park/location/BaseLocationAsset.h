#pragma once

#include <string>

#include "engine/scene/Component.h"

// A place in a location that shows something of the location's bundle.
class BaseLocationAsset : public Component {
 public:
    enum class LoadAssetType { GameObject = 0, Sprite = 1 };

    std::string bundleName;

    virtual bool NeedLoad() const = 0;
    virtual void PutObject(Object* asset) = 0;
    virtual std::string GetFullPath() const = 0;
    virtual LoadAssetType GetLoadAssetType() const = 0;
    virtual void ClearObject() = 0;
    virtual std::string GetAssetName() const;   // the path's last part, without its ending
};
