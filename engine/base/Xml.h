#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/TypeInfo.h"

class Reading;

// One element of an XML file, with all that it holds.
struct Xml {
    std::string name;
    std::vector<std::pair<std::string, std::string>> attributes;
    std::string text;                // right inside it, outside of its children
    std::vector<Xml> children;
    int line = 0;                    // in the source it was read from

    // The outermost element. None when the text is broken; `error` says where.
    static std::optional<Xml> Parse(std::string_view source, std::string* error = nullptr);
    std::string Write() const;       // a whole file

    const std::string* Attribute(std::string_view name) const;   // none when it is absent; one may be there and empty
    const Xml* Child(std::string_view name) const;
};

// Described records as XML:
//   type.Field("num", &Fruit::num).Attribute("color");
//   type.Field("lines", &FieldData::lines).Element("Row");                        each entry is a <Row>
//   type.Field("fruits", &FieldData::fruits).Element("fruit").Within("Fruits");   <Fruits> holds a <fruit> for each
// What is absent keeps the value that the record has, what is unknown is passed over. Enumerations stand by name.
void ReadXml(const TypeInfo& type, void* self, const Xml& element, Reading& reading);
Xml WriteXml(const TypeInfo& type, const void* self, std::string name);

template <class T>
void ReadXml(const Xml& element, T& record, Reading& reading) {
    ReadXml(*FindType(typeid(T)), &record, element, reading);
}
template <class T>
Xml ToXml(const T& record, std::string name) {
    return WriteXml(*FindType(typeid(T)), &record, std::move(name));
}
