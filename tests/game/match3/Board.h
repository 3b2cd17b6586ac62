#pragma once

#include <doctest/doctest.h>

#include <map>
#include <memory>
#include <sstream>
#include <string>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/board/SlotGenerator.h"
#include "game/match3/board/SlotGravity.h"
#include "game/match3/chipsets/ChipSet.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/pieces/Empty.h"
#include "game/match3/pieces/SimpleChip.h"
#include "game/match3/pieces/Wall.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/ArtRootComponent.h"
#include "game/match3/view/PoolManager.h"

// A sign of its own for whatever a level's cell can say: With('o', {.fruit = 1, .ice = 2}). Fruit that is not named is
// born by chance.
inline CellSign With(char sign, CellData cell) {
    cell.exists = true;
    CellSign own;
    static_cast<CellData&>(own) = std::move(cell);
    own.sign = sign;
    return own;
}

// A small board from a few lines of text, without pictures, at rest:
//
//   Board board("AB\n"
//               "--");          // the signs are those of the level files (LevelData.h), and # for a stone
//   board.Settle();
//   CHECK(board.Rows() == "--\nAB");
//
// What a sign of one's own stands for is shown by that sign again, as long as it is there.
// Columns count from the left, rows from the bottom, both from 0.
struct Board {
    World world;
    LevelLogic* logic = nullptr;
    FieldAssistant* field = nullptr;
    SessionAssistant* session = nullptr;

    // Without a text the test adds its templates, changes `data` and builds by itself.
    Board() {
        Template("SlotEmpty")->Add<Slot>();
        templates.back()->Add<SlotForChip>();
        templates.back()->Add<SlotGravity>();
        templates.back()->Add<SlotGenerator>();
        for (size_t colour = 0; colour < 7; ++colour) {
            AddChip(Match3Engine::Constants::SimpleChipNames[colour], colour < 6 ? static_cast<int>(colour) : 10)
                ->object->Add<SimpleChip>();
            AddTemplate<AutoPushParticleEffect>(Match3Engine::Constants::SimpleChipCrushNames[colour]);
        }
        AddChip("EmptyChip", Match3Engine::Constants::Empty)->object->Add<Empty>();
        AddTemplate<Wall>("Wall");
        AddTemplate<Block>("Stone");
        for (int colour = 0; colour < 6; ++colour) data.fruits.push_back({colour, 100});

        CellSign stone;
        stone.sign = "#";
        stone.blockFull = stone.rock = true;
        stone.boxLevel = 1;
        data.signs.push_back(stone);
    }
    explicit Board(const std::string& rows, const std::vector<CellSign>& signs = {}) : Board() {
        data.signs.insert(data.signs.begin(), signs.begin(), signs.end());
        Build(rows);
    }

    // --- before it is built
    FieldData data;
    template <class T>
    T* AddTemplate(const std::string& name) {
        return Template(name)->Add<T>();
    }

    Chip* AddChip(const std::string& name, int id) {
        auto* chip = AddTemplate<Chip>(name);
        chip->id = id;
        auto* art = chip->object->Add<ArtRootGroup>();
        art->renderers = {chip->object->Add<SpriteRenderer>()};
        chip->artRootComponent = art;
        return chip;
    }

    void Build(const std::string& rows) {
        SceneObject* scene = Template("Board");
        auto* content = scene->Add<ContentAssistant>();
        auto* pool = scene->Add<PoolManager>();
        for (auto& each : templates) {
            if (each->Get<PooledEffect>())
                pool->pooled.push_back(each.get());
            else if (each.get() != scene)
                content->cItems.push_back({each.get(), ""});
        }
        scene->Add<SessionAssistant>()->pool = pool;
        scene->Add<FieldAssistant>();
        BuildFrom(*scene, rows);
    }
    // Over another board than this one's, for instance that of the game.
    void BuildFrom(const SceneObject& boardTemplate, const std::string& rows) {
        std::istringstream lines(rows);
        for (std::string row; std::getline(lines, row);) data.rows.push_back(row);
        const std::vector<std::string> text = data.rows;
        const std::vector<CellSign> signs = data.signs;
        data.ReadRows();
        SceneObject* scene = Clone(&boardTemplate);
        session = scene->Get<SessionAssistant>();
        field = scene->Get<FieldAssistant>();
        for (auto [num, probability] : data.fruits) ChipSet::AddChip(num, probability);
        field->CreateField(Field(data.width(), data.height()), data);
        logic = scene->Add<LevelLogic>();
        SessionAssistant::logic = logic;
        for (auto& chip : field->allChips) chip->object->SetLocalPosition({});   // they would fly in
        for (size_t row = 0; row < text.size(); ++row)
            for (size_t x = 0; x < text[row].size(); ++x)
                for (const CellSign& own : signs)
                    if (own.sign[0] == text[row][x])
                        looks.emplace(LookOf(Cell(static_cast<int>(x), static_cast<int>(text.size() - 1 - row))), own.sign[0]);
    }

    // --- play
    void Frame(float seconds = 1 / 60.f) { world.Frame(seconds); }
    // Until nothing moves any more. A board that does not come to rest has failed.
    void Settle(float frameSeconds = 1 / 60.f) {
        int quiet = 0;
        for (float time = 0; quiet < 3; time += frameSeconds) {
            int changes = session->changes;
            Frame(frameSeconds);
            quiet = session->CanIFinish() && session->changes == changes ? quiet + 1 : 0;
            if (time <= 20) continue;
            FAIL_CHECK("the board does not come to rest:\n", Rows());
            return;
        }
    }
    void Clear(int x, int y) { At(x, y)->HideChip(); }

    // --- look
    Slot* Cell(int x, int y) const { return field->GetSlot(x, y); }
    Chip* At(int x, int y) const { return field->GetChip(x, y); }
    bool IsAtRest() const {   // everything stands exactly in its cell
        for (auto& chip : field->allChips)
            if (chip->move || (chip->parentSlot && chip->object->Position() != chip->parentSlot->object->Position()))
                return false;
        return session->gravity == 0;
    }
    std::string Rows() const {
        std::string rows;
        for (int y = FieldAssistant::height() - 1; y >= 0; --y) {
            for (int x = 0; x < FieldAssistant::width(); ++x) rows += SignOf(Cell(x, y));
            if (y > 0) rows += '\n';
        }
        return rows;
    }

 private:
    // What a cell holds besides plain fruit; nothing when it holds only that.
    static std::string LookOf(const Slot* slot) {
        if (!slot) return {};
        if (const Block* block = slot->GetBlock()) return typeid(*block).name();
        std::string look;
        for (const Ability* layer : slot->GetAbility()) look += typeid(*layer).name();
        const Chip* chip = slot->GetChip();
        if (!chip) return look;
        for (const Ability* layer : chip->GetAbility()) look += typeid(*layer).name();
        if (typeid(*chip) != typeid(Chip)) return look + typeid(*chip).name();
        return chip->id < 6 || chip->id == 10 ? look : look + std::to_string(chip->id);
    }
    char SignOf(const Slot* slot) const {
        if (!slot) return ' ';
        if (auto own = looks.find(LookOf(slot)); own != looks.end() && !own->first.empty()) return own->second;
        if (slot->GetBlock()) return '#';
        const Chip* chip = slot->GetChip();
        if (!chip) return '-';
        if (chip->id == 10) return 'G';
        return chip->id < 6 ? static_cast<char>('A' + chip->id) : '?';
    }
    SceneObject* Template(const std::string& name) {
        return templates.emplace_back(std::make_unique<SceneObject>(name)).get();
    }

    std::vector<std::unique_ptr<SceneObject>> templates;
    std::map<std::string, char> looks;   // what the signs of this board stand for
};

// The log of a test that expects something in it.
struct LogBook {
    std::string text;
    LogBook() {
        Log::Print(false);
        listener = Log::AddListener([this](const Log::Message& message) { text += message.text + "\n"; });
    }
    ~LogBook() {
        Log::RemoveListener(listener);
        Log::Print(true);
    }
    std::string Take() { return std::exchange(text, {}); }

 private:
    int listener;
};
