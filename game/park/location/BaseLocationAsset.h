#pragma once

#include <string>

#include "engine/scene/Component.h"

// A place in the park that shows something of a location's bundles. The park fills all of its places by the looks that the
// story needs; one that is shown alone, without a park around it, fetches its own.
class BaseLocationAsset : public Component {
 public:
    enum class LoadAssetType { GameObject = 0, Sprite = 1 };

    std::string bundleName;   // "loc1rep"; "loc1" for something that both looks of the location have

    virtual bool NeedLoad() const = 0;
    virtual void PutObject(Object* asset) = 0;
    virtual std::string GetFullPath() const = 0;   // within the bundle
    virtual LoadAssetType GetLoadAssetType() const = 0;
    virtual void ClearObject() = 0;
    virtual std::string GetAssetName() const;      // spare: the path's last part, without its ending

    bool IsIn(std::string_view bundle) const;
    void WhenStarted() override;
};
