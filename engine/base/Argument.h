#pragma once

#include <string>
#include <utility>
#include <variant>

class Json;

// Base of what an event of the screen hands on, for instance the record of a touch.
struct EventRecord {
    virtual ~EventRecord() = default;
};

// What a call by name carries: nothing, a constant written in the content, or the event's own value.
struct Argument {
    std::variant<std::monostate, bool, int, float, std::string, EventRecord*> value;

    Argument() = default;
    Argument(bool v) : value(v) {}
    Argument(int v) : value(v) {}
    Argument(float v) : value(v) {}
    Argument(std::string v) : value(std::move(v)) {}
    Argument(const char* v) : value(std::string(v)) {}
    Argument(EventRecord* v) : value(v) {}
    static Argument Of(const Json& constant);   // as it stands in the content

    bool AsBool() const;
    int AsInt() const;
    float AsFloat() const;
    std::string AsText() const;
    EventRecord* AsEvent() const;
};
