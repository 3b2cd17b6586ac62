#include "game/story/people/CharacterAssetDataBase.h"

#include "engine/base/Describe.h"

DESCRIBE(CharacterAssetDataBase) {
    type.Base<Asset>();
    type.Field<&CharacterAssetDataBase::assetDatas>();
}
