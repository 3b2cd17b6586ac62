#include "game/match3/pieces/ice/IceChestnutAbility.h"

#include "engine/base/Describe.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/Utils.h"
#include "game/match3/pieces/crate/BlockAbility.h"
#include "game/match3/pieces/flower/ColoredItem.h"
#include "game/match3/pieces/ground/GroundComposite.h"
#include "game/match3/pieces/honey/HoneyAbility.h"
#include "game/match3/pieces/ice/IceAbility.h"
#include "game/match3/pieces/panther/Panther.h"
#include "game/match3/pieces/ropes/LockAbility.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(IceChestnutAbility) {
    type.Base<SpriteAbility>();
    type.Field("processParticles", &IceChestnutAbility::_processParticles);
}

void IceChestnutAbility::WhenCreated() {
    SpriteAbility::WhenCreated();
    if (_processParticles) _processParticles->Stop();
}

void IceChestnutAbility::OnFocused() {
    if (Chip* chip = ChipBelow()) chip->bonus = Chip::BonusType::Bonus;
}
void IceChestnutAbility::OnUnfocused() {
    if (Chip* chip = ChipBelow()) chip->bonus = Chip::BonusType::None;
}

void IceChestnutAbility::Freeze() {
    LevelLogic* logic = SessionAssistant::logic.Get();
    if (_freezeDone || !logic || !logic->IsPlaying() || logic->IsFinished()) return;
    _freezeDone = true;
    Run(FreezeRoutine());
}

Routine IceChestnutAbility::FreezeRoutine() {
    Ref<Chip> chip = ChipBelow();
    if (_processParticles) _processParticles->Play();
    co_await Utils::WaitFor([] { return SessionAssistant::main->CanIWait(); }, 0.15f);
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
    const int x = X(), y = Y();
    if (chip) chip->RemoveAbility(this);
    co_await Seconds(0.1f);
    if (_processParticles) _processParticles->Stop();
    ContentAssistant::main->GetItem(Constants::FROST_BOOM_EFFECT, object->Position());
    for (auto [dx, dy] : {CellOffset{0, -1}, {-1, 0}, {1, 0}, {0, 1}}) FreezeCell(FieldAssistant::main->GetSlot(x + dx, y + dy));
    if (chip) chip->bonus = Chip::BonusType::None;
    PoolManager::Show(Constants::ICE_CRUSH_EFFECT, object->Position());
    Destroy(object);
}

bool IceChestnutAbility::SlotClear(const Slot& slot) {
    return !slot.GetAbility<BlockAbility>() && !slot.GetAbility<HoneyAbility>() && !slot.GetBlock();
}

void IceChestnutAbility::FreezeCell(Slot* slot) {
    constexpr int kPower = 2;
    if (!slot || !SlotClear(*slot)) return;
    Chip* chip = slot->GetChip();
    if (!chip) {
        FieldAssistant::main->GetNewDummyChip(slot->x, slot->y, {.shellPow = kPower});
        return;
    }
    const bool isCovered = chip->GetAbility<IceAbility>() || chip->GetAbility<IceChestnutAbility>() || chip->GetAbility<LockAbility>();
    const bool isImmune = dynamic_cast<GroundComposite*>(chip) || dynamic_cast<ColoredItem*>(chip) || dynamic_cast<Panther*>(chip);
    if (!isCovered && !isImmune) FieldAssistant::main->AddLayer(Constants::ICE_ABILITY, *chip, {.ice = kPower});
}
