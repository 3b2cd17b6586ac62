#include "engine/base/Xml.h"

#include <doctest/doctest.h>

#include "engine/base/Describe.h"

namespace {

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

struct Mistakes : Reading {
    std::string all;
    Mistakes() { strict = true; }
    void Report(int line, const std::string& mistake) override { all += std::to_string(line) + ": " + mistake + "\n"; }
};

}   // namespace

DESCRIBE(Crop) {
    type.Value("Carrot", Crop::Carrot);
    type.Value("Beet", Crop::Beet);
}
DESCRIBE(Bed) {
    type.Field("plant", &Bed::plant).Attribute("id");
    type.Field("wet", &Bed::wet).Attribute("wet");
    type.Field("depth", &Bed::depth).Attribute("depth").AlwaysWritten();
    type.Field("sign", &Bed::sign).Attribute("sign");
}
DESCRIBE(Row) { type.Field("beds", &Row::beds).Element("Bed"); }
DESCRIBE(Garden) {
    type.Field("crop", &Garden::crop);
    type.Field("owner", &Garden::owner);
    type.Field("rows", &Garden::rows).Element("Row");
    type.Field("wanted", &Garden::wanted).Element("crop").Within("Wanted");
    type.Field("spare", &Garden::spare).Element("Spare");
    type.Field("visits", &Garden::visits).NotInXml();
}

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
    CHECK(ToXml(garden, "root").Write() == kGarden);

    auto root = Xml::Parse(kGarden);
    REQUIRE(root);
    Garden read;
    Mistakes mistakes;
    ReadXml(*root, read, mistakes);
    CHECK(mistakes.all == "");
    CHECK(read.visits == 0);
    CHECK(ToXml(read, "root").Write() == kGarden);
}

TEST_CASE("what an XML file lacks keeps its value, and what is wrong there has a line") {
    auto root = Xml::Parse("<Level note='' >\n<New a='1'><Row/></New><Row><Bed/><Other/>\n<Bed id='many' wet='TRUE' sign=''/></Row><crop>Rye</crop></Level>");
    REQUIRE(root);
    CHECK(root->Attribute("note")->empty());
    CHECK_FALSE(root->Attribute("name"));
    Garden read;
    read.owner = "Brambu";
    Mistakes mistakes;
    ReadXml(*root, read, mistakes);
    CHECK(read.owner == "Brambu");
    REQUIRE(read.rows.size() == 1);
    REQUIRE(read.rows[0].beds.size() == 2);
    CHECK(read.rows[0].beds[0].plant == -1);
    CHECK(read.rows[0].beds[0].depth == 0.5f);
    CHECK(read.rows[0].beds[1].plant == -1);
    CHECK(read.rows[0].beds[1].wet);
    CHECK(mistakes.all == "3: Crop has no value 'Rye'\n3: 'id' must be a number or a truth value\n");
}

TEST_CASE("broken XML is refused with its line") {
    std::string deep;
    for (int i = 0; i < 100000; ++i) deep += "<a>";
    for (int i = 0; i < 100000; ++i) deep += "</a>";
    struct Case { std::string text, error; };
    for (auto& [text, error] : {Case{"", "line 1: "}, Case{"<a>\n<b></a>", "line 2: "}, Case{"<!-- nobody -->", "line 1: "},
                                Case{deep, "line 1: Elements within"}}) {
        CAPTURE(text.substr(0, 20));
        std::string why;
        CHECK_FALSE(Xml::Parse(text, &why));
        CHECK(why.starts_with(error));
    }
}
