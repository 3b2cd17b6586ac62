#pragma once

#include <string>

#include "engine/base/Object.h"

// What content gives the game: pictures, sounds, templates, texts and settings. An asset is one live, shared object
// for the whole run: whoever changes it changes it for all. Settings are described types that derive from it.
class Asset : public Object {
 public:
    ~Asset() override;

    std::string name;     // the last part of its path
    std::string bundle;
    std::string path;     // within the bundle, without an ending

    // Once, when its fields are filled and the assets it refers to exist.
    virtual void WhenLoaded() {}
    // Once, when its bundle is unloaded or the asset is destroyed.
    virtual void WhenUnloaded() {}
};
