/*
 * Checks the mapping between described C++ records and XML text, and the parser beneath it. The
 * DESCRIBE blocks say which fields become attributes, elements or lists. Xml::Write follows them
 * to give text that must equal kGarden to the character, and Xml::Read fills a record from the
 * same text. The later cases feed in incomplete and broken text, to see what stays untouched, what
 * is logged and what is refused.
 */
#include "engine/base/Xml.h"

#include <doctest/doctest.h>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

namespace {

// The numbers have a gap, so a value stored by its position in the list would not come back as
// Beet.
enum class Crop { Carrot, Beet = 4 };
struct Bed {
    int plant = -1;
    bool wet = false;
    float depth = 0.5f;
    std::string sign;
};
struct Row {
    std::vector<Bed> beds;
};
struct Garden {
    Crop crop = Crop::Carrot;
    std::string owner;
    std::vector<Row> rows;
    std::vector<Crop> wanted;
    Bed spare;
    int visits = 0;
};

}   // namespace

DESCRIBE(Crop) {
    type.Value("Carrot", Crop::Carrot);
    type.Value("Beet", Crop::Beet);
}
DESCRIBE(Bed) {
    // An attribute equal to its default is left out on writing: a bed with plant -1 has no id in
    // kGarden. depth has no default, so it stands there even at 0.5.
    type.Field<&Bed::plant>().Attribute("id").Default("-1");
    type.Field<&Bed::wet>().Attribute().Default("false");
    type.Field<&Bed::depth>().Attribute();
    type.Field<&Bed::sign>().Attribute().Default("");
}
DESCRIBE(Row) { type.Field<&Row::beds>().Items("Bed"); }
DESCRIBE(Garden) {
    type.Fields<&Garden::crop, &Garden::owner>();
    // Without an Xml name the rows lie directly in the root, one <Row> each, while the wanted
    // crops below get a <Wanted> element around them.
    type.Field<&Garden::rows>().Items("Row");
    type.Field<&Garden::wanted>().Xml("Wanted").Items("crop", true);
    type.Field<&Garden::spare>().Xml("Spare");
    type.Field<&Garden::visits>().NotSaved();
}

// Compared as a whole, so the indentation, the order of the fields and the line break after
// </root> count too.
static const char* const kGarden = R"(<?xml version="1.0" encoding="UTF-8"?>
<root>
  <crop>Beet</crop>
  <owner>Лола &amp; &lt;Brambu&gt; </owner>
  <Row>
    <Bed depth="0.5" />
    <Bed id="7" wet="true" depth="1.25" sign="&quot;a&quot;" />
  </Row>
  <Row />
  <Wanted>
    <crop>Carrot</crop>
    <crop>Beet</crop>
  </Wanted>
  <Spare depth="0.5" />
</root>
)";

TEST_CASE("a record goes into an XML file and comes back") {
    Garden garden;
    garden.crop = Crop::Beet;
    garden.owner = "Лола & <Brambu> ";
    garden.rows = {{{{}, {7, true, 1.25f, "\"a\""}}}, {}};
    garden.wanted = {Crop::Carrot, Crop::Beet};
    garden.visits = 5;
    CHECK(Xml::Write(garden) == kGarden);

    Garden read;
    std::string mistake;
    REQUIRE(Xml::Read(kGarden, read, mistake));
    // The 5 visits were not written, so the new record keeps its own 0.
    CHECK(read.visits == 0);
    CHECK(Xml::Write(read) == kGarden);
    CHECK_FALSE(Xml::Read(kGarden, read, mistake, "Garden"));
    CHECK(mistake == "it begins with 'root' instead of 'Garden'");
}

TEST_CASE("what an XML file lacks keeps its value, and what is wrong there has a line") {
    Garden read;
    read.owner = "Brambu";
    std::string logged, mistake;
    Log::Print(false);
    int listener = Log::AddListener([&](const Log::Message& message) { logged += message.text + "\n"; });
    // Unknown elements are passed over with their contents: the Row inside New does not count,
    // which leaves one row. The log tells of the crop before the id, although the id stands first
    // in the text, because reading follows the order in which Garden describes its fields.
    REQUIRE(Xml::Read("<root>\n<New a='1'><Row/></New><Row><Bed/><Other/>\n<Bed id='many' wet='TRUE' sign=''/></Row><crop>Rye</crop></root>", read, mistake));
    Log::RemoveListener(listener);
    Log::Print(true);
    CHECK(read.owner == "Brambu");
    REQUIRE(read.rows.size() == 1);
    REQUIRE(read.rows[0].beds.size() == 2);
    CHECK(read.rows[0].beds[0].plant == -1);
    CHECK(read.rows[0].beds[0].depth == 0.5f);
    CHECK(read.rows[0].beds[1].plant == -1);
    CHECK(read.rows[0].beds[1].wet);
    CHECK(logged == "line 3: Crop has no value 'Rye'\nline 3: 'id' must be a number or a truth value\n");
}

TEST_CASE("an absent attribute is not an empty one; broken XML is refused with its line") {
    std::string mistake;
    auto root = Xml::Parse("<quests>\n<!-- spring --><day id=''/></quests>", mistake);
    REQUIRE(root);
    const XmlElement* day = root->Child("day");
    REQUIRE(day);
    CHECK(day->line == 2);
    CHECK(day->Attribute("id")->empty());
    CHECK_FALSE(day->Attribute("name"));
    CHECK_FALSE(day->Child("quest"));

    std::string deep;
    for (int i = 0; i < 100000; ++i) deep += "<a>";
    // 100000 elements within each other must run into a limit on depth; reading them by plain
    // recursion could use up the stack.
    for (int i = 0; i < 100000; ++i) deep += "</a>";
    struct Case {
        std::string text, mistake;
    };
    for (auto& [text, expected] : {Case{"", "line 1: "}, Case{"<a>\n<b></a>", "line 2: "}, Case{"<!-- nobody -->", "line 1: "},
                                   Case{deep, "line 1: Elements within"}}) {
        CAPTURE(text.substr(0, 20));
        CHECK_FALSE(Xml::Parse(text, mistake));
        CHECK(mistake.starts_with(expected));
    }
}
