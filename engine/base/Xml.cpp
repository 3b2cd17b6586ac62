#include "engine/base/Xml.h"

#include <fmt/format.h>

#include <algorithm>
#include <pugixml.hpp>

#include "engine/base/Codec.h"
#include "engine/base/Log.h"

const std::string* XmlElement::Attribute(std::string_view wanted) const {
    for (auto& [name, value] : attributes)
        if (name == wanted) return &value;
    return nullptr;
}
const XmlElement* XmlElement::Child(std::string_view wanted) const {
    for (const XmlElement& child : children)
        if (child.name == wanted) return &child;
    return nullptr;
}

// --- the document

namespace {

constexpr int kDeepestElement = 200;   // whoever walks through a document uses the stack

// Copies what was read, in its order, and counts the lines on the way.
struct Copying {
    std::string_view source;
    size_t counted = 0;
    int line = 1;
    bool isTooDeep = false;

    int LineAt(std::ptrdiff_t offset) {
        size_t place = std::clamp(static_cast<size_t>(std::max<std::ptrdiff_t>(offset, 0)), counted, source.size());
        std::string_view passed = source.substr(counted, place - counted);
        counted = place;
        return line += static_cast<int>(std::count(passed.begin(), passed.end(), '\n'));
    }

    XmlElement Copy(pugi::xml_node node, int depth = 0) {
        XmlElement element;
        element.name = node.name();
        element.line = LineAt(node.offset_debug());
        for (pugi::xml_attribute attribute : node.attributes()) element.attributes.emplace_back(attribute.name(), attribute.value());
        isTooDeep |= depth == kDeepestElement;
        if (isTooDeep) return element;
        for (pugi::xml_node child : node.children()) {
            if (child.type() == pugi::node_element) element.children.push_back(Copy(child, depth + 1));
            else element.text += child.value();   // only texts are left: comments have not been kept
        }
        return element;
    }
};

void AppendTo(pugi::xml_node parent, const XmlElement& element) {
    pugi::xml_node node = parent.append_child(element.name.c_str());
    for (auto& [name, value] : element.attributes) node.append_attribute(name.c_str()).set_value(value.c_str());
    if (!element.text.empty()) node.text().set(element.text.c_str());
    for (const XmlElement& child : element.children) AppendTo(node, child);
}

struct TextWriter : pugi::xml_writer {
    std::string text;
    void write(const void* bytes, size_t size) override { text.append(static_cast<const char*>(bytes), size); }
};

}   // namespace

std::optional<XmlElement> Xml::Parse(std::string_view source, std::string& mistake) {
    pugi::xml_document document;
    auto result = document.load_buffer(source.data(), source.size(), pugi::parse_default | pugi::parse_ws_pcdata_single);
    Copying copying{source};
    if (!result) {
        mistake = fmt::format("line {}: {}", copying.LineAt(result.offset), result.description());
        return std::nullopt;
    }
    XmlElement root = copying.Copy(document.document_element());
    if (!copying.isTooDeep) return root;
    mistake = fmt::format("line {}: Elements within elements without end", copying.line);
    return std::nullopt;
}

std::string Xml::Write(const XmlElement& root) {
    pugi::xml_document document;
    pugi::xml_node heading = document.append_child(pugi::node_declaration);
    heading.append_attribute("version") = "1.0";
    heading.append_attribute("encoding") = "UTF-8";
    AppendTo(document, root);
    TextWriter writer;
    document.save(writer, "  ", pugi::format_indent, pugi::encoding_utf8);
    return std::move(writer.text);
}

// --- records

static bool IsEnum(const Codec& codec) { return codec.record && !codec.record()->EnumValues().empty(); }
static bool IsRecord(const Codec& codec) { return codec.record && !IsEnum(codec); }
static const std::string& NameOf(const FieldInfo& field) { return field.xmlName.empty() ? field.name : field.xmlName; }
static const std::string& ItemNameOf(const FieldInfo& field) { return field.itemName.empty() ? NameOf(field) : field.itemName; }

std::string Xml::TextOf(const Codec& codec, const void* value) {
    if (codec.isText) return *static_cast<const std::string*>(value);
    std::string text;
    Writing writing;
    codec.write(value, text, writing);
    return IsEnum(codec) ? codec.record()->EnumName(std::stoll(text)) : text;
}

static void ReadText(const std::string& text, const std::string& name, int line, const Codec& codec, void* value, Reading& reading) {
    Json json(text);
    json.name = name;
    json.line = line;
    codec.read(json, value, reading);
}

static void ReadRecord(const XmlElement& element, const TypeInfo& type, void* self, Reading& reading);

static void ReadElement(const XmlElement& element, const Codec& codec, void* value, Reading& reading) {
    if (IsRecord(codec)) return ReadRecord(element, *codec.record(), value, reading);
    ReadText(element.text, element.name, element.line, codec, value, reading);
}

static void ReadList(const XmlElement& parent, const FieldInfo& field, void* list, Reading& reading) {
    const XmlElement* around = field.wrapped ? parent.Child(NameOf(field)) : &parent;
    auto isEntry = [&](const XmlElement& child) { return child.name == ItemNameOf(field); };
    if (!around || (!field.wrapped && std::none_of(parent.children.begin(), parent.children.end(), isEntry))) return;
    const Codec& codec = *field.codec;
    size_t count = 0;
    codec.resize(list, 0);
    for (const XmlElement& child : around->children) {
        if (!isEntry(child)) continue;
        codec.resize(list, ++count);
        ReadElement(child, *codec.items, codec.element(list, count - 1), reading);
    }
}

static void ReadRecord(const XmlElement& element, const TypeInfo& type, void* self, Reading& reading) {
    type.EachField(self, [&](const FieldInfo& field, void* value) {
        const std::string& name = NameOf(field);
        if (!field.saved) return;
        if (field.codec->resize) return ReadList(element, field, value, reading);
        if (field.attribute) {
            if (const std::string* text = element.Attribute(name)) ReadText(*text, name, element.line, *field.codec, value, reading);
        } else if (const XmlElement* child = element.Child(name)) {
            ReadElement(*child, *field.codec, value, reading);
        }
    });
    type.CallHooks(self, &TypeInfo::afterReading);
}

bool Xml::Read(std::string_view source, std::string_view rootName, const std::type_info& type, void* record, std::string& mistake) {
    auto root = Parse(source, mistake);
    if (!root) return false;
    if (root->name != rootName) {
        mistake = fmt::format("it begins with '{}' instead of '{}'", root->name, rootName);
        return false;
    }
    Reading reading;
    reading.strict = true;
    ReadRecord(*root, *FindType(type), record, reading);
    return true;
}

static XmlElement WriteRecord(const std::string& name, const TypeInfo& type, void* self);

static XmlElement WriteElement(const std::string& name, const Codec& codec, void* value) {
    if (IsRecord(codec)) return WriteRecord(name, *codec.record(), value);
    XmlElement element;
    element.name = name;
    element.text = Xml::TextOf(codec, value);
    return element;
}

static void WriteList(XmlElement& parent, const FieldInfo& field, void* list) {
    if (field.codec->size(list) == 0) return;
    if (field.wrapped) parent.children.emplace_back().name = NameOf(field);
    XmlElement& around = field.wrapped ? parent.children.back() : parent;
    for (size_t i = 0; i < field.codec->size(list); ++i)
        around.children.push_back(WriteElement(ItemNameOf(field), *field.codec->items, field.codec->element(list, i)));
}

static XmlElement WriteRecord(const std::string& name, const TypeInfo& type, void* self) {
    type.CallHooks(self, &TypeInfo::beforeWriting);
    XmlElement element;
    element.name = name;
    type.EachField(self, [&](const FieldInfo& field, void* value) {
        if (!field.saved) return;
        if (field.codec->resize) return WriteList(element, field, value);
        if (!field.attribute) return void(element.children.push_back(WriteElement(NameOf(field), *field.codec, value)));
        std::string text = Xml::TextOf(*field.codec, value);
        if (!field.hasDefault || text != field.defaultText) element.attributes.emplace_back(NameOf(field), std::move(text));
    });
    return element;
}

std::string Xml::Write(std::string_view rootName, const std::type_info& type, const void* record) {
    return Write(WriteRecord(std::string(rootName), *FindType(type), const_cast<void*>(record)));
}
