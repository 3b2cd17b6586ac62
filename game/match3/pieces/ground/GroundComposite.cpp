/*
 * Gives a clod of earth at most one blow an event, whether a blast or a match beside it brings it.
 * Attack takes the stones first, then passes blows on to the content, and destroys the content
 * composite once that is empty. ShowFirst and EdgeWatch stand here for the other earth pieces as
 * well.
 */
#include "game/match3/pieces/ground/GroundComposite.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentComposite.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/pieces/BorderedTile.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(GroundComposite) {
    type.Base<Chip>();
    type.Field("contentComposite", &GroundComposite::_contentComposite);
    type.Field("border", &GroundComposite::_border);
    type.Field("powerRenderers", &GroundComposite::_powerRenderers);
}

void GroundComposite::WhenCreated() {
    Chip::WhenCreated();
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->CacheItem(this);
}
void GroundComposite::WhenDestroyed() {
    // The board may be gone before its pieces, hence the check.
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->RemoveCachedItem(this);
    Chip::WhenDestroyed();
}

void ShowFirst(const std::vector<Ref<SpriteRenderer>>& renderers, int count) {
    for (size_t i = 0; i < renderers.size(); ++i)
        if (renderers[i]) renderers[i]->SetEnabled(static_cast<int>(i) < count);
}

void GroundComposite::Initialize(int power) {
    // Attack wants a later event than this one, so earth is not hit by the event in which it
    // appears.
    _eventCountBorn = SessionAssistant::EventCount();
    _power = std::clamp(power, 0, static_cast<int>(_powerRenderers.size()));
    ShowFirst(_powerRenderers, _power);
}
void GroundComposite::AddContent(ContentItem* item) { _contentComposite->AddContent(item); }
Slot* GroundComposite::GetSlot() const { return parentSlot ? parentSlot->slot.Get() : nullptr; }

bool GroundComposite::Attack() {
    if (_eventCountBorn >= SessionAssistant::EventCount() || !SessionAssistant::IsPlaying()) return false;
    // This uses up the event: a blast and a match in the same one break a single stone.
    _eventCountBorn = SessionAssistant::EventCount();
    PoolManager::Show(Constants::BLOCK_CRUSH_EFFECT, object->Position());
    AudioAssistant::Shot(Constants::BLOCK_CRUSH_SOUND);
    // With two stones the first blows leave 1 and 0 and stop here; the third makes -1 and reaches
    // the content. The count stays below zero from then on.
    if (--_power >= 0) return ShowFirst(_powerRenderers, _power), true;
    if (!_contentComposite->Empty()) return _contentComposite->Attack();
    _contentComposite->Destroy();
    return true;
}

// --- its edge, whenever chips have moved

bool EdgeWatch::IsDue(float seconds) {
    rest -= seconds;
    // The rest goes on falling while nothing changes, so the first change after a quiet time is
    // seen at once; in a run of changes the looks are at least 0.2 s apart.
    if (rest > 0 || changes == SessionAssistant::main->changes) return false;
    changes = SessionAssistant::main->changes;
    rest = 0.2f;
    return true;
}

void GroundComposite::Step(float seconds) {
    Chip::Step(seconds);
    // IsDue uses up the change it reports, so it must be asked last. Asked while the clod moves,
    // it would swallow the change and leave the old edge after the landing.
    if (!move && parentSlot && watch.IsDue(seconds)) UpdateBorder();
}

void GroundComposite::UpdateBorder() {
    if (!_border) return;
    _border->DetectBorders(X(), Y(), [](int x, int y) {
        const Slot* near = FieldAssistant::main->GetSlot(x, y);
        return !near || !dynamic_cast<const GroundComposite*>(near->GetChip());
    });
}
