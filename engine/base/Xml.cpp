#include "engine/base/Xml.h"

#include <fmt/format.h>

#include <algorithm>
#include <pugixml.hpp>

#include "engine/base/Codec.h"

// --- the document

namespace {

constexpr int kDeepest = 200;   // whoever walks through a document uses the stack

// Copies what was read, in its order, and counts the lines on the way.
struct Copying {
    std::string_view source;
    size_t counted = 0;
    int line = 1;
    bool isTooDeep = false;

    int LineAt(size_t place) {
        place = std::min(place, source.size());
        if (place > counted) {
            line += static_cast<int>(std::count(source.begin() + static_cast<std::ptrdiff_t>(counted),
                                                source.begin() + static_cast<std::ptrdiff_t>(place), '\n'));
            counted = place;
        }
        return line;
    }

    Xml Copy(pugi::xml_node node, int depth = 0) {
        Xml element;
        element.name = node.name();
        element.line = LineAt(static_cast<size_t>(std::max<std::ptrdiff_t>(node.offset_debug(), 0)));
        for (pugi::xml_attribute attribute : node.attributes()) element.attributes.emplace_back(attribute.name(), attribute.value());
        isTooDeep |= depth == kDeepest;
        if (isTooDeep) return element;
        for (pugi::xml_node child : node.children()) {
            if (child.type() == pugi::node_element) element.children.push_back(Copy(child, depth + 1));
            else element.text += child.value();   // only texts are left: comments have not been kept
        }
        return element;
    }
};

void AppendTo(pugi::xml_node parent, const Xml& element) {
    pugi::xml_node node = parent.append_child(element.name.c_str());
    for (auto& [name, value] : element.attributes) node.append_attribute(name.c_str()).set_value(value.c_str());
    if (!element.text.empty()) node.append_child(pugi::node_pcdata).set_value(element.text.c_str());
    for (const Xml& child : element.children) AppendTo(node, child);
}

struct TextWriter : pugi::xml_writer {
    std::string text;
    void write(const void* bytes, size_t size) override { text.append(static_cast<const char*>(bytes), size); }
};

}   // namespace

std::optional<Xml> Xml::Parse(std::string_view source, std::string* error) {
    pugi::xml_document document;
    auto result = document.load_buffer(source.data(), source.size(), pugi::parse_default | pugi::parse_ws_pcdata_single);
    Copying copying{source};
    std::optional<Xml> root;
    if (result && document.document_element()) root = copying.Copy(document.document_element());
    if (root && !copying.isTooDeep) return root;
    if (error) {
        const char* why = !result ? result.description() : copying.isTooDeep ? "Elements within elements without end" : "There is no element";
        int line = result ? copying.line : copying.LineAt(static_cast<size_t>(std::max<std::ptrdiff_t>(result.offset, 0)));
        *error = fmt::format("line {}: {}", line, why);
    }
    return std::nullopt;
}

std::string Xml::Write() const {
    pugi::xml_document document;
    pugi::xml_node heading = document.append_child(pugi::node_declaration);
    heading.append_attribute("version") = "1.0";
    heading.append_attribute("encoding") = "UTF-8";
    AppendTo(document, *this);
    TextWriter writer;
    document.save(writer, "  ", pugi::format_indent, pugi::encoding_utf8);
    return std::move(writer.text);
}

const std::string* Xml::Attribute(std::string_view wanted) const {
    for (auto& [name, value] : attributes)
        if (name == wanted) return &value;
    return nullptr;
}
const Xml* Xml::Child(std::string_view wanted) const {
    for (const Xml& child : children)
        if (child.name == wanted) return &child;
    return nullptr;
}

// --- records

static const std::string& NameOf(const FieldInfo& field) { return field.xml.name.empty() ? field.name : field.xml.name; }

// The description of a record; none for numbers, texts and enumerations.
static const TypeInfo* RecordOf(const Codec& codec) {
    const TypeInfo* type = codec.record ? codec.record() : nullptr;
    return type && type->EnumValues().empty() ? type : nullptr;
}

static void ReadText(const Codec& codec, void* value, const std::string& text, const std::string& name, int line, Reading& reading) {
    Json json(text);
    json.name = name;
    json.line = line;
    codec.read(json, value, reading);
}

static void ReadElement(const Codec& codec, void* value, const Xml& element, Reading& reading) {
    if (const TypeInfo* record = RecordOf(codec)) ReadXml(*record, value, element, reading);
    else ReadText(codec, value, element.text, element.name, element.line, reading);
}

static void ReadList(const FieldInfo& field, void* list, const Xml& element, Reading& reading) {
    const Codec& codec = *field.codec;
    const Xml* holder = field.xml.around.empty() ? &element : element.Child(field.xml.around);
    if (!holder) return;
    codec.resize(list, 0);
    size_t count = 0;
    for (const Xml& child : holder->children) {
        if (child.name != NameOf(field)) continue;
        codec.resize(list, ++count);
        ReadElement(*codec.items, codec.element(list, count - 1), child, reading);
    }
}

void ReadXml(const TypeInfo& type, void* self, const Xml& element, Reading& reading) {
    type.EachField(self, [&](const FieldInfo& field, void* value) {
        const std::string& name = NameOf(field);
        if (field.xml.isLeftOut) return;
        if (field.codec->resize) return ReadList(field, value, element, reading);
        if (field.xml.isAttribute) {
            if (const std::string* text = element.Attribute(name)) ReadText(*field.codec, value, *text, name, element.line, reading);
        } else if (const Xml* child = element.Child(name)) {
            ReadElement(*field.codec, value, *child, reading);
        }
    });
    type.CallHooks(self, &TypeInfo::afterReading);
}

static std::string TextOf(const Codec& codec, const void* value) {
    if (codec.isText) return *static_cast<const std::string*>(value);
    std::string text;
    Writing writing;
    codec.write(value, text, writing);
    const TypeInfo* names = codec.record ? codec.record() : nullptr;
    return names ? names->EnumName(std::stoll(text)) : text;
}

static Xml WriteElement(const Codec& codec, const void* value, const std::string& name) {
    if (const TypeInfo* record = RecordOf(codec)) return WriteXml(*record, value, name);
    Xml element;
    element.name = name;
    element.text = TextOf(codec, value);
    return element;
}

Xml WriteXml(const TypeInfo& type, const void* constSelf, std::string name) {
    void* self = const_cast<void*>(constSelf);   // the hooks before writing bring the record up to date
    type.CallHooks(self, &TypeInfo::beforeWriting);
    Xml element;
    element.name = std::move(name);
    std::shared_ptr<void> fresh = type.createRecord ? type.createRecord() : nullptr;
    type.EachField(self, [&](const FieldInfo& field, void* value) {
        const Codec& codec = *field.codec;
        if (field.xml.isLeftOut) return;
        if (codec.resize) {
            Xml around;
            around.name = field.xml.around;
            std::vector<Xml>& entries = around.name.empty() ? element.children : around.children;
            for (size_t i = 0; i < codec.size(value); ++i) entries.push_back(WriteElement(*codec.items, codec.element(value, i), NameOf(field)));
            if (!around.name.empty()) element.children.push_back(std::move(around));
        } else if (field.xml.isAttribute) {
            std::string text = TextOf(codec, value);
            const char* usual = fresh ? static_cast<char*>(fresh.get()) + (static_cast<char*>(value) - static_cast<char*>(self)) : nullptr;
            if (field.xml.isAlwaysWritten || !usual || text != TextOf(codec, usual)) element.attributes.emplace_back(NameOf(field), std::move(text));
        } else {
            element.children.push_back(WriteElement(codec, value, NameOf(field)));
        }
    });
    return element;
}
