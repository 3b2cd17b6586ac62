#pragma once

#include "game/content/bundles/AssetDataBase.h"

// Everybody who can stand in the park, by name. It says where their templates lie, so that it can be read while most of
// them are not in.
class CharacterAssetDataBase : public AssetDataBase<SceneObject, AssetBundleGameObject> {};
