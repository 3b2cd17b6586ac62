#pragma once

#include "engine/graphics/LineRenderer.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/BoostManager.h"
#include "game/match3/powerups/Rainbow.h"
#include "game/match3/powerups/SmoothLightning.h"
#include "game/match3/powerups/SwapRocket.h"
#include "game/match3/view/OneShotEffect.h"
#include "tests/game/match3/Board.h"

// A level that writes down what it is given.
struct Ledger : LevelLogic {
    std::vector<int> collected, energy;
    bool Collect(const CollectItemData& data) override {
        if (data.id > 5) collected.push_back(data.id);
        return false;
    }
    void CollectEnergy(int amount, SceneObject*) override { energy.push_back(amount); }
    void CollectEnergy(int amount, Chip*) override { energy.push_back(amount); }
};

// A board with power-ups: 0 to 3 for bombs of that radius, * for a rainbow, ^ for a rocket. Chips stay where they are,
// so that the holes show what was hit.
struct PowerupBoard : Board {
    Ledger* ledger;

    explicit PowerupBoard(const std::string& rows, const std::vector<CellSign>& signs = {}) {
        for (int radius = 0; radius < 4; ++radius) {
            auto* bomb = AddKind<Bomb>(Match3Engine::Constants::BombNames[static_cast<size_t>(radius)], 21 + radius);
            bomb->Radius = radius;
            bomb->powerup = Chip::PowerupType::Bomb;
            bomb->SetLockMatch(true);
            AddSign(static_cast<char>('0' + radius), radius + 1);
        }
        AddChip("Rainbow", Match3Engine::Constants::Rainbow)->object->Add<Rainbow>();
        AddSign('*', 5);
        auto* rocket = AddKind<SwapRocket>("SwapRocket", Match3Engine::Constants::SwapRocket);
        rocket->powerup = Chip::PowerupType::SwapRocket;
        rocket->SetLockMatch(true);
        AddSign('^', 41);
        AddTemplate<SmoothLightning>("SmoothLightning")->object->Add<LineRenderer>();
        for (const char* effect : {"Rainbow_Boom", "Rainbow_Boom_small"}) AddTemplate<OneShotEffect>(effect);
        AddTemplate<ManualPushParticleEffect>("ChipDefeatEffect");
        for (auto& effects : {Match3Engine::Constants::BombCrushEffects, Match3Engine::Constants::BombBlotEffects})
            for (const char* effect : effects) AddTemplate<AutoPushParticleEffect>(effect);
        for (const char* effect : {"Ray_line_once_horizontal", "Ray_line_once_vertical", "Ray_cross_once"})
            AddTemplate<AutoPushParticleEffect>(effect);
        data.signs.insert(data.signs.begin(), signs.begin(), signs.end());
        Build(rows);
        for (auto& each : field->allRockets) each->object->SetLocalPosition({});
        for (auto& slot : field->allSlots) slot->gravity = false;
        ledger = session->object->Add<Ledger>();
        ledger->SetMovesCount(10);
        SessionAssistant::logic = ledger;
        BoostManager::CreateInstance(false);
        Frame();
        SessionAssistant::SetEventCount(1);   // the player's first touch
    }

    Bomb* BombAt(int x, int y) const { return static_cast<Bomb*>(At(x, y)); }
    // As a swap leaves them, when both have arrived.
    void Exchange(Chip* a, Chip* b) {
        Ref<SlotForChip> placeA = a->parentSlot, placeB = b->parentSlot;
        placeB->SetChip(a);
        placeA->SetChip(b);
        for (Chip* chip : {a, b}) chip->object->SetLocalPosition({});
        SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
    }

 private:
    template <class T>
    T* AddKind(const std::string& name, int id) {
        auto* chip = AddTemplate<T>(name);
        chip->id = id;
        return chip;
    }
    void AddSign(char sign, int power) {
        CellSign cell;
        cell.sign = sign;
        cell.fruit = 0;
        cell.bombPower = power;
        data.signs.push_back(cell);
    }
};
