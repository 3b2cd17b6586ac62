#include "game/match3/hud/UIBonusBomb.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/player/BoostersSettings.h"
#include "game/player/Player.h"

DESCRIBE(UIBonusBomb) {
    type.Base<Component>();
    type.Field<&UIBonusBomb::layout>();
}

void UIBonusBomb::SetBoosterType(::BoosterType type) {
    boosterType = type;
    const BoostersSettings* settings = Player::Instance()->BoostersSettings();
    const BoostersSettings::BoosterItem* item = settings ? settings->GetBoosterItem(type) : nullptr;
    SceneObject* model = item && !item->prefabAsset.name.empty() ? item->prefabAsset.GetSource() : nullptr;
    if (!model) return;
    icon = Clone(model, layout->object, Keep::LocalPlace);
    icon->SetLocalScale({1, 1, 1});
    icon->SetLocalPosition({});
}
