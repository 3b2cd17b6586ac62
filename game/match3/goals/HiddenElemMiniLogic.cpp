#include "game/match3/goals/HiddenElemMiniLogic.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/pieces/Gnome.h"
#include "game/match3/pieces/Jelly.h"
#include "game/match3/rules/LevelLogic.h"

DESCRIBE(HiddenElemMiniLogic) { type.Base<LevelMiniLogic>(); }

void HiddenElemMiniLogic::Initialize(const FieldData& fieldData) {
    LevelMiniLogic::Initialize(fieldData);
    _needCount = FieldAssistant::main->GetCachedItemsCount(typeid(Gnome));
    _prevJelliesCount = -1;   // a picture may lie there without any
    _collectedCount = 0;
}

bool HiddenElemMiniLogic::IsComplete() const { return !FieldAssistant::main->HasCachedItems(typeid(Gnome)); }

void HiddenElemMiniLogic::EachFrame() {
    if (!_playing || !SessionAssistant::IsPlaying()) return;
    if (_collectedCount >= _needCount) {
        Run(FinishRoutine());
        return;
    }
    int jellies = FieldAssistant::main->GetCachedItemsCount(typeid(Jelly));
    if (jellies == std::exchange(_prevJelliesCount, jellies)) return;
    for (Gnome* gnome : FieldAssistant::main->GetCachedItems<Gnome>())
        if (!IsCovered(*gnome)) Collect(*gnome);
}

bool HiddenElemMiniLogic::IsCovered(const Gnome& gnome) const {
    for (int x = gnome.startX; x <= gnome.endX; ++x)
        for (int y = gnome.startY; y <= gnome.endY; ++y)
            if (FieldAssistant::main->GetJelly(x, y)) return true;
    return false;
}

void HiddenElemMiniLogic::Collect(Gnome& gnome) {
    gnome.Crush(false);
    FieldAssistant::main->RemoveCachedItem(&gnome);
    ++_collectedCount;
    static constexpr float scales[] = {0.48f, 0.24f, 0.16f, 0.13f};   // by its size, as it arrives
    CollectItemData data{.id = Match3Engine::Constants::PhotoPart,
                         .item = gnome.object,
                         .bornPos = gnome.object->Position(),
                         .upScale = scales[gnome.size >= 1 && gnome.size <= 3 ? gnome.size : 0]};
    if (!SessionAssistant::logic->Collect(data)) DestroyNow(&gnome);
}

Routine HiddenElemMiniLogic::FinishRoutine() {
    _playing = false;
    while (!IsComplete()) co_await NextFrame();
    SessionAssistant::logic->CheckComplete();
}

void HiddenElemMiniLogic::ResetAll() {
    LevelMiniLogic::ResetAll();
    _prevJelliesCount = _collectedCount = _needCount = 0;
}
