/*
 * Wears grass down one level at a time and removes it when none is left. Initialize shows the
 * level and starts listening; from then on the loss of a chip on its own slot, or a blast on the
 * bare cell, runs CrushRoutine. The level is the state they share, and it reaches zero while the
 * object still stands and plays its last animation.
 */
#include "game/match3/pieces/Jelly.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/EventManager.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(Jelly) {
    type.Base<Immovable>();
    type.Fields<&Jelly::level, &Jelly::sprites>();
}

void Jelly::WhenCreated() {
    Immovable::WhenCreated();
    sr = Get<SpriteRenderer>();
}
void Jelly::Initialize() {
    ShowLevel();
    EventManager::AddHandler(this);
    isListening = true;
}
void Jelly::WhenDestroyed() {
    // The flag lets the handler be removed once, and not at all when Initialize never ran.
    if (std::exchange(isListening, false)) EventManager::RemoveHandler(this);
    Immovable::WhenDestroyed();
}

void Jelly::ShowLevel() {
    // Levels count from 1: level 3 shows sprites[2], and level 0 wraps to a huge index that the
    // bound check turns away.
    auto index = static_cast<size_t>(level - 1);
    if (sr && index < sprites.size()) sr->sprite = sprites[index];
}

bool Jelly::ProcessExplodeIn() { return Run(CrushRoutine()), true; }
void Jelly::OnChipDestroy(Slot* targetSlot) {
    if (slot == targetSlot) Run(CrushRoutine());
}

Routine Jelly::CrushRoutine() {
    if (level <= 0) co_return;
    ContentAssistant::main->GetItem(level == 1 ? Constants::JELLY_CRUSH_EFFECT : Constants::JELLY_L1_CRUSH_EFFECT, object->Position());
    AudioAssistant::Shot(Constants::GRASS_CRUSH_SOUND);
    // The level falls before the animation is awaited, so another hit meanwhile ends at the test
    // above and the grass is not collected twice.
    if (--level > 0) {
        ShowLevel();
        co_return;
    }
    BusyHold busy = SessionAssistant::main->Hold(Busy::Processing);   // the level is not lost while its last grass goes
    co_await Seconds(AnimationExtension::PlayAnimation(Get<ClipPlayer>(), Constants::STONE_CRUSH_ANIM));
    CollectItemData grass{.id = Constants::Grass, .item = object, .bornPos = object->Position(), .simple = true};
    if (LevelLogic* logic = SessionAssistant::logic.Get().Get()) logic->Collect(grass);
    FieldAssistant::main->field->jellies(slot->x, slot->y) = 0;
    Destroy(object);
}
