#include "tests/game/match3/levels/TestPlayer.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/Rainbow.h"
#include "game/match3/powerups/SwapRocket.h"
#include "game/match3/rules/CollectLevelLogic.h"
#include "tests/game/match3/LevelHud.h"

TestPlayer::TestPlayer() {
    auto& assets = world.Part<Assets>();
    assets.LookIn(Files::Join(world.Part<Folders>().streaming, "AssetBundles"));
    assets.FinishLoadsEachFrame(true);
    auto* loader = AssetBundlesLoader::CreateInstance(true);
    if (!loader->StreamingBundlesStorage->LoadFromFile()) throw std::runtime_error("the package has no list of bundles");
    for (const char* bundle : {"commonresources", "settings_levels", "settings_fue", "ui_main"}) loader->LoadAssetBundle(bundle, true);
    world.RunFor(0.2f);
    SceneObject* board = Clone(assets.Get<SceneObject>("commonresources", "match3/Board"));
    board->GetOrAdd<AnimationAssistant>();
    MakeLevelHud();
    Log::Print(false);
    listener = Log::AddListener([this](const Log::Message& message) {
        if (message.kind == Log::Kind::Exception || message.kind == Log::Kind::Error) heard += message.text + " " + message.place + "\n";
    });
}
TestPlayer::~TestPlayer() {
    Log::RemoveListener(listener);
    Log::Print(true);
}

// Cells that no new fruit reaches are a mistake of the level.
static std::string FindEmptyCell() {
    for (auto& slot : FieldAssistant::main->allSlots)
        if (slot && !slot->GetChip()) return fmt::format("cell {} {} stays empty\n", slot->x, slot->y);
    return {};
}

TestPlayer::Result TestPlayer::Play(int level, int seed) {
    world.random.Seed(static_cast<uint64_t>(seed) * 1000 + static_cast<uint64_t>(level));
    heard.clear();
    LevelLoadController::CurrentLevel = level;
    LevelLoadController::LoadLevel(level);
    Ref<LevelLogic> logic = SessionAssistant::logic.Get();
    SessionAssistant& session = *SessionAssistant::main.Get();

    Result result;
    result.given = logic->MovesCount();
    constexpr float kFrame = 1 / 30.f;
    int last = result.given;
    for (float waiting = 0, rest = 0; session.isPlaying || (!logic->IsFinished() && logic->FailsCount() == 0);) {
        world.Frame(kFrame);
        result.seconds += kFrame;
        waiting = logic->MovesCount() == last ? waiting + kFrame : 0;
        last = logic->MovesCount();
        rest = session.CanIFinish() ? rest + kFrame : 0;
        if (waiting > 20) {
            result.trouble = "nobody can play on\n";
            break;
        }
        if (!result.won) {
            result.won = logic->IsComplete();
            result.moves = result.given - logic->MovesCount();
        }
        if (rest < 0.25f || logic->MovesCount() <= 0 || logic->IsFinished()) continue;
        if (Choice best = FindBestMove(); best.make) {
            if (result.trouble.empty()) result.trouble = FindEmptyCell();
            best.make();
            rest = 0;
        }
    }
    result.trouble += heard;
    return result;
}

// --- what it sees

int TestPlayer::WorthOf(const Slot* slot) const {
    const Chip* chip = slot ? slot->GetChip() : nullptr;
    if (!chip) return 0;
    auto& logic = static_cast<CollectLevelLogic&>(*SessionAssistant::logic.Get());
    CollectingTask* goal = logic.GetTask(chip->id);
    return goal && !goal->Complete() ? 3 : 1;
}

TestPlayer::Choice TestPlayer::FindBestMove() const {
    const FieldAssistant& board = *FieldAssistant::main.Get();
    Choice best;
    auto consider = [&](int worth, std::function<void()> make) {
        if (worth > best.worth) best = {worth, std::move(make)};
    };
    auto swap = [&](Slot& slot, Side side) { return [chip = Ref<Chip>(slot.GetChip()), side] { AnimationAssistant::main->SwapChipTo(chip, side); }; };

    for (const Move& move : SessionAssistant::main->FindMoves()) {
        int worth = 0;
        if (const auto& line = move.solution) {
            Slot& moved = *board.GetSlot(board.GetChip(move.fromX, move.fromY)->id == line->id ? move.fromX : move.toX,
                                         board.GetChip(move.fromX, move.fromY)->id == line->id ? move.fromY : move.toY);
            worth = line->count * WorthOf(&moved) + (line->count > 3 ? 5 * (line->count - 3) : 0);
        } else {
            Chip::PowerupType kind = board.GetChip(move.fromX, move.fromY)->powerup;
            bool canMix = kind == board.GetChip(move.toX, move.toY)->powerup && kind != Chip::PowerupType::SwapRocket;
            if (canMix) worth = 30;
        }
        consider(worth, swap(*board.GetSlot(move.fromX, move.fromY), move.toX > move.fromX ? Side::Right : Side::Top));
    }
    for (Bomb* bomb : board.GetCachedItems<Bomb>()) {
        if (!bomb->parentSlot) continue;
        int worth = 0;
        for (CellOffset cell : Match3Engine::Constants::GetExplosionMap(bomb->Radius)) worth += WorthOf(board.GetSlot(bomb->X() + cell.x, bomb->Y() + cell.y));
        consider(worth, [bomb = Ref<Bomb>(bomb)] {   // a double tap
            SessionAssistant::SetMovesCount(SessionAssistant::MovesCount() - 1);
            bomb->Explode();
        });
    }
    for (Rainbow* rainbow : board.GetCachedItems<Rainbow>()) {
        Slot* slot = rainbow->chip->parentSlot ? rainbow->chip->parentSlot->slot.Get() : nullptr;
        for (Side side : Utils::straightSides) {
            const Chip* partner = slot && slot->GetNearSlot(side) ? slot->GetNearSlot(side)->GetChip() : nullptr;
            if (!partner || partner->powerup != Chip::PowerupType::None) continue;
            int worth = 0;
            for (auto& each : board.allSlots)
                if (each->GetChip() && each->GetChip()->id == partner->id) worth += WorthOf(each);
            consider(worth, swap(*slot, side));
        }
    }
    for (auto& each : board.allRockets) {
        auto* rocket = dynamic_cast<SwapRocket*>(each.Get());
        if (!rocket || !rocket->parentSlot) continue;
        for (Side side : Utils::straightSides) {
            int worth = 0;
            for (const Slot* at = rocket->parentSlot->slot->GetNearSlot(side); at; at = at->GetNearSlot(side)) worth += WorthOf(at);
            consider(worth, [rocket = Ref<SwapRocket>(rocket), side] { rocket->Activate(side); });
        }
    }
    return best;
}
