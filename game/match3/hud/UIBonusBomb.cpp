#include "game/match3/hud/UIBonusBomb.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/windows/BoostersSettings.h"
#include "game/player/GameController.h"

DESCRIBE(UIBonusBomb) {
    type.Base<Component>();
    type.Field<&UIBonusBomb::layout>();
}

void UIBonusBomb::SetBoosterType(::BoosterType type) {
    boosterType = type;
    const BoostersSettings* settings = GameController::Instance()->BoostersSettings();
    const BoostersSettings::BoosterItem* item = settings ? settings->GetBoosterItem(type) : nullptr;
    SceneObject* model = item && !item->prefabAsset.name.empty() ? item->prefabAsset.GetSource() : nullptr;
    if (!model) return;
    icon = Clone(model, layout->object, Keep::LocalPlace);
    icon->SetLocalScale({1, 1, 1});
    icon->SetLocalPosition({});
}
