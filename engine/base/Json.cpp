/*
 * Reads JSON text into a tree of Json values and writes such a tree back. Parse lets rapidjson
 * walk over a LineStream and call JsonBuilder for each piece; the builder hangs every value under
 * the innermost open bracket and notes its line. Lists and objects both keep their children in
 * `items`, and an object's child carries its key as its own name. The As methods convert leniently
 * and fall back on the caller's value, while looking up something absent gives the shared
 * kNothing, so lookups can be chained without checks.
 */
#include "engine/base/Json.h"

#include <fmt/format.h>
#include <rapidjson/error/en.h>
#include <rapidjson/reader.h>

#include <algorithm>
#include <cerrno>
#include <cmath>
#include <cstdlib>
#include <iterator>
#include <limits>
#include <utility>

#include "engine/base/Format.h"

namespace {

// Counts lines while the reader walks through the text.
struct LineStream {
    using Ch = char;
    // The source need not end with a zero byte, so the end is kept as a pointer and Peek reports
    // '\0' there, which the reader takes for the end of the text.
    const char* at;
    const char* end;
    const char* begin;
    int line = 1;

    Ch Peek() const { return at < end ? *at : '\0'; }
    Ch Take() {
        if (at >= end) return '\0';
        if (*at == '\n') ++line;
        return *at++;
    }
    size_t Tell() const { return static_cast<size_t>(at - begin); }
    // The reader's stream type asks for these writing calls; they matter only when parsing in
    // place, which is not done here.
    Ch* PutBegin() { return nullptr; }
    void Put(Ch) {}
    void Flush() {}
    size_t PutEnd(Ch*) { return 0; }
};

// One object for all failed lookups. Has compares with its address, so lookups must return this
// very object, not a copy.
const Json kNothing;
constexpr size_t kDeepest = 500;   // whoever walks through a document uses the stack; none of ours comes near

}   // namespace

struct JsonBuilder {
    const LineStream& stream;
    Json root;
    // The path of open brackets, outermost first. The pointers lead into the parents' `items`;
    // they stay valid because only the innermost one receives values, so no list grows while a
    // child of it is open.
    std::vector<Json*> open;
    std::string key;
    bool isTooDeep = false;

    bool Place(Json value) {
        value.line = stream.line;
        if (open.empty()) {
            root = std::move(value);
            return true;
        }
        // Within a list the key is empty, so the item has no name.
        value.name = std::move(key);
        key.clear();
        open.back()->items.push_back(std::move(value));
        return true;
    }
    bool Open(Json value) {
        // Returning false makes the reader stop; the flag tells Parse why, since the reader itself
        // only knows that it was stopped. 500 open brackets are accepted, the next is not.
        isTooDeep = open.size() == kDeepest;
        if (isTooDeep) return false;
        Place(std::move(value));
        // Taken after Place, because the value's final address exists only then.
        open.push_back(open.empty() ? &root : &open.back()->items.back());
        return true;
    }
    bool Close() {
        open.pop_back();
        return true;
    }

    bool Null() { return Place({}); }
    bool Bool(bool value) { return Place(value); }
    // It has the form of a number and ends with a zero byte. The reader's own conversion makes 4.7e80 of 0e99.
    bool RawNumber(const char* text, unsigned, bool) {
        char* end = nullptr;
        // strtoll sets errno on overflow but does not reset it. "12" is read to its end and stays
        // whole; "1.5" stops at the point and 9223372036854775808 overflows, so both become real.
        errno = 0;
        int64_t whole = std::strtoll(text, &end, 10);
        return *end == '\0' && errno == 0 ? Place(whole) : Place(std::strtod(text, nullptr));
    }
    bool Int(int) { return false; }   // these are not used
    bool Uint(unsigned) { return false; }
    bool Int64(int64_t) { return false; }
    bool Uint64(uint64_t) { return false; }
    bool Double(double) { return false; }
    bool String(const char* text, unsigned length, bool) { return Place(std::string(text, length)); }
    bool Key(const char* text, unsigned length, bool) {
        // Waits for the value that follows. Place takes it away when a nested bracket opens, so
        // the keys inside cannot overwrite it.
        key.assign(text, length);
        return true;
    }
    bool StartObject() { return Open(Json::Object()); }
    bool EndObject(unsigned) { return Close(); }
    bool StartArray() { return Open(Json::List()); }
    bool EndArray(unsigned) { return Close(); }
};

Json Json::Parse(std::string_view source, std::string* error) {
    // Skips the UTF-8 byte order mark that some editors put in front.
    if (source.starts_with("\xEF\xBB\xBF")) source.remove_prefix(3);
    LineStream stream{source.data(), source.data() + source.size(), source.data()};
    JsonBuilder builder{stream, {}, {}, {}};
    rapidjson::Reader reader;
    // Content may have comments and commas after the last item. Numbers arrive as text, which
    // sends them to RawNumber.
    constexpr unsigned flags = rapidjson::kParseTrailingCommasFlag | rapidjson::kParseCommentsFlag |
                               rapidjson::kParseNumbersAsStringsFlag | rapidjson::kParseNanAndInfFlag |
                               rapidjson::kParseIterativeFlag;   // a deep document must not end the stack
    auto result = reader.Parse<flags>(stream, builder);
    if (!result) {
        if (error) {
            auto upTo = source.substr(0, std::min(result.Offset(), source.size()));
            *error = fmt::format("line {}: {}", 1 + std::count(upTo.begin(), upTo.end(), '\n'),
                                 builder.isTooDeep ? "Brackets within brackets without end" : rapidjson::GetParseError_En(result.Code()));
        }
        // The same value as for the text "null"; only a filled `error` tells a failure from it. On
        // success `error` is left untouched.
        return {};
    }
    return std::move(builder.root);
}

bool Json::AsBool(bool otherwise) const {
    switch (kind) {
        case Kind::Bool:
        // Bool keeps its value in `whole`, as 0 or 1.
        case Kind::Whole: return whole != 0;
        case Kind::Real: return real != 0;
        case Kind::Text: {
            const std::string lower = InLowerCase(text);
            if (lower == "true" || lower == "1") return true;
            if (lower == "false" || lower == "0") return false;
            return otherwise;
        }
        default: return otherwise;
    }
}

int64_t Json::AsWhole(int64_t otherwise) const {
    if (kind == Kind::Bool || kind == Kind::Whole) return whole;
    // NaN marks "no number" here, since any ordinary number could be a real value. A text such as
    // "12.7" passes through and is cut to 12.
    double number = AsReal(std::numeric_limits<double>::quiet_NaN());
    if (std::isnan(number)) return otherwise;
    // Just below 2^63, so that the cast of a huge or infinite number cannot overflow.
    constexpr double limit = 9.2233720368547e18;
    return static_cast<int64_t>(std::clamp(number, -limit, limit));
}

int Json::AsInt(int otherwise) const {
    constexpr int64_t low = std::numeric_limits<int>::min(), high = std::numeric_limits<int>::max();
    // Too large numbers stop at the edge instead of wrapping round: 3000000000 becomes 2147483647.
    return static_cast<int>(std::clamp(AsWhole(otherwise), low, high));
}

double Json::AsReal(double otherwise) const {
    if (kind == Kind::Bool || kind == Kind::Whole) return static_cast<double>(whole);
    if (kind == Kind::Real) return real;
    // An empty text needs its own test: strtod would stop at once on the zero byte, which below
    // looks like a number read to its end.
    if (kind != Kind::Text || text.empty()) return otherwise;
    char* end = nullptr;
    double number = std::strtod(text.c_str(), &end);
    // The whole text has to be a number: "12px" gives `otherwise`, not 12.
    return end && *end == '\0' ? number : otherwise;
}

std::string Json::AsText(std::string_view otherwise) const {
    switch (kind) {
        case Kind::Text: return text;
        case Kind::Bool: return whole ? "true" : "false";
        case Kind::Whole:
        case Kind::Real: return Write();
        default: return std::string(otherwise);
    }
}

const Json& Json::operator[](size_t index) const { return index < items.size() ? items[index] : kNothing; }

const Json& Json::operator[](std::string_view key) const {
    if (kind != Kind::Object) return kNothing;
    // The first match wins. Parse keeps repeated keys, so a later one is found only by walking
    // through the items.
    for (const Json& item : items)
        if (item.name == key) return item;
    return kNothing;
}

// A key whose value is null counts as present.
bool Json::Has(std::string_view key) const { return &(*this)[key] != &kNothing; }

Json& Json::Add(Json value) {
    if (kind != Kind::List) *this = List();
    value.name.clear();
    return items.emplace_back(std::move(value));
}

Json& Json::Set(std::string_view key, Json value) {
    if (kind != Kind::Object) {
        // Becoming an object overwrites everything, including the name under which the parent
        // finds this value, so that is carried over.
        std::string ownName = std::move(name);
        *this = Object();
        name = std::move(ownName);
    }
    // Set before the search, because the assignment below replaces the whole item, its name too. A
    // replaced item keeps its position.
    value.name = key;
    for (Json& item : items)
        if (item.name == key) return item = std::move(value);
    return items.emplace_back(std::move(value));
}

void Json::Remove(std::string_view key) {
    // Takes out every item of that name, repeated ones included.
    std::erase_if(items, [&](const Json& item) { return item.name == key; });
}

void AppendJsonText(std::string& out, std::string_view text) {
    out += '"';
    for (char c : text) {
        switch (c) {
            case '"': out += "\\\""; break;
            case '\\': out += "\\\\"; break;
            case '\n': out += "\\n"; break;
            case '\r': out += "\\r"; break;
            case '\t': out += "\\t"; break;
            default:
                if (static_cast<unsigned char>(c) < 0x20)
                    fmt::format_to(std::back_inserter(out), "\\u{:04x}", static_cast<int>(c));
                else
                    out += c;
        }
    }
    out += '"';
}

// What is no number at all has no form in JSON; 0 keeps the text readable.
void AppendJsonNumber(std::string& out, double number) {
    if (!std::isfinite(number)) number = 0;
    fmt::format_to(std::back_inserter(out), "{}", number);
}
// Its own version, since a float widened to double would show digits it never had: 0.1f writes
// 0.1, not 0.10000000149011612.
void AppendJsonNumber(std::string& out, float number) {
    if (!std::isfinite(number)) number = 0;
    fmt::format_to(std::back_inserter(out), "{}", number);
}

// An indent of 0 puts all on one line. It calls itself for each level, so the depth of the tree
// costs stack.
static void WriteTo(std::string& out, const Json& json, int indent, int depth) {
    auto newLine = [&](int at) {
        if (!indent) return;
        out += '\n';
        out.append(static_cast<size_t>(at * indent), ' ');
    };
    switch (json.GetKind()) {
        case Json::Kind::None: out += "null"; return;
        case Json::Kind::Bool: out += json.AsBool() ? "true" : "false"; return;
        case Json::Kind::Whole: fmt::format_to(std::back_inserter(out), "{}", json.AsWhole()); return;
        case Json::Kind::Real: AppendJsonNumber(out, json.AsReal()); return;
        case Json::Kind::Text: AppendJsonText(out, json.Text()); return;
        default: break;
    }
    bool object = json.IsObject();
    out += object ? '{' : '[';
    bool first = true;
    for (const Json& item : json) {
        if (!first) out += ',';
        first = false;
        newLine(depth + 1);
        if (object) {
            AppendJsonText(out, item.name);
            out += indent ? ": " : ":";
        }
        WriteTo(out, item, indent, depth + 1);
    }
    // An empty list or object stays together as [] or {}.
    if (!first) newLine(depth);
    out += object ? '}' : ']';
}

std::string Json::Write(int indent) const {
    std::string out;
    WriteTo(out, *this, indent, 0);
    return out;
}
