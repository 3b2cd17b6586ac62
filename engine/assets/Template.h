#pragma once

#include <memory>

#include "engine/assets/Asset.h"
#include "engine/scene/SceneObject.h"

// A tree of objects outside of every scene. Nothing in it comes to life, but its fields can be read and changed while
// the game runs, and every later copy has the change: Clone(assets.Get<SceneObject>("ui_main/ui/panel")).
class Template : public Asset {
 public:
    SceneObject* Root() const { return root.get(); }

 private:
    friend class AssetMaker;
    std::unique_ptr<SceneObject> root;
};

// A scene as it lies in the content. Its objects are the children of a root without a name, which no scene gets.
class SceneAsset : public Asset {
 public:
    std::vector<std::unique_ptr<SceneObject>> MakeObjects() const;

 private:
    friend class AssetMaker;
    std::unique_ptr<SceneObject> root;
};
