#include "game/match3/hud/UIBoughtBoosterPanel.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "game/core/InstantiateExtension.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/levels/LevelsBalance.h"
#include "game/player/Player.h"

DESCRIBE(UIBoughtBoosterPanel) {
    type.Base<Component>();
    type.Fields<&UIBoughtBoosterPanel::templateBonusBomb, &UIBoughtBoosterPanel::layout>();
}

bool UIBoughtBoosterPanel::IsReady() const {
    const Player* player = Player::Instance();
    const auto& balance = LevelLoadController::currLevelBalance.Get();
    return player && balance && player->IsAnyBoosterSelected() && balance->boosterStep != 0;
}

void UIBoughtBoosterPanel::Add(BoosterType type) {
    UIBonusBomb* icon = InstantiateExtension::InstantiateClone(templateBonusBomb.Get(), layout, Sibling::SetAsLastSibling);
    icon->object->SetActive(true);
    icon->SetBoosterType(type);
    boosters.push_back(icon);
}

void UIBoughtBoosterPanel::Remove(BoosterType type) {
    auto found = std::find_if(boosters.begin(), boosters.end(), [&](auto& icon) { return icon && icon->BoosterType() == type; });
    if (found == boosters.end()) return;
    SceneObject* icon = (*found)->object;
    boosters.erase(found);
    Tween::Scale(icon, 0.1f, 0.25f).Then(icon, [icon] { Destroy(icon); });
}
