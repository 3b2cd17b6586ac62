#include "game/story/people/CharacterLocationAsset.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/GeneralSettings.h"
#include "game/player/GameController.h"
#include "game/story/people/BaseCharacter.h"

DESCRIBE(ManualCharacterLocationAsset) {
    type.Base<Component>();
    type.Field("characterName", &ManualCharacterLocationAsset::characterName);
    type.Operation("Spawn", &ManualCharacterLocationAsset::Spawn);
    type.Operation("Remove", &ManualCharacterLocationAsset::Remove);
}
DESCRIBE(CharacterLocationAsset) { type.Base<ManualCharacterLocationAsset>(); }

void ManualCharacterLocationAsset::Spawn() {
    if (!AssetBundlesLoader::HasInstance() || !GameController::HasInstance()) return;
    const Vec3 place = object->Position();
    m_Character = GameController::Instance()->InstantiateCharacter(characterName, {place.x, place.y}, object->Angles());
    DebugLog("Spawn {}", characterName);
}
void ManualCharacterLocationAsset::Remove() {
    if (m_Character) Destroy(m_Character->object);
}
