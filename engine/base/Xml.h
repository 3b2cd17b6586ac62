#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>
#include <vector>

struct Codec;

// One element of an XML file with all that it holds, for whoever walks through a file by himself.
struct XmlElement {
    std::string name;
    std::vector<std::pair<std::string, std::string>> attributes;
    std::string text;                // right inside it, outside of its children
    std::vector<XmlElement> children;
    int line = 0;                    // in the source it was read from

    const std::string* Attribute(std::string_view name) const;   // none when it is absent; one may be there and empty
    const XmlElement* Child(std::string_view name) const;
};

namespace Xml {

// The outermost element; none when the text is broken, and `mistake` says why and in which line.
std::optional<XmlElement> Parse(std::string_view source, std::string& mistake);
std::string Write(const XmlElement& root);

// Described records. Their descriptions say which fields are attributes, how elements and the entries of lists are
// called, and which values are left out; without a word a field is an element of its own name. What a description does
// not know is passed over, what is absent keeps its value, and the order of elements does not matter.
// Read gives false when the text is no XML or has another root. Single wrong values are logged and keep what they had.
bool Read(std::string_view source, std::string_view rootName, const std::type_info& type, void* record, std::string& mistake);
std::string Write(std::string_view rootName, const std::type_info& type, const void* record);

template <class T>
bool Read(std::string_view source, T& record, std::string& mistake, std::string_view rootName = "root") {
    return Read(source, rootName, typeid(T), &record, mistake);
}
template <class T>
std::string Write(const T& record, std::string_view rootName = "root") {
    return Write(rootName, typeid(T), &record);
}

// One value as it stands in an attribute: enumerations by their names.
std::string TextOf(const Codec& codec, const void* value);

}   // namespace Xml
