// What a player gets to go on with a level.

#include "game/core/SafeSum.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/pieces/lizard/LizardMiniLogic.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/player/Player.h"

using Match3Engine::Core::EventSystem::EventManager;

void LevelLogic::AddMoves(int count) {
    if (isShow) return;   // a cap that bursts there is for the eyes only
    // Has to be read before the count changes. Five moves added to 0 bring the session back, while
    // five added to 3 during play only make 8.
    const bool isPlayed = SessionAssistant::IsPlaying() && _movesCount > 0;   // nobody takes the trowel from the player then
    SessionAssistant::SetMovesCount(SafeSum(_movesCount, count));             // a level on time has all moves already
    if (!isPlayed && _movesCount > 0 && !_finished) SessionAssistant::main->ContinueSession();
}
void LevelLogic::AddTime(float seconds) {
    SetTimeLeft(_timeLeft + seconds);
    // Time that still leaves the clock at 0 or below does not bring the session back.
    if (_timeLeft > 0 && !_finished) SessionAssistant::main->ContinueSession();
}

bool LevelLogic::ApplyGoods(const ExtraMoves& goods) { return AddMoves(goods.Count), true; }
bool LevelLogic::ApplyGoods(const ExtraTime& goods) { return AddTime(static_cast<float>(goods.Count)), true; }

bool LevelLogic::ApplyGoods(const ExtraBundle& goods) {
    struct Part {
        BoosterType type;
        int count, radius;
    };
    // Type, count and blast radius are kept together, so that the reports and the placing below go
    // through the same table.
    const Part bombs[] = {{BoosterType::Bomb, goods.BombsCount, 1},
                          {BoosterType::Dynamite, goods.DynamiteCount, 2},
                          {BoosterType::Warhead, goods.WarheadsCount, 3}};
    // A part with a count of 0 is not reported, so handlers hear only of boosters that were really
    // given.
    auto report = [](BoosterType type, int count) {
        if (count > 0) EventManager::Notify<IBoosterHandler>([&](auto& handler) { handler.UseBooster(type, count); });
    };
    for (const Part& part : bombs) report(part.type, part.count);
    report(BoosterType::Lightning, goods.LightningCount);

    FieldAssistant& board = *FieldAssistant::main.Get();
    // The pieces are placed before the moves or the time are added, because adding those can set
    // the session going again.
    for (const Part& part : bombs)
        for (int i = 0; i < part.count; ++i) board.ReplaceRandomChipToPowerup(part.radius, true);
    for (int i = 0; i < goods.LightningCount; ++i) board.ReplaceRandomChipToRainbow();

    Player* player = Player::Instance();
    // Hammers go to the player's stock, not to the board, and before the button is refreshed, so
    // that it can show the new number.
    if (player && goods.HammerCount > 0) player->AddBooster(BoosterType::Hammer, goods.HammerCount);
    HUDController::RefreshBoosterButton();
    // Only one of the two amounts is used: in a level on time MovesCount is ignored, in the others
    // TimeAdd is.
    _timerSession ? AddTime(goods.TimeAdd) : AddMoves(goods.MovesCount);
    return true;
}

bool LevelLogic::ApplyGoods(const ReturnLizards& goods) {
    auto* lizards = GetMatch3MiniLogic<LizardMiniLogic>();
    if (!lizards) return false;
    lizards->MoveLizardsDown(goods.Count);
    // Asked after the lizards have moved down, since their new places decide whether the level is
    // still lost.
    if (!lizards->IsFailed() && !_finished) SessionAssistant::main->ContinueSession();
    return false;
}
