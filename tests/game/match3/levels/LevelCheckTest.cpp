/*
 * Feeds small levels written as JSON to FindMistakes and compares the complaints. Meadow reads a
 * sound level and then the changes over it, WithSigns puts up to three special cells into its
 * middle, and Complaints joins the answers to one text, which is empty when the level keeps the
 * rules. Since the bare meadow has no complaints, what a test hears comes from its own changes.
 * Cells are named by x and y from 0 at the lower left, while rows of text are counted from 1 at
 * the top. The tests go from single rules to the flow of fruit, the balance row and whole levels.
 */
#include <doctest/doctest.h>
#include <fmt/format.h>

#include "engine/base/Codec.h"
#include "game/match3/levels/LevelsBalance.h"
#include "game/match3/levels/check/LevelCheck.h"

namespace {

// JSON fields of a level, over those of a meadow that keeps all rules.
FieldData Meadow(const std::string& changes) {
    FieldData level;
    Reading reading;
    reading.strict = true;
    // Both texts are read into the same object, the meadow first, so a field named in changes
    // takes the place of the meadow's and the others keep their values.
    for (const std::string& fields : {std::string(R"({"rows": ["vvvvvvv", ".......", ".......", ".......", ".......", ".......", "......."],
             "fruits": [{"num": 0, "probability": 100}, {"num": 1, "probability": 100}, {"num": 2, "probability": 100}, {"num": 3, "probability": 100}],
             "goal1": {"colorId": 0, "count": 10}})"),
                                      "{" + changes + "}"}) {
        std::string mistake;
        ReadFields(*FindType(typeid(FieldData)), &level, Json::Parse(fields, &mistake), reading);
        // A slip in the JSON of a test ends that test here; otherwise it might be taken for a
        // complaint about the level.
        REQUIRE(mistake == "");
    }
    return level;
}

// x, and where they are needed y and z, stand in the middle of the meadow and mean what the test says.
FieldData WithSigns(const std::string& x, const std::string& y, const std::string& z, const std::string& more) {
    // Doubled braces are how fmt writes a single one. The comma is added only when fields follow,
    // or the JSON would be broken.
    auto sign = [](char letter, const std::string& fields) { return fmt::format(R"({{"sign": "{}"{}{}}})", letter, fields.empty() ? "" : ", ", fields); };
    return Meadow(fmt::format(R"("rows": ["vvvvvvv", ".......", ".......", "..xyz..", ".......", ".......", "......."], "signs": [{}, {}, {}]{}{})",
                              sign('x', x), sign('y', y), sign('z', z), more.empty() ? "" : ", ", more));
}

// 25 steps lie between the allowed 14 and 40 and the coins are above 0, so this row adds no
// complaint of its own.
const LevelBalance kRow{.steps = 25, .coins = 20};

// Writes one line for each mistake, as place, colon and reason, in the order in which they are
// found. A nullptr stands for a level that has no row in the balance table. Tests that compare the
// whole text also prove that nothing else was found.
std::string Complaints(const FieldData& level, const LevelBalance* row = &kRow) {
    std::string all;
    for (const LevelMistake& mistake : FindMistakes(level, row)) all += mistake.place + ": " + mistake.reason + "\n";
    return all;
}

}   // namespace

TEST_CASE("a level that breaks a rule is told so, with the cell or the field") {
    struct Row {
        // Only x and the complaint are given in each row; what is left out stays empty text, which
        // WithSigns turns into a plain cell or no further field.
        const char *x, *y = "", *z = "", *more = "";
        const char* complaint;
    };
    // This text ends right before the value of lawnmowerTargetColor, so that a number can be added
    // to it: 5 is a fruit the meadow does not have, 0 is the one its goal wants.
    const char *const kMower = R"("id": 29, "lawnmowerDirection": 3, "lawnmowerBottleCount": 5, "lawnmowerSpeed": 10, "lawnmowerTargetColor": )", *const kWantsMower = R"("goal2": {"colorId": 29, "count": 1})";
    // These strings need names, because the rows keep only pointers into them and the pointers
    // must stay good until the loop is done.
    const std::string hungry = std::string(kMower) + "5", greedy = std::string(kMower) + "0";
    // Some numbers come from the place of the cells. A large crate of width 6 at x 2 covers 2 to
    // 7, and the board ends at 6. A part of a photo covers its cell and the one to the right, so
    // parts at 2 3 and 3 3 meet in 3 3, and one at 6 3 would need 7 3. On a belt with places 1 and
    // 3 the gap is noticed at place 3, in cell 3 3.
    for (const Row& row : std::initializer_list<Row>{
             // cells
             {.x = R"("blockFull": true, "boxLevel": 1, "ladyBug": 2)", .complaint = "cell 2 3: it cannot hold a crate or stone and a bush"},
             {.x = R"("mud": 1, "isFruitBox": true)", .complaint = "it cannot hold a flowerbed and earth"},
             {.x = R"("yogurt": 1, "ladyBug": 1)", .more = R"("yogurt": {"count": 1})", .complaint = "honey and a bush cannot share it"},
             {.x = R"("ice": 4)", .complaint = "ice is 1 to 3 thick, not 4"},
             {.x = R"("ice": 1, "id": 1008, "colorBallColor": 1)", .complaint = "ice lies only on fruit"},
             {.x = R"("locks": 3)", .complaint = "there are ropes of 1 and 2, not of 3"},
             {.x = R"("locks": 1, "bombPower": 5)", .complaint = "ropes hold only fruit"},
             {.x = R"("blockFull": true)", .complaint = "boxLevel is 1 to 3, not 0"},
             {.x = R"("leaf": 1, "water": true)", .complaint = "nobody can mow the grass under what stays for ever"},
             {.x = R"("coins": 4, "mud": 1)", .complaint = "the earth hides 1 to 3 coins, not 4"},
             {.x = R"("coins": 1)", .complaint = "coins need earth"},
             {.x = R"("coins": 1, "mud": 1, "bombPower": 2)", .complaint = "the earth hides coins or something else"},
             {.x = R"("bombPower": 5, "mud": 1)", .complaint = "the earth hides bombs of 1 to 4, not 5"},
             {.x = R"("leaf": 1)", .more = R"("photoFragments": [{"x": 2, "y": 3}])", .complaint = "cell 3 3: there must be grass over a part of the photo"},
             {.x = R"("leaf": 1)", .y = R"("leaf": 1)", .z = R"("leaf": 1)", .more = R"("photoFragments": [{"x": 2, "y": 3}, {"x": 3, "y": 3}])", .complaint = "cell 3 3: two parts of photos lie here"},
             {.x = "", .more = R"("photoFragments": [{"x": 6, "y": 3}])", .complaint = "photoFragments: the part at 6 3 needs the cell 7 3"},
             {.x = "", .more = R"("rows": ["vvvvvvv", ".......", "......."], "signs": [{"sign": "_", "ice": 1}])", .complaint = "signs: '_' have a meaning of their own already"},
             // ways
             {.x = R"("rabbitHole": -1)", .complaint = "portal -1 needs exactly one portal 1"},
             {.x = R"("rabbitHole": -1)", .y = R"("rabbitHole": 1)", .complaint = "cell 3 3: the exit of a portal is the top of its column"},
             {.x = "", .more = R"("rows": ["vvvvvvv", "..._...", "...q...", ".......", "...p..."], "signs": [{"sign": "p", "rabbitHole": -1}, {"sign": "q", "rabbitHole": 1}])", .complaint = "cell 3 0: what falls into portal -1 comes back to it for ever"},
             {.x = R"("streamNum": 1, "streamLenght": 1)", .y = R"("streamNum": 1, "streamLenght": 3)", .complaint = "cell 3 3: belt 1 has no place 2"},
             {.x = R"("streamNum": 1, "streamLenght": 1)", .z = R"("streamNum": 1, "streamLenght": 2)", .complaint = "place 2 of belt 1 does not touch the one before it"},
             {.x = R"("streamNum": 1, "streamLenght": 1, "locks": 1)", .complaint = "no portal, block, honey or rope lies on a belt"},
             {.x = R"("streamNum": 1, "streamLenght": 1, "fruit": 32)", .complaint = "each place of a belt holds fruit at the start"},
             {.x = R"("id": 7)", .more = R"("jam": {"chance": 10, "max": 1, "total": 1})", .complaint = "cell 2 3: from here no way leads down to a basket"},
             {.x = R"("lizardBirth": true, "lizardColor": 1)", .more = R"("lizardSettings": {"lizardLevelTarget": 2, "maxOnField": 1})", .complaint = "a lizard climbs 5 rows or more"},
             {.x = "", .more = R"("lizardSettings": {"lizardLevelTarget": 2, "maxOnField": 1})", .complaint = "lizards need a cell with lizardBirth"},
             {.x = R"("id": 1014, "MoveDirection": 3)", .y = R"("MoveDirection": 4, "PantherTarget": true)", .complaint = "the panther's path runs in a circle"},
             {.x = R"("id": 1014, "MoveDirection": 3)", .complaint = "the panther needs a target"},
             {.x = R"("id": 1014, "MoveDirection": 0)", .y = R"("MoveDirection": 0, "PantherTarget": true)", .complaint = "the panther's path ends here, before it has come to all its cells"},
             {.x = R"("id": 1005, "width": 2, "height": 1, "pumpkinCapacity": 6)", .complaint = "cell 3 3: under a pumpkin it must be empty"},
             {.x = R"("fruit": 40, "boxLevel": 1, "width": 6, "height": 1)", .complaint = "the large crate reaches beyond the board, to 7 3"},
             // colours and machines
             {.x = R"("id": 1008, "colorBallColor": 5)", .complaint = "the ball wants fruit 5, which does not come into this level"},
             {.x = R"("id": 1001, "coloredItemTargetColors": "1, 2")", .complaint = "coloredItemTargetColors must be numbers with commas and no gaps"},
             {.x = hungry.c_str(), .more = kWantsMower, .complaint = "the mower wants fruit 5"},
             {.x = greedy.c_str(), .more = kWantsMower, .complaint = "the mower drinks fruit 0, which is a goal"},
             {.x = R"("fruit": 39, "bottleTargetColors": "1")", .complaint = "bottleCapacity must be above 0"},
             {.x = R"("isFruitBox": true, "fruit": 2)", .complaint = "a flowerbed throws a fruit that is wanted"},
             {.x = R"("id": 1002)", .complaint = "the riddle chest needs riddleBoxItems"},
             {.x = R"("id": 1002, "riddleBoxItems": [{"itemId": 7, "weight": 1}])", .complaint = "a riddle chest cannot throw 7"},
             // goals
             {.x = "", .more = R"("goal2": {"colorId": 0, "count": 5})", .complaint = "goal2: 0 is wanted twice"},
             {.x = "", .more = R"("goal2": {"colorId": 4, "count": 5})", .complaint = "goal2: fruit 4 is wanted and does not come into this level"},
             {.x = "", .more = R"("goal2": {"colorId": 1011, "count": 1})", .complaint = "nobody reports 1011"},
             {.x = R"("yogurt": 1)", .more = R"("goal2": {"colorId": 16, "count": 1}, "yogurt": {"count": 1})", .complaint = "16 makes its goal itself"},
             {.x = R"("yogurt": 1)", .complaint = "yogurt: count is 0, and 1 cells hold honey"},
             {.x = R"("locks": 1)", .y = R"("locks": 2)", .more = R"("goal2": {"colorId": 30, "count": 2})", .complaint = "2 ropes of 1 are wanted, and there are 1"},
             {.x = R"("ladyBug": 3)", .more = R"("goal2": {"colorId": 13, "count": 4})", .complaint = "4 berries are wanted, and there are 3"},
             {.x = R"("fruit": 39, "bottleCapacity": 5, "bottleTargetColors": "1,2")", .more = R"("goal2": {"colorId": 39, "count": 3})", .complaint = "3 colours of bottles are wanted, and there are 2"},
             {.x = "", .more = R"("goal1": {"count": 0})", .complaint = "a level has 1 to 3 goals"},
             {.x = "", .more = R"("collectibleItems": [{"id": 1008}])", .complaint = "only 1006, 1007 and 1010 come in this way"},
             // supply
             {.x = "", .more = R"("fruits": [{"num": 0, "probability": 100}, {"num": 1, "probability": 20}, {"num": 2, "probability": 100}, {"num": 3, "probability": 100}])", .complaint = "the weight of 1 is 20"},
             {.x = "", .more = R"("fruits": [{"num": 0, "probability": 100}, {"num": 1, "probability": 100}])", .complaint = "4 to 6 kinds come into a level, not 2"},
             {.x = "", .more = R"("nuts": {"chance": 40, "max": 2})", .complaint = "the chances of all extras"},
         }) {
        const std::string complaints = Complaints(WithSigns(row.x, row.y, row.z, row.more));
        CAPTURE(complaints);
        // Looks for the complaint anywhere in the text, since one wrong field can break several
        // rules at once. A row therefore proves that its rule speaks, not that the others are
        // silent.
        CHECK_MESSAGE(complaints.find(row.complaint) != std::string::npos, row.complaint);
    }
}

// Crates count as closed here, so fruit must find its way round them. Two crates side by side
// leave a way, and the cells below are filled from the side; a whole row of them cuts off all that
// lies beneath, first noticed at 3 1. Behind the empty row only the portal's exit in column 3
// brings fruit, so 0 2 stays without.
TEST_CASE("fruit reaches every open cell while all is shut, and there is something to swap") {
    struct Row {
        const char *rows, *complaint;
    };
    // Begins with a comma because it is set behind the rows. All boards share these signs, whether
    // they use them or not.
    const std::string signs = R"(, "signs": [{"sign": "k", "blockFull": true, "boxLevel": 1}, {"sign": "i", "ice": 1}, {"sign": "p", "rabbitHole": -1}, {"sign": "q", "rabbitHole": 1}])";
    for (auto [rows, complaint] : {
             Row{R"("vvvvvvv", ".......", ".......", "..kk...", ".......", ".......")", ""},   // round the corner
             Row{R"("vvvvvvv", ".......", ".......", "kkkkkkk", ".......", "iiiiiii")", "cell 3 1: no new fruit gets here"},
             Row{R"("vvvvvvv", "...p...", "       ", "...q...", ".......", ".......")", "cell 0 2: no new fruit gets here"},   // only below the exit
             Row{R"("vv", "..")", "3 swaps should be possible at the start"},
             Row{R"("vvvvvvvvvv", "..........")", "the board is 10 x 2"},
             Row{R"("vvvvvvv", "......", ".......")", "row 2 has 6 cells, the first one 7"},
         }) {
        const std::string complaints = Complaints(Meadow(fmt::format("\"rows\": [{}]{}", rows, signs)));
        CAPTURE(rows);
        CAPTURE(complaints);
        // An empty complaint asks for more than the others do: the whole text must be empty, while
        // a written one only has to occur in it.
        CHECK((*complaint ? complaints.find(complaint) != std::string::npos : complaints.empty()));
    }
    // An unknown sign is refused while the level is being read, so it throws and never gets as far
    // as FindMistakes.
    CHECK_THROWS_WITH(Meadow(R"("rows": ["v?"])"), "nobody knows the signs '?'");
}

TEST_CASE("each level has a row with coins, and moves or time within reason") {
    const FieldData meadow = Meadow("");
    // The base of the other tests: the meadow alone must give no complaint, or a complaint found
    // there could not be put down to the change.
    CHECK(Complaints(meadow) == "");
    CHECK(Complaints(meadow, nullptr) == "row: the level has none in Match3Levels.xml\n");
    struct Row {
        int steps, time, coins;
        const char* complaint;
    };
    // The limits themselves are tried from both sides: 14 steps and 60 of time pass, 41 and 59 do
    // not. A row needs only one of the two, so 0 steps are fine when there is time. With neither,
    // the complaint is about steps; with a time that is too short, only about the time.
    for (auto [steps, time, coins, complaint] : {Row{14, 0, 20, ""}, Row{0, 60, 20, ""}, Row{25, 0, 0, "row: a won level pays coins\n"},
                                                 Row{41, 0, 20, "row: steps are 41, and must be 14 to 40\n"}, Row{0, 0, 20, "row: steps are 0, and must be 14 to 40\n"},
                                                 Row{0, 59, 20, "row: time is 59, and must be 60 or more\n"}}) {
        LevelBalance row{.steps = steps, .time = time, .coins = coins};
        CHECK(Complaints(meadow, &row) == complaint);
    }
    // Has a time and no steps, which is enough for the meadow itself, so the single complaint is
    // about the cell that counts moves.
    LevelBalance timed{.time = 80, .coins = 20};
    CHECK(Complaints(WithSigns(R"("id": 8, "countFreeMoves": 5)", "", "", ""), &timed) == "cell 2 3: caps, lizards and ice bombs count moves, and this level has a clock\n");
}

TEST_CASE("levels with pieces that are still to come keep the rules") {
    // honey in the middle of a hive; a station with a turntable and portals; a gate with crates and a torn photo
    for (const char* level : {
             R"("rows": ["  vvvvv  ", " vvvvvvv ", "vvvDvvvvv", ".DD.hh...", "...hhh...", "....hh...", " ....... ", "  .....  "],
                "signs": [{"sign": "h", "yogurt": 1}], "goal1": {"colorId": 3, "count": 16}, "yogurt": {"count": 7})",
             R"("rows": ["vvvvvvv", "..abc..", "..h.d..", "..gfe..", ".p.q.r.", "       ", " x y z ", "..ooo..", "..ooo.."],
                "signs": [{"sign": "a", "streamNum": 1, "streamLenght": 1}, {"sign": "b", "streamNum": 1, "streamLenght": 2},
                          {"sign": "c", "streamNum": 1, "streamLenght": 3}, {"sign": "d", "streamNum": 1, "streamLenght": 4},
                          {"sign": "e", "streamNum": 1, "streamLenght": 5}, {"sign": "f", "streamNum": 1, "streamLenght": 6},
                          {"sign": "g", "streamNum": 1, "streamLenght": 7}, {"sign": "h", "streamNum": 1, "streamLenght": 8},
                          {"sign": "p", "rabbitHole": -1}, {"sign": "q", "rabbitHole": -2}, {"sign": "r", "rabbitHole": -3},
                          {"sign": "x", "rabbitHole": 1}, {"sign": "y", "rabbitHole": 2}, {"sign": "z", "rabbitHole": 3}, {"sign": "o", "leaf": 1}],
                "goal1": {"colorId": 3, "count": 18}, "goal2": {"colorId": 18, "count": 6})",
             R"("rows": ["vvvv vvvv", ".... ....", ".oo. .oo.", "....|....", "..k.k.k..", ".... ....", ".pp. .pp.", ".... ...."],
                "signs": [{"sign": "o", "leaf": 1}, {"sign": "p", "leaf": 2}, {"sign": "k", "blockFull": true, "boxLevel": 1}],
                "photoFragments": [{"x": 1, "y": 5}, {"x": 6, "y": 5}, {"x": 1, "y": 1}, {"x": 6, "y": 1}])"})
        CHECK(Complaints(Meadow(level)) == "");
}
