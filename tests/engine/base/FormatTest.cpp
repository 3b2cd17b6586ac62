/*
 * Checks the text helpers with fixed inputs and exact results: filling numbered places, writing
 * numbers and dates, and searching with regular expressions. Much of it is about input that is
 * malformed or at an edge, where the result must be predictable and not a failure.
 */
#include <doctest/doctest.h>

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Regex.h"

TEST_CASE("texts with numbered places are filled; what is no place stays") {
    CHECK(FormatText("{1} of {0}, {0}", 7, "three") == "three of 7, 7");
    // "00" is a least width: 5 is filled up to 05, and 123 is not cut.
    CHECK(FormatText("{0:00}:{1:00}", 5, 123) == "05:123");
    CHECK(FormatText("{0:F2} {0:N0} {1:P0} {2}", -1234567.891, 0.5f, true) == "-1234567.89 -1,234,568 50% True");
    CHECK(FormatText("{0:00} {1:D3}", -5, -7) == "-05 -007");
    for (const char* odd : {"", "{", "}", "{}", "{3}", "{0", "{a}", "{0:X9}", "{99999999999}", "{{0}"}) {
        CAPTURE(odd);
        // In "{{0}" the first brace is plain text and the rest is a real place, so the 1 goes in
        // behind it.
        CHECK(FormatText(odd, 1) == (std::string(odd) == "{{0}" ? "{1" : odd));
    }
}

TEST_CASE("numbers and dates read the same everywhere") {
    CHECK(FormatText("{0} {1} {2} {3}", 1.99f, 15.f, 0.1 + 0.2, 12345678.f) == "1.99 15 0.3 1.234568E+07");
    CHECK(FormatNumber(0.00001f) == "1E-05");
    CHECK(FormatNumber(-0.0001) == "-0.0001");
    // Milliseconds since the start of 1970. The last three digits, 042, become 0420 with four
    // places.
    const int64_t leapDay = 1582979765042;
    CHECK(FormatDate(leapDay, "MM/dd/yyyy HH:mm:ss") == "02/29/2020 12:36:05");
    CHECK(FormatDate(leapDay, "yyyy-M-d, HH_mm_ss_ffff") == "2020-2-29, 12_36_05_0420");
    CHECK(FormatDate(-1, "yyyy-MM-dd HH:mm:ss.fff") == "1969-12-31 23:59:59.999");
}

TEST_CASE("regular expressions are searched anywhere, and a wrong one matches nothing") {
    Regex location("loc([\\d]*)def");
    CHECK(location.IsIn("my loc12def"));
    CHECK(location.Find("loc12def") == std::vector<std::string>{"loc12def", "12"});
    CHECK(location.Find("locdef") == std::vector<std::string>{"locdef", ""});
    CHECK(location.Find("park").empty());
    CHECK(Regex("").IsIn(""));
    CHECK(Regex("%(\\w+)%").Replace("Привет, %имя%! 5% %a%b%", [](auto& match) { return "<" + match[1] + ">"; }) == "Привет, <имя>! 5% <a>b%");
    // The pattern also matches nothing at all, so a dash goes before each letter and at the end.
    // The é takes two bytes in UTF-8 and must not be split between them.
    CHECK(Regex("x*").Replace("aé", [](auto&) { return "-"; }) == "-a-é-");
    Log::Print(false);
    Regex wrong("(");
    Log::Print(true);
    CHECK_FALSE(wrong.IsValid());
    CHECK_FALSE(wrong.IsIn("("));
}
