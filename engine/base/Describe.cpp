/*
 * Fills a TypeInfo entry by entry: the Add methods append a field, an operation or an enum value,
 * and FieldBuilder's chained calls then refine the field just added.
 */
#include "engine/base/Describe.h"

// The codec is kept by address, so it must live as long as the type's description.
FieldInfo& TypeInfo::AddField(std::string_view name, std::ptrdiff_t offset, const Codec& codec) {
    FieldInfo& field = fields.emplace_back();
    field.name = name;
    field.offset = offset;
    field.codec = &codec;
    return field;
}

OperationInfo& TypeInfo::AddOperation(std::string_view name) {
    OperationInfo& operation = operations.emplace_back();
    operation.name = name;
    return operation;
}

void TypeInfo::AddValue(std::string_view name, int64_t value) { enumValues.push_back({std::string(name), value}); }

FieldBuilder& FieldBuilder::Was(std::string_view formerName) {
    field.formerNames.emplace_back(formerName);
    return *this;
}
FieldBuilder& FieldBuilder::Xml(std::string_view xmlName) {
    field.xmlName = xmlName;
    return *this;
}
FieldBuilder& FieldBuilder::Items(std::string_view itemName, bool wrapped) {
    field.itemName = itemName;
    field.wrapped = wrapped;
    return *this;
}
// The separate flag lets an empty text count as a default too.
FieldBuilder& FieldBuilder::Default(std::string_view text) {
    field.defaultText = text;
    field.hasDefault = true;
    return *this;
}
