#pragma once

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

}   // namespace ReferenceSO
