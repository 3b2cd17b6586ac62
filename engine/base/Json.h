#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// A free JSON document that keeps the order of its members and knows the line of each value. Reading is forgiving:
// a missing member reads as nothing at any depth, numbers read as text and texts as numbers.
class Json {
 public:
    enum class Kind : uint8_t { None, Bool, Whole, Real, Text, List, Object };

    Json() = default;
    Json(std::nullptr_t) {}
    Json(bool value) : kind(Kind::Bool), whole(value) {}
    Json(int value) : kind(Kind::Whole), whole(value) {}
    Json(unsigned value) : kind(Kind::Whole), whole(value) {}
    Json(int64_t value) : kind(Kind::Whole), whole(value) {}
    Json(double value) : kind(Kind::Real), real(value) {}
    Json(std::string value) : kind(Kind::Text), text(std::move(value)) {}
    Json(std::string_view value) : Json(std::string(value)) {}
    Json(const char* value) : Json(std::string(value)) {}
    static Json List() { return OfKind(Kind::List); }
    static Json Object() { return OfKind(Kind::Object); }

    // Comments and a comma before a closing bracket are allowed. On a mistake the result is None and `error` says
    // what is wrong and in which line.
    static Json Parse(std::string_view source, std::string* error = nullptr);
    std::string Write(int indent = 0) const;   // 0: without white space

    Kind GetKind() const { return kind; }
    bool IsNone() const { return kind == Kind::None; }
    bool IsText() const { return kind == Kind::Text; }
    bool IsList() const { return kind == Kind::List; }
    bool IsObject() const { return kind == Kind::Object; }
    bool IsNumber() const { return kind == Kind::Whole || kind == Kind::Real; }
    explicit operator bool() const { return !IsNone(); }

    bool AsBool(bool otherwise = false) const;
    int64_t AsWhole(int64_t otherwise = 0) const;
    int AsInt(int otherwise = 0) const;   // kept within 32 bits
    double AsReal(double otherwise = 0) const;
    float AsFloat(float otherwise = 0) const { return static_cast<float>(AsReal(otherwise)); }
    std::string AsText(std::string_view otherwise = {}) const;
    const std::string& Text() const { return text; }   // empty unless it is a text

    size_t Size() const { return items.size(); }
    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }
    auto begin() { return items.begin(); }
    auto end() { return items.end(); }
    const Json& operator[](size_t index) const;
    const Json& operator[](int index) const { return (*this)[static_cast<size_t>(index)]; }
    const Json& operator[](std::string_view key) const;
    const Json& operator[](const char* key) const { return (*this)[std::string_view(key)]; }
    bool Has(std::string_view key) const;

    Json& Add(Json value);                          // to a list; returns the element
    Json& Set(std::string_view key, Json value);    // replaces, or appends at the end; returns the member
    void Remove(std::string_view key);

    std::string name;   // the key, when this is a member of an object
    int line = 0;       // in the source it was read from

 private:
    friend struct JsonBuilder;
    static Json OfKind(Kind kind) {
        Json json;
        json.kind = kind;
        return json;
    }

    Kind kind = Kind::None;
    int64_t whole = 0;
    double real = 0;
    std::string text;
    std::vector<Json> items;
};

// The pieces that every JSON text is written with.
void AppendJsonText(std::string& out, std::string_view text);   // quoted and escaped
void AppendJsonNumber(std::string& out, double number);
void AppendJsonNumber(std::string& out, float number);
