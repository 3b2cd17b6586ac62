#pragma once

#include <algorithm>
#include <functional>

#include "game/match3/rules/CollectLevelLogic.h"
#include "game/match3/rules/Match3TaskLogic.h"
#include "tests/game/match3/Level.h"
#include "tests/game/match3/LevelHud.h"

// One attempt at a level with its goals, its balance row and a HUD:
//
//   Attempt level("AABA", {.steps = 5}, [](FieldData& data) { data.goal1 = {0, 3}; });
struct Attempt : Level {
    // What the big moments of the level are, in their order.
    struct Witness : Match3TaskLogic {
        std::string heard;
        int coins = 0;
        Routine Tell(const char* what) {
            heard += what;
            co_return;
        }
        Routine FinishLevelRoutine() override { return Tell("won "); }
        Routine NoMovesRoutine() override { return Tell("no moves "); }
        Routine NoTimeRoutine() override { return Tell("no time "); }
        void FirstMove() override { heard += "first move "; }
        void EndSession() override { heard += "end "; }
        void SendRewardsAfterConvert(std::vector<LevelReward>& rewards) override {
            for (const LevelReward& reward : rewards) coins += reward.type == SoftCurrencyType::Coins ? reward.count : 0;
        }
        void ExplosiveChainEnd(Vec3, int length) override { heard += fmt::format("chain of {} ", length); }
    } witness;
    CollectLevelLogic* logic = nullptr;

    Attempt(const std::string& rows, LevelBalance balance, const std::function<void(FieldData&)>& change = {}) : Level(rows) {
        MakeLevelHud();
        field->fieldData.goal1 = {};
        if (change) change(field->fieldData);
        LevelLoadController::currLevelBalance = std::make_shared<LevelBalance>(std::move(balance));
        session->StartSession();
        Match3Engine::Core::EventSystem::EventManager::AddHandler(&witness);
        logic = static_cast<CollectLevelLogic*>(SessionAssistant::logic.Get().Get());
        Frame();
    }
    ~Attempt() { Match3Engine::Core::EventSystem::EventManager::RemoveHandler(&witness); }

    void PlayUntil(const char* heard, float seconds = 60) {
        for (float time = 0; witness.heard.find(heard) == std::string::npos && time < seconds; time += 1 / 60.f) Frame();
        CHECK_MESSAGE(witness.heard.find(heard) != std::string::npos, "nobody heard of '", heard, "' but of '", witness.heard, "'");
    }
    int Coins() const {
        for (const LevelReward& reward : logic->Rewards())
            if (reward.type == SoftCurrencyType::Coins) return reward.count;
        return 0;
    }
};
