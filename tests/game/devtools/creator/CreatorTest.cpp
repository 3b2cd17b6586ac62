#include <doctest/doctest.h>
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <iterator>
#include <sstream>
#include <string>
#include <utility>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Codec.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Files.h"
#include "engine/ui/UIInputField.h"
#include "game/Launch.h"
#include "game/devtools/OpenLevel.h"
#include "game/devtools/creator/BaseCreatorAction.h"
#include "game/devtools/creator/CreatorControlAssistant.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/devtools/creator/OpenCreator.h"
#include "game/devtools/creator/UICreatorWindow.h"
#include "game/match3/levels/LevelDrawing.h"
#include "game/match3/levels/LevelLoadController.h"

namespace {

// The creator, open on a copy of the project's levels.
struct Creator {
    const std::string folder = std::filesystem::temp_directory_path() / fmt::format("brambu-creator-{}", getpid());
    World world;
    std::string heard;
    int listener = 0;

    explicit Creator(int level = -1) {
        std::filesystem::remove_all(folder);
        Log::Print(false);
        Launch launch;
        launch.dataFolder = folder + "-player";
        launch.Prepare(world);
        world.Part<Assets>().FinishLoadsEachFrame(true);
        std::filesystem::copy(FindProjectLevels(), folder);
        CreatorFieldAssistant::projectLevels = folder;
        listener = Log::AddListener([this](const Log::Message& message) {
            if (message.kind == Log::Kind::Error || message.kind == Log::Kind::Exception) heard += message.text + " " + message.place + "\n";
        });
        REQUIRE(OpenCreator(level));
        world.RunFor(0.1f);
    }
    ~Creator() {
        Log::RemoveListener(listener);
        Log::Print(true);
        std::filesystem::remove_all(folder);
        std::filesystem::remove_all(folder + "-player");
    }

    CreatorFieldAssistant* operator->() const { return CreatorFieldAssistant::main.Get(); }
    UICreatorWindow& Window() const { return *world.Find<UICreatorWindow>(); }
    void Write(const char* field, const std::string& text) const { Window().object->FindBelow(field)->GetBelow<UIInputField>()->SetText(text); }
    std::string Shown(const char* field) const { return Window().object->FindBelow(field)->GetBelow<UIInputField>()->Text(); }
    bool IsAsked() const { return Window().ModalWindow->IsActive(); }
    std::string FileOf(int level) const { return fmt::format("{}/st{:03}.json", folder, level); }

    void Paint(const std::string& brush, int x, int y, int clicks = 1) {
        SceneObject* button = Window().object->FindBelow(brush);
        REQUIRE_MESSAGE(button, brush);
        button->Get<BaseCreatorAction>()->SetAction();
        PointerEvent touch;
        for (int i = 0; i < clicks; ++i) (*this)->CellOf(x, y)->OnPointerClick(touch);
    }
    // The pictures that stand there. A cell without any fruit stands for any, too.
    std::string Seen(int x, int y) const {
        std::vector<std::string> pictures;
        for (auto* each : (*this)->CellOf(x, y)->object->GetAllBelow<SpriteRenderer>())
            if (each->sprite && each->IsEnabled() && each->sprite->name != "any-fruit" && each->sprite->name != "cell-hint") pictures.push_back(each->sprite->name);
        std::ranges::sort(pictures);
        return fmt::format("{}", fmt::join(pictures, " "));
    }
    // What the saved level says of a cell, without all that it does not say.
    std::string Saved(int x, int y) {
        (*this)->UpdateFieldData();
        const Json cell = Json::Parse(ToJson((*this)->DataOf(x, y))), plain = Json::Parse(ToJson(CellData{}));
        std::string said;
        for (const Json& field : cell)
            if (field.name != "exists" && field.Write() != plain[field.name].Write()) said += fmt::format("{}{}={}", said.empty() ? "" : " ", field.name, field.IsText() ? field.Text() : field.Write());
        return (*this)->DataOf(x, y).exists ? said : "none " + said;
    }
};

std::string AllOf(const FieldData& field) { return fmt::format("{} {}", ToJson(field), field.yogurt.count); }

std::vector<std::string> SplitWords(const std::string& text) {
    std::istringstream stream(text);
    return {std::istream_iterator<std::string>(stream), {}};
}

}   // namespace

TEST_CASE("a level that was only looked at is saved as it was") {
    Creator creator;
    const std::string table = creator.folder + "/Match3Levels.xml", rows = Files::Read(table).bytes;
    int levels = 0;
    for (int number = 1; number < 1000; ++number) {
        const std::string path = creator.FileOf(number);
        if (!Files::Exists(path)) continue;
        CAPTURE(number);
        ++levels;
        const std::string text = Files::Read(path).bytes;
        FieldData before, after;
        REQUIRE(LevelDrawing(path).Read(before));
        REQUIRE(creator->LoadLevel(number));
        creator->UpdateFieldData();
        creator->fieldData.LevelId.clear();
        CHECK(AllOf(creator->fieldData) == AllOf(before));
        REQUIRE(creator->SaveLevel(number));
        CHECK(Files::Read(path).bytes == text);

        // One more tuft of grass is all that changes.
        const Slot& cell = *std::ranges::find_if(creator->allSlots, [&](auto& slot) { return creator->GetSlot(slot->x, slot->y) && creator->field->jellies(slot->x, slot->y) == 0; })->Get();
        creator.Paint("Grass", cell.x, cell.y);
        creator->UpdateFieldData();
        CHECK(creator->DataOf(cell.x, cell.y).leaf == 1);
        creator->DataOf(cell.x, cell.y).leaf = 0;
        creator->DataOf(cell.x, cell.y).fruit = before.GetCell(cell.x, before.height() - 1 - cell.y).fruit;   // what lies hidden may be another fruit now
        creator->fieldData.LevelId.clear();
        CHECK(AllOf(creator->fieldData) == AllOf(before));

        // Drawn anew it is the same level, and drawn once more the same text.
        const std::string drawn = LevelDrawing::TextOf(before);
        REQUIRE(Files::Write(path, drawn));
        REQUIRE(LevelDrawing(path).Read(after));
        CHECK(AllOf(after) == AllOf(before));
        CHECK(LevelDrawing::TextOf(after, drawn) == drawn);
    }
    CHECK(levels >= 120);
    CHECK(Files::Read(table).bytes == rows);
    CHECK(creator.heard == "");
}

TEST_CASE("each brush writes what it painted, and nothing else") {
    Creator creator;
    struct Row {
        const char* brushes;   // one after the other on the same cell; a number before one: so many clicks
        const char* saved;
    };
    for (auto [brushes, saved] : {
             Row{"Cell", "none "},
             {"Cell Cell", ""},
             {"Cell Cherry", "none "},
             {"Empty", ""},
             {"Birth", "birth=true"},
             {"2 Birth", ""},
             {"WallRight", "borderRight=true"},
             {"WallTop", "borderUpper=true"},
             {"WallTop WallRight 1 WallTop", "borderRight=true"},
             {"Water", "water=true"},
             {"2 Water", ""},
             {"Basket", ""},   // a basket needs the end of the column below it
             {"Cherry", "fruit=0"},
             {"2 Cherry", ""},
             {"Cherry Drop", "fruit=10"},
             {"Acorn Raspberry", "fruit=5"},
             {"Acorn", "fruit=6"},
             {"2 Jam", ""},
             {"AnyFruit", ""},
             {"Cap", "fruit=8"},
             {"Cap CapMoves", "fruit=8 countFreeMoves=1"},
             {"Cap 6 CapMoves", "fruit=8 countFreeMoves=1"},
             {"CapMoves", ""},
             {"Bomb2", "fruit=23 bombPower=3"},
             {"Bomb2 Grape", "fruit=4"},
             {"Rainbow", "fruit=25 bombPower=5"},
             {"Rainbow Rainbow", ""},
             {"Crate", "blockFull=true oldBlockFull=BOX_EMPTY boxLevel=1"},
             {"4 Crate", ""},
             {"3 Crate NoBlock", ""},
             {"2 Stone", "blockFull=true oldBlockFull=BOX_EMPTY boxLevel=2 rock=true oldRock=STONE_EMPTY"},
             {"2 Grass", "leaf=2"},
             {"3 Grass", ""},
             {"Earth", "mud=1 oldMud=GROUND_EMPTY"},
             {"3 Earth", "mud=3 oldMud=GROUND_WITH_DOUBLE_STONES"},
             {"4 Earth", ""},
             {"2 Earth EarthCoins", "mud=2 oldMud=GROUND_WITH_STONES_AND_DIAMONDS"},
             {"Earth Bomb0", "fruit=21 mud=1 oldMud=GROUND_WITH_BOMB bombPower=1"},
             {"EarthCoins", ""},
             {"Honey Rope Ice Mower", ""},
             {"BedLemon", "isFruitBox=true fruit=3"},
             {"2 BedLemon", ""},
             {"LizardApple", "fruit=1 lizardColor=-1 lizardBirth=true"},
             {"LizardPlus", "lizardColor=-1 lizardBirth=true lizardExtBirth=true"},
             {"2 LizardApple", ""},
             {"Portal", "rabbitHole=1"},
             {"2 Portal", "rabbitHole=-1"},
             {"3 Portal", ""},
             {"Belt", ""},
             {"Line1", ""},
             {"Crate Birth Cherry Empty", ""},
         }) {
        CAPTURE(brushes);
        creator->ClearLevel();
        int clicks = 1;
        for (const std::string& word : SplitWords(brushes)) {
            if (std::isdigit(static_cast<unsigned char>(word[0]))) clicks = std::stoi(word);
            else creator.Paint(word, 4, 4, std::exchange(clicks, 1));
        }
        CHECK(creator.Saved(4, 4) == saved);
        CHECK(creator.Saved(8, 2) == "");
        CHECK(creator->Ischanged);
        creator.world.Frame(1 / 60.f);
    }
    CHECK(creator.heard == "");
}

TEST_CASE("what is painted over a loaded level leaves the rest of its cells alone") {
    Creator creator(12);   // its bombs lie under ice
    const std::string before = creator.Saved(1, 4);
    CHECK(before == "ice=1 bombPower=1");
    creator.Paint("Grass", 1, 4);
    CHECK(creator.Saved(1, 4) == "ice=1 leaf=1 bombPower=1");
    creator.Paint("Apple", 1, 4);
    CHECK(creator.Saved(1, 4) == "fruit=1 ice=1 leaf=1");
    const std::string frozenApple = creator.Seen(1, 4);
    REQUIRE(creator->SaveLevel(901));
    REQUIRE(creator->LoadLevel(901));
    CHECK(creator.Seen(1, 4) == frozenApple);
    creator.Paint("Apple", 1, 4);   // any fruit may lie in the ice now
    CHECK(creator.Seen(1, 4).find("ice") != std::string::npos);
    creator.Paint("LizardApple", 1, 4);
    CHECK(creator.Saved(1, 4) == "fruit=1 leaf=1 lizardColor=-1 lizardBirth=true");
    creator.Paint("Apple", 1, 4);
    creator.Paint("WallRight", 1, 4);
    CHECK(creator.Saved(2, 4) == "borderLeft=true");
    creator.Paint("Empty", 1, 4);
    CHECK(creator.Saved(1, 4) == "");
    CHECK(creator.Saved(2, 4) == "");

    REQUIRE(creator->LoadLevel(98));   // an egg is named in another way than fruit
    int x = 0, y = 0;
    for (auto& slot : creator->allSlots)
        if (creator->DataOf(slot->x, slot->y).id == 1013) x = slot->x, y = slot->y;
    creator.Paint("Cherry", x, y);
    CHECK(creator.Saved(x, y) == "fruit=0");
    CHECK(creator.heard == "");
}

TEST_CASE("a cell that comes back shows what it will be saved with") {
    Creator creator;
    creator.Paint("Bomb2", 4, 4);
    creator.Paint("Birth", 4, 4);
    creator.Paint("Cell", 4, 4);
    const CreatorSlot& cell = *creator->CellOf(4, 4);
    CHECK((!cell.Slot()->GetChip() && !cell.object->FindBelow("BurnPoint_4x4")));
    creator.Paint("Cell", 4, 4);
    CHECK((cell.Slot()->GetChip() && cell.object->FindBelow("BurnPoint_4x4")));
    CHECK(creator.Saved(4, 4) == "birth=true fruit=23 bombPower=3");
    CHECK(creator.heard == "");
}

TEST_CASE("whatever two brushes leave in a cell, the saved level shows it again") {
    static constexpr const char* kBrushes[] = {"Cell", "Empty", "Birth", "WallRight", "Water", "Cherry", "AnyFruit", "Acorn", "Jam", "Cap", "Bomb1", "Rainbow", "Crate", "Stone", "NoBlock",
                                               "Grass", "Earth", "EarthCoins", "BedLemon", "LizardApple", "Portal"};
    Creator creator;
    std::vector<std::pair<const char*, const char*>> pairs;
    for (const char* first : kBrushes)
        for (const char* second : kBrushes) pairs.emplace_back(first, second);
    constexpr int kColumns = 5, kRows = 4;   // with a cell between two
    for (size_t done = 0; done < pairs.size(); done += kColumns * kRows) {
        creator->ClearLevel();
        std::vector<std::string> painted;
        const auto count = static_cast<int>(std::min<size_t>(kColumns * kRows, pairs.size() - done));
        for (int i = 0; i < count; ++i)
            for (const char* brush : {pairs[done + i].first, pairs[done + i].second}) creator.Paint(brush, 1 + i % kColumns * 2, 1 + i / kColumns * 2);
        for (int i = 0; i < count; ++i) painted.push_back(creator.Seen(1 + i % kColumns * 2, 1 + i / kColumns * 2));
        REQUIRE(creator->SaveLevel(901));
        REQUIRE(creator->LoadLevel(901));
        for (int i = 0; i < count; ++i) {
            CAPTURE(std::string(pairs[done + i].first));
            CAPTURE(std::string(pairs[done + i].second));
            CHECK(creator.Seen(1 + i % kColumns * 2, 1 + i / kColumns * 2) == painted[i]);
        }
    }
    CHECK(creator.heard == "");
}

TEST_CASE("a belt that is drawn on after the level was loaded goes on where it ended") {
    Creator creator;
    for (int x = 2; x <= 7; ++x) creator.Paint("Belt", x, 3);
    creator.Paint("Line2", 2, 3);
    creator.Paint("Line2", 4, 3);
    REQUIRE(creator->SaveLevel(901));
    REQUIRE(creator->LoadLevel(901));
    for (int x = 5; x <= 7; ++x) creator.Paint("Belt", x, 3);   // those without a line are not in the file
    creator.Paint("Line2", 5, 3);
    creator.Paint("Line2", 7, 3);
    CHECK(creator.Saved(4, 3) == "streamNum=2 streamLenght=3 streamCel=true");
    CHECK(creator.Saved(5, 3) == "streamNum=2 streamLenght=4 streamCel=true");
}

TEST_CASE("belts, portals and pictures reach over several cells") {
    Creator creator;
    for (int x = 2; x <= 6; ++x) creator.Paint("Belt", x, 3);
    creator.Paint("Belt", 6, 4);
    creator.Paint("Line2", 2, 3, 2);   // from a cell to itself there is no way
    creator.Paint("Line2", 2, 3);
    creator.Paint("Line2", 6, 3);
    CHECK(creator.Saved(2, 3) == "streamNum=2 streamLenght=1 streamCel=true");
    CHECK(creator.Saved(6, 3) == "streamNum=2 streamLenght=5 streamCel=true");
    creator.Paint("LineLock", 4, 3);
    CHECK(creator.Saved(4, 3) == "fruit=21 streamNum=2 streamLenght=3 bombPower=1");
    creator.Paint("LineLock", 4, 3);
    CHECK(creator.Saved(4, 3) == "streamNum=2 streamLenght=3 streamCel=true");
    creator.Paint("Belt", 3, 3);   // without one of its cells there is no line
    CHECK(creator.Saved(6, 3) == "");
    CHECK(creator->GetTransporters(6, 3) == 1);

    creator.Paint("Empty", 5, 3);
    creator.Paint("Belt", 9, 3);
    CHECK((creator->GetTransporters(5, 3) == 0 && creator->GetTransporters(9, 3) == 1));
    REQUIRE(creator->SaveLevel(901));   // no line runs there, so it is not in the file
    CHECK(creator->GetTransporters(9, 3) == 0);

    creator.Paint("Portal", 0, 0);
    creator.Paint("Portal", 0, 8, 2);
    creator.Paint("Portal", 1, 0);
    creator.Paint("PortalPair", 0, 0);
    creator.Paint("PortalPair", 1, 0);   // of the same kind
    creator.Paint("PortalPair", 0, 8);
    CHECK((creator.Saved(0, 0) == "rabbitHole=1" && creator.Saved(0, 8) == "rabbitHole=-1" && creator->portalsKey == 1));
    creator.Paint("Portal", 1, 8, 2);
    creator.Paint("PortalPair", 1, 8);
    creator.Paint("PortalPair", 1, 0);
    CHECK((creator.Saved(1, 0) == "rabbitHole=2" && creator.Saved(1, 8) == "rabbitHole=-2"));

    creator.Paint("Basket", 5, 0);
    CHECK(creator.Saved(5, 0) == "collector=true");
    CHECK(creator.heard == "");

    creator.Paint("Picture2", 8, 5);   // four cells wide, on a board that ends after three
    CHECK(creator.heard.find("Can't place hiddenObject") != std::string::npos);
    creator.Paint("Picture2", 7, 5);
    creator.Paint("Picture0", 8, 6);
    CHECK(creator.heard.find("Has hidden object in slots") != std::string::npos);
    creator.Paint("Cell", 2, 2);       // is none any more
    creator.Paint("Picture0", 1, 2);   // would lie on it
    creator->UpdateFieldData();
    REQUIRE(creator->fieldData.photoFragments.size() == 1);
    CHECK((creator->fieldData.photoFragments[0].x == 7 && creator->fieldData.photoFragments[0].type == 2));
    creator.Paint("NoPicture", 10, 6);
    creator->UpdateFieldData();
    CHECK(creator->fieldData.photoFragments.empty());
}

TEST_CASE("the desk asks before work is lost") {
    Creator creator;
    UICreatorWindow& window = creator.Window();
    for (const char* number : {"", "x7", "-7", "+7"}) {
        creator.Write("Level", number);
        window.LoadLevel();
        CHECK(creator.IsAsked());
        window.DoModalAction();
        CHECK_FALSE(creator.IsAsked());
    }
    creator.Write("Level", "999");
    window.LoadLevel();   // there is none
    CHECK(creator.IsAsked());
    window.CloseModal();

    creator.Write("Level", "7");
    window.LoadLevel();
    CHECK_FALSE(creator.IsAsked());
    CHECK(LevelLoadController::currLevelBalance->levelId == "st007");
    CHECK(creator.Shown("Moves") == std::to_string(LevelLoadController::currLevelBalance->steps));
    creator.Paint("Cherry", 3, 3);
    window.LoadLevel();
    CHECK(creator.IsAsked());
    window.CloseModal();
    CHECK(creator->Ischanged);
    window.SaveLevel();
    window.DoModalAction();
    CHECK_FALSE(creator->Ischanged);
    CHECK(creator.Saved(3, 3) == "fruit=0");

    // Under the number of another level, even a board that was only looked at would take its place.
    const std::string other = Files::Read(creator.FileOf(8)).bytes;
    creator.Write("Level", "8");
    window.SaveLevel();
    CHECK(creator.IsAsked());
    window.CloseModal();
    CHECK(Files::Read(creator.FileOf(8)).bytes == other);
    window.SaveLevel();
    window.DoModalAction();
    CHECK(Files::Read(creator.FileOf(8)).bytes != other);
    window.SaveLevel();   // now it is that level
    CHECK_FALSE(creator.IsAsked());

    // Moves or a clock, and the clock wins. A number that is none changes nothing.
    struct Row {
        const char *moves, *time;
        int savedMoves, savedTime;
    };
    for (auto [moves, time, savedMoves, savedTime] : {Row{"25", "60", 0, 60}, {"25", "0", 25, 0}, {"0", "0", 25, 0}, {"many", "9", 25, 0}}) {
        creator.Write("Moves", moves);
        creator.Write("Time", time);
        creator->UpdateFieldData();
        CHECK((LevelLoadController::currLevelBalance->steps == savedMoves && LevelLoadController::currLevelBalance->time == savedTime));
    }
}

TEST_CASE("a changed row is all that changes in the table") {
    Creator creator(7);
    const std::string table = creator.folder + "/Match3Levels.xml";
    auto lines = [&] {
        std::istringstream text(Files::Read(table).bytes);
        std::vector<std::string> found;
        for (std::string line; std::getline(text, line);) found.push_back(line);
        return found;
    };
    const std::vector<std::string> before = lines();
    creator.Write("Moves", "35");
    REQUIRE(creator->SaveLevel(7));
    const std::vector<std::string> after = lines();
    REQUIRE(after.size() == before.size());
    int changed = 0;
    for (size_t i = 0; i < after.size(); ++i) changed += after[i] != before[i];
    CHECK(changed == 1);
    REQUIRE(creator->SaveLevel(351));   // and a new one all that comes
    CHECK(lines().size() == before.size() + 1);
    CHECK(creator.heard == "");
}

TEST_CASE("a new level gets its row, its goals and what comes in") {
    Creator creator;
    UICreatorWindow& window = creator.Window();
    creator.Write("Level", "350");
    creator.Write("Moves", "22");
    SceneObject* goal = window.object->FindBelow("Goal 1");
    goal->Child("What/Input")->Get<UIInputField>()->SetText("1");
    goal->Child("Count/Input")->Get<UIInputField>()->SetText("15");
    window.SaveLevel();
    CHECK(creator.IsAsked());   // numbers are work, too
    window.DoModalAction();
    REQUIRE(creator->LoadLevel(350));
    CHECK(LevelLoadController::currLevelBalance->levelId == "st350");
    CHECK(LevelLoadController::currLevelBalance->steps == 22);
    CHECK((creator->fieldData.goal1.colorId == 1 && creator->fieldData.goal1.count == 15));
    CHECK(creator->fieldData.goal2.count == 0);
    CHECK(creator->fieldData.fruits.size() == 5);

    REQUIRE(creator->LoadLevel(8));   // saved as another level it does not take that one's name away
    CHECK(creator->SaveLevel(350));
    REQUIRE(creator->LoadLevel(8));
    CHECK(LevelLoadController::currLevelBalance->levelId == "st008");
    CHECK(creator.heard == "");
}
