#include "game/match3/pieces/ice/IceChestnutAbility.h"

#include "engine/base/Describe.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Utils.h"
#include "game/match3/pieces/flower/ColoredItem.h"
#include "game/match3/pieces/ground/GroundComposite.h"
#include "game/match3/pieces/ice/Frost.h"
#include "game/match3/pieces/panther/Panther.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(IceChestnutAbility) {
    type.Base<SpriteAbility>();
    type.Field("processParticles", &IceChestnutAbility::_processParticles);
}

// Its frost is milder than that of an ice bomb.
static bool IsImmune(const Chip& chip) {
    return chip.GetAbility<IceChestnutAbility>() || dynamic_cast<const ColoredItem*>(&chip) ||
           dynamic_cast<const GroundComposite*>(&chip) || dynamic_cast<const Panther*>(&chip);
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
    Frost::Burst(x, y, object->Position(), IsImmune);
    if (chip) chip->bonus = Chip::BonusType::None;
    PoolManager::Show(Constants::ICE_CRUSH_EFFECT, object->Position());
    Destroy(object);
}
