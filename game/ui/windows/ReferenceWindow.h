#pragma once

#include <string>
#include <vector>

#include "game/content/bundles/AssetBundleObject.h"
#include "game/ui/windows/UIBaseWindow.h"

// How the database of windows names their templates.
namespace ReferenceSO {

struct AssetBundleWindow : AssetBundleComponent<UIBaseWindow> {};

template <class T>
class BaseReference : public Asset {
 public:
    virtual T* GetSource() { return nullptr; }
};
class ReferenceWindow : public BaseReference<UIBaseWindow> {};

class DirectReferenceWindow : public ReferenceWindow {
 public:
    Ref<UIBaseWindow> asset;
    UIBaseWindow* GetSource() override { return asset; }
};
class BundleReferenceWindow : public ReferenceWindow {
 public:
    AssetBundleWindow asset;
    UIBaseWindow* GetSource() override { return asset.GetSource(); }
};
// Another window for each group of players.
class DirectABReferenceWindow : public ReferenceWindow {
 public:
    std::string scenarioID;
    std::vector<Ref<UIBaseWindow>> assets;
    UIBaseWindow* GetSource() override;
};

}   // namespace ReferenceSO
