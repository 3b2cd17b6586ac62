#include "game/core/SceneLoader.h"

#include "engine/base/Describe.h"
#include "game/core/InitialBundlesLoader.h"

DESCRIBE(SceneLoader) { type.Base<Component>(); }

SceneLoader::SceneLoader() : _initialBundlesLoader(std::make_unique<::InitialBundlesLoader>()) {}
SceneLoader::~SceneLoader() = default;
