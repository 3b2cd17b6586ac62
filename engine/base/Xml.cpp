#include "engine/base/Xml.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/base/Codec.h"
#include "engine/base/Log.h"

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

// --- reading

namespace {

struct XmlReading : Reading {
    XmlReading() { strict = true; }
    void Report(int, const std::string& mistake) override { Log::Error("{}: {}", place, mistake); }
    std::string place;
};

void ReadText(const char* text, const std::string& name, const Codec& codec, void* value, XmlReading& reading) {
    Json json(text);
    json.name = name;
    codec.read(json, value, reading);
}

void ReadRecord(const pugi::xml_node& node, const TypeInfo& type, void* self, XmlReading& reading);

void ReadElement(const pugi::xml_node& node, const Codec& codec, void* value, XmlReading& reading) {
    if (IsRecord(codec)) return ReadRecord(node, *codec.record(), value, reading);
    ReadText(node.child_value(), node.name(), codec, value, reading);
}

void ReadList(const pugi::xml_node& parent, const FieldInfo& field, void* value, XmlReading& reading) {
    auto items = (field.wrapped ? parent.child(NameOf(field).c_str()) : parent).children(ItemNameOf(field).c_str());
    auto count = static_cast<size_t>(std::distance(items.begin(), items.end()));
    field.codec->resize(value, count);
    size_t index = 0;
    for (const pugi::xml_node& item : items) ReadElement(item, *field.codec->items, field.codec->element(value, index++), reading);
}

void ReadRecord(const pugi::xml_node& node, const TypeInfo& type, void* self, XmlReading& reading) {
    reading.place = type.name;
    type.EachField(self, [&](const FieldInfo& field, void* value) {
        const char* name = NameOf(field).c_str();
        if (!field.saved) return;
        if (field.codec->items) return ReadList(node, field, value, reading);
        if (field.attribute) {
            if (pugi::xml_attribute attribute = node.attribute(name)) ReadText(attribute.value(), name, *field.codec, value, reading);
        } else if (pugi::xml_node child = node.child(name)) {
            ReadElement(child, *field.codec, value, reading);
        }
    });
    for (auto& hook : type.afterReading) hook(self);
}

}   // namespace

bool Xml::Read(std::string_view source, std::string_view rootName, const std::type_info& type, void* record, std::string& mistake) {
    pugi::xml_document document;
    pugi::xml_parse_result parsed = document.load_buffer(source.data(), source.size());
    if (!parsed) {
        auto line = 1 + std::count(source.begin(), source.begin() + std::min<ptrdiff_t>(parsed.offset, static_cast<ptrdiff_t>(source.size())), '\n');
        mistake = fmt::format("line {}: {}", line, parsed.description());
        return false;
    }
    pugi::xml_node root = document.document_element();
    if (root.name() != rootName) {
        mistake = fmt::format("it begins with '{}' instead of '{}'", root.name(), rootName);
        return false;
    }
    XmlReading reading;
    ReadRecord(root, *FindType(type), record, reading);
    return true;
}

// --- writing

static void WriteRecord(pugi::xml_node node, const TypeInfo& type, void* self);

static void WriteElement(pugi::xml_node node, const Codec& codec, void* value) {
    if (IsRecord(codec)) WriteRecord(node, *codec.record(), value);
    else node.text().set(Xml::TextOf(codec, value).c_str());
}

static void WriteList(pugi::xml_node parent, const FieldInfo& field, void* value) {
    if (field.wrapped) parent = parent.append_child(NameOf(field).c_str());
    for (size_t i = 0; i < field.codec->size(value); ++i)
        WriteElement(parent.append_child(ItemNameOf(field).c_str()), *field.codec->items, field.codec->element(value, i));
}

static void WriteRecord(pugi::xml_node node, const TypeInfo& type, void* self) {
    type.EachField(self, [&](const FieldInfo& field, void* value) {
        const char* name = NameOf(field).c_str();
        if (!field.saved) return;
        if (field.codec->items) return WriteList(node, field, value);
        if (!field.attribute) return WriteElement(node.append_child(name), *field.codec, value);
        std::string text = Xml::TextOf(*field.codec, value);
        if (!field.hasDefault || text != field.defaultText) node.append_attribute(name).set_value(text.c_str());
    });
}

std::string Xml::Write(std::string_view rootName, const std::type_info& type, const void* record) {
    pugi::xml_document document;
    pugi::xml_node declaration = document.append_child(pugi::node_declaration);
    declaration.append_attribute("version") = "1.0";
    declaration.append_attribute("encoding") = "UTF-8";
    WriteRecord(document.append_child(std::string(rootName).c_str()), *FindType(type), const_cast<void*>(record));
    struct Text : pugi::xml_writer {
        std::string text;
        void write(const void* data, size_t size) override { text.append(static_cast<const char*>(data), size); }
    } out;
    document.save(out, "  ", pugi::format_default, pugi::encoding_utf8);
    return std::move(out.text);
}
