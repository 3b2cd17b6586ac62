#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

struct Codec;

// Described records as XML. Their descriptions say which fields are attributes, how elements and the entries of lists
// are called, and which values are left out; without a word a field is an element of its own name. What a description
// does not know is passed over, what is absent keeps its value, and the order of elements does not matter.
namespace Xml {

// False when the text is no XML or has another root; `mistake` says why and in which line. Single wrong values are
// logged and keep what they had.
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
