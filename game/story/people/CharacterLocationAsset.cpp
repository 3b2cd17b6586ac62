#include "game/story/people/CharacterLocationAsset.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/GeneralSettings.h"
#include "game/park/buildings/ObjectTransition.h"
#include "game/story/people/BaseCharacter.h"
#include "game/story/people/ParkCast.h"

DESCRIBE(ManualCharacterLocationAsset) {
    type.Base<Component>();
    type.Field<&ManualCharacterLocationAsset::characterName>();
    type.Operation("Spawn", &ManualCharacterLocationAsset::Spawn);
    type.Operation("Remove", &ManualCharacterLocationAsset::Remove);
}
DESCRIBE(CharacterLocationAsset) { type.Base<ManualCharacterLocationAsset>(); }

void ManualCharacterLocationAsset::Spawn() {
    if (!AssetBundlesLoader::HasInstance() || !ParkCast::Instance()) return;
    const Vec3 place = object->Position();
    m_Character = ParkCast::Instance()->InstantiateCharacter(characterName, {place.x, place.y}, object->Angles());
    m_Transition = m_Character ? m_Character->object->Get<ObjectTransition>() : nullptr;
    if (m_Transition) m_Transition->AnimateStart({});
    DebugLog("Spawn {}", characterName);
}
void ManualCharacterLocationAsset::Remove() {
    if (!m_Character) return;
    Ref<SceneObject> leaving = std::exchange(m_Character, nullptr)->object;
    if (m_Transition) m_Transition->AnimateDestroy([leaving] { Destroy(leaving.Get()); });
    else Destroy(leaving.Get());
}
