#include "game/match3/pieces/pumpkin/Pumpkin.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/bottles/LiquidBottle.h"
#include "game/match3/view/ArtRootComponent.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

DESCRIBE(Pumpkin) {
    type.Base<Ability>();
    type.Field<&Pumpkin::artRoot>();
    type.Field("liquidRenderer", &Pumpkin::luquidRenderer);
    type.Field("bottle", &Pumpkin::bottleImpl);
}

void Pumpkin::ReadCell(const CellData& cell) {
    _width = cell.width;
    _height = cell.height;
    _eventCount = SessionAssistant::EventCount();
    bottleImpl->SetCapacity(static_cast<float>(cell.pumpkinCapacity));
    bottleImpl->OnProccesing.Add(this, &Pumpkin::OnProccesing);
    bottleImpl->OnFilled.Add(this, &Pumpkin::OnFilled);
    SetFilled(0);
}

// --- its look: the drawing covers two by two cells

void Pumpkin::Initialize() { SetPosition(); }
void Pumpkin::SetPosition() {
    const float cell = FieldAssistant::main->slotOffset, width = static_cast<float>(_width), height = static_cast<float>(_height);
    object->SetLocalPosition({(width - 1) * cell / 2, (1 - height) * cell / 2, 0});
    object->SetLocalScale({width / 2, height / 2, 1});
}

int Pumpkin::GetLayer() const { return artRoot->GetOrderLayer(); }
void Pumpkin::SetFilled(float share) { luquidRenderer->OwnMaterial().SetFloat("_Progress", share); }

bool Pumpkin::OnClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}

// --- one more in the pot

void Pumpkin::OnFillTriggerReaction() {
    if (!SessionAssistant::IsPlaying() || bottleImpl->Filled() || _eventCount >= SessionAssistant::EventCount()) return;
    _eventCount = SessionAssistant::EventCount();
    AudioAssistant::Shot("PumpkinFill");
    bottleImpl->FillIn(1);
}

void Pumpkin::OnProccesing(LiquidBottle* bottle) { SetFilled(bottle->FillingProgress() / bottle->Capacity()); }
void Pumpkin::OnFilled(LiquidBottle* /*bottle*/) { Run(DestroyField()); }

// --- the burst

Routine Pumpkin::DestroyField() {
    constexpr int kSlotsInFrame = 8;
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
    co_await Seconds(0.5f);
    ContentAssistant::main->GetItem(Constants::RAINBOW_MIX_CRUSH_EFFECT, object->Position());
    AudioAssistant::Shot("PumpkinBurst");
    artRoot->object->SetActive(false);
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);   // the match that filled it spares nobody
    std::vector<Ref<Slot>> slots = FieldAssistant::main->allSlots;
    std::ranges::stable_sort(slots, {}, [middle = object->Position()](const Ref<Slot>& slot) { return Distance(slot->object->Position(), middle); });
    int count = 0;
    for (auto& slot : slots) {
        if (slot) slot->ProcessExplode(Interact::Explosion::Fire);
        if (++count % kSlotsInFrame == 0) co_await NextFrame();
    }
    co_await Seconds(0.5f);
    SelfDestroy();
}

// Without it, what keeps its cells goes, too.
void Pumpkin::SelfDestroy() {
    const int left = X(), top = Y();
    for (int x = left; x < left + _width; ++x)
        for (int y = top; y > top - _height; --y)
            if (Chip* chip = FieldAssistant::main->GetChip(x, y)) chip->RemoveAbility(this);
    Destroy(object);
}
