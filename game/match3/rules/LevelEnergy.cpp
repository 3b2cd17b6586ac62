// What power-ups give when they go off: energy for the bottle, which becomes a rainbow when it is full; more of it when
// several bombs go off within one move.

#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/hud/EnergyBar.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/rules/EnergyBottle.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/ArtRootComponent.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

void LevelLogic::AddEnergyBottle() {
    _energyBottle = object->Add<EnergyBottle>();
    // Passes an event of the bottle on to every IBottleHandler. The inner function copies the
    // operation, because the parameter is gone by the time the event is raised.
    auto tell = [this](Event<EnergyBottle*>& event, void (IBottleHandler::*operation)(EnergyBottle*)) {
        event.Add(this, [operation](EnergyBottle* bottle) {
            EventManager::Notify<IBottleHandler>([&](auto& handler) { (handler.*operation)(bottle); });
        });
    };
    tell(_energyBottle->OnBottleLiquidChange, &IBottleHandler::OnChange);
    _energyBottle->OnBottleFill.Add(this, &LevelLogic::OnEnergyBottleFill);
    tell(_energyBottle->OnBottleFill, &IBottleHandler::OnFill);
    tell(_energyBottle->OnBottleFillingStart, &IBottleHandler::OnStartFilling);
    tell(_energyBottle->OnBottleFillingFinish, &IBottleHandler::OnFinishFilling);
}

float LevelLogic::EnergyFillAmount() const { return _energyBottle ? _energyBottle->Liquid() : 0; }
float LevelLogic::MaxEnergyFillAmount() const { return _energyBottle ? _energyBottle->MaxLiquid() : 0; }

void LevelLogic::CollectEnergy(int energy, SceneObject* from) {
    // Once the goals are met, energy is no longer gathered.
    if (!IsComplete()) Run(CollectEnergyFromBombs(from, energy));
}
void LevelLogic::CollectEnergy(int energy, Chip* powerup) {
    // In a level already won, a power-up pays coins instead of energy.
    if (IsComplete()) return CollectCoinsOf(*powerup);
    auto* bomb = dynamic_cast<Bomb*>(powerup);
    if (!bomb) return;
    // Must run before the flag is read: it makes the second bomb of a move the first to get the
    // boost. The bomb that began the chain has been paid without it.
    CheckForExplosionChain(*bomb);
    if (_hasExplosionChain) energy = RoundHalfToEven(static_cast<double>(energy) * Constants::BOMBS_CHAIN_ENERGY_BOOST);
    Run(CollectEnergyFromBombs(bomb->object, energy));
}

// It swings out to a random side first.
float LevelLogic::FlyOut(SceneObject* thing, Vec3 place, float speed) {
    // A vector of length 2, turned by a random whole number of degrees. Without an
    // AnimationAssistant the flight takes 0 seconds, and the energy arrives at once.
    Vec3 punch = Utils::Rotate2DVec({0, -2}, static_cast<float>(Utils::Chance().Below(360)));
    return AnimationAssistant::main ? AnimationAssistant::main->CollectCoinFlyTo(thing, place, punch, speed) : 0;
}

Routine LevelLogic::CollectEnergyFromBombs(Ref<SceneObject> from, int energy) {
    EnergyBar* bar = HUDController::GetEnergyBar();
    // A bar without its panel means no energy at all. With no bar whatever, the energy is still
    // added, only without a flying drop.
    const bool isUnknown = bar && !HUDController::HasEnergyPanel();   // to a player at the beginning
    if (!from || !_energyBottle || isUnknown) co_return;
    BusyHold busy = SessionAssistant::main->Hold(Busy::Processing);
    Ref<SceneObject> drop;
    if (bar && bar->flyEnergyTarget) {
        Vec3 place = bar->flyEnergyTarget->Position();
        // The drop starts at the bomb but takes the depth of the target, so it flies within one
        // plane.
        drop = ContentAssistant::main->GetItem(Constants::FLY_ENERGY, Utils::SetZ(from->Position(), place.z));
        if (drop) co_await Seconds(FlyOut(drop, place, 8));
    }
    // The liquid rises when the drop arrives, not when the bomb goes off. The bottle is checked
    // again because it may have gone during the flight.
    if (_energyBottle) _energyBottle->AddLiquid(static_cast<float>(energy));
    if (!drop) co_return;
    auto* particles = drop->GetBelow<ParticleSystem>();
    // No new particles, but the drop stays for one more duration so that those already out can
    // fade.
    if (particles) particles->emits = false;
    Destroy(drop, particles ? particles->duration : 0);
}

// --- several bombs within one move

void LevelLogic::CheckForExplosionChain(const Chip& bomb) {
    // The first bomb of a new move clears what the last move left behind.
    if (_movesMade != _lastChainMovesCount) {
        _lastChainMovesCount = _movesMade;
        _lastExplosionPos = {};
        _chainLength = 0;
        _hasExplosionChain = false;
    }
    // This is a sum of positions, in spite of its name; the routine divides it by the length.
    _lastExplosionPos += bomb.object->Position();
    // Only the second bomb starts the routine. The third and later ones just raise the length and
    // the sum, which the running routine picks up.
    if (++_chainLength != 2) return;
    _hasExplosionChain = true;
    Run(ExplosionChainRoutine(_movesMade));
}

Routine LevelLogic::ExplosionChainRoutine(int move) {
    // Own copies, because a bomb in the next move resets the shared fields while this routine may
    // still be waiting.
    int length = _chainLength;
    Vec3 places = _lastExplosionPos;
    for (int quiet = 0; quiet < 4;) {
        co_await Seconds(0.065f);   // four of them are longer than a bomb takes to set off the next
        // A new bomb starts the count of quiet waits again; the chain ends after four in a row
        // without one, about 0.26 seconds.
        if (_movesMade == move && _chainLength > length) {
            length = _chainLength;
            places = _lastExplosionPos;
            quiet = 0;
        } else {
            ++quiet;
        }
    }
    // After another move the flag may belong to a new chain, which must keep its boost.
    if (_movesMade == move) _hasExplosionChain = false;
    // The average place: bombs at x 1, 2 and 6 give 3. The length is at least 2 here. It is capped
    // only for the report, so the middle stays true for long chains.
    Vec3 middle = places / static_cast<float>(length);
    EventManager::Notify<IMatch3TaskLogic>([&](auto& logic) { logic.ExplosiveChainEnd(middle, std::min(length, Constants::BOMBS_MAX_CHAIN)); });
}

// --- a full bottle

void LevelLogic::OnEnergyBottleFill(EnergyBottle*) { Run(SpentEnergyRoutine()); }

Slot* LevelLogic::GetRandomSlotToReplaceChipByRainbow() {
    return FieldAssistant::main->GetRandomSlotToReplaceChip(RainbowSearch([](const Slot&) { return true; }));
}

// A cell that the player can swap the rainbow out of.
ReplaceSearch LevelLogic::RainbowSearch(std::function<bool(const Slot&)> condition) {
    return {.withoutTransporters = true,
            .swapPotencial = true,
            .slotCondition =
                [condition = std::move(condition)](const Slot& slot) {
                    const Chip* chip = slot.GetChip();
                    // The chip found here is destroyed to make room, so power-ups, bonus chips and
                    // lizards are passed over.
                    return chip->powerup == Chip::PowerupType::None && chip->bonus != Chip::BonusType::Bonus &&
                           chip->chipType != Chip::LIZARD_CHIP_TYPE && condition(slot);
                },
            .swapCondition = [](const Slot& near) { return !SessionAssistant::IsSlotLocked(near, false); }};
}

Routine LevelLogic::SpentEnergyRoutine() {
    // Held from before the wait to the end of the routine; the other two are added once the board
    // allows it.
    BusyHold processing = SessionAssistant::main->Hold(Busy::Processing);
    co_await Until([] { return SessionAssistant::main->CanIWait(); });
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
    Ref<EnergyBar> bar = HUDController::GetEnergyBar();
    if (bar) bar->PlayFilledAnim();
    AudioAssistant::Shot(Constants::RAINBOW_CREATE_SOUND);
    co_await Seconds(0.2f);

    Vec3 start;
    if (bar) {
        bar->StopFilledAnim();
        bar->HideRainbow();
        start = Utils::SetZ(bar->GetChipBornPos(), 0);
    }
    Ref<Slot> slot = GetRandomSlotToReplaceChipByRainbow();
    // The old chip still lies in the slot, so the rainbow belongs to no slot until SetChip. If no
    // slot was found there is no rainbow, yet the bottle is emptied all the same.
    Ref<Chip> rainbow = slot ? FieldAssistant::main->GetNewRainbow(slot->x, slot->y, start, ChipPlace::Nowhere) : nullptr;
    float seconds = 0;
    if (rainbow) {
        seconds = AnimationAssistant::main->NewRainbowFlyTo(rainbow->object, slot->object->Position(), 0.9f, 0.8f, 12);
        // Drawn above the board while it flies; the layer is set back after landing.
        rainbow->artRootComponent->SetLayer(Constants::PARTICLES_RENDER_LAYER);
        co_await Seconds(0.3f);
    }
    if (bar) {
        bar->Run(bar->PlayRefreshAnim());
        bar->ShowRainbow();
    }
    if (rainbow) {
        // The rest of the flight: of 1.2 seconds, 0.3 passed before the bar was refreshed and 0.9
        // remain.
        co_await Seconds(seconds - 0.3f);
        if (Chip* chip = slot->GetChip()) chip->DestroyChip(false);
        const double latest = GameTime() + 1;
        // Waits until the old chip has left, for one second at most, so that a piece that never
        // goes cannot hold up the board.
        co_await Until([slot, latest] { return !slot || !slot->GetChip() || GameTime() > latest; });
        if (Chip* stubborn = slot ? slot->GetChip() : nullptr) stubborn->HideChip();   // not every piece knows how to go
    }
    if (rainbow && slot) {
        slot->SetChip(rainbow);
        rainbow->artRootComponent->SetLayer(Constants::DEFAULT_RENDER_LAYER);
    }
    // Until now the bottle is full and AddLiquid ignores whatever bombs bring; from here on it can
    // gather again.
    _energyBottle->ResetBottle();
}
