#include "game/core/SerializationHelper.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"

using SavingSystem::SerializationHelper;

DESCRIBE(SavingSystem::SerializationHelper::TypeSerializationInfo) {
    type.Field<&SerializationHelper::TypeSerializationInfo::fullName>();
}
DESCRIBE(SavingSystem::SerializationHelper::JSONSerializedElement) {
    type.Fields<&SerializationHelper::JSONSerializedElement::typeInfo,
                &SerializationHelper::JSONSerializedElement::JSONnodeData>();
}

std::string SerializationHelper::GetTypeSerializableAsString(const std::type_info& type) {
    const TypeInfo* info = FindType(type);
    return info ? info->name : std::string();
}

const TypeInfo* SerializationHelper::GetTypeFromSerializedString(const TypeSerializationInfo& info) {
    return info.IsValid() ? FindType(info.fullName) : nullptr;
}

SerializationHelper::JSONSerializedElement SerializationHelper::Write(const void* item, const std::type_info& type) {
    if (!item) throw std::invalid_argument("Can not serialize null element: item");
    const TypeInfo* info = FindType(type);
    if (!info) throw std::invalid_argument(fmt::format("Can not serialize {}", type.name()));
    Writing writing;
    JSONSerializedElement element{{info->name}, {}};
    WriteFields(*info, item, element.JSONnodeData, writing);
    return element;
}

std::pair<std::shared_ptr<void>, void*> SerializationHelper::Read(const JSONSerializedElement& element, const std::type_info& wanted) {
    if (!element.typeInfo.IsValid() || element.JSONnodeData.empty())
        throw std::invalid_argument("Can not deserialize JSONSerializedElement, it is invalid");
    const TypeInfo* type = GetTypeFromSerializedString(element.typeInfo);
    if (!type) throw std::invalid_argument(fmt::format("Can not deserialize ({}), type is invalid", element.typeInfo.fullName));
    if (!type->createRecord) throw std::invalid_argument(fmt::format("Could not construct instance of: {}", type->name));

    const TypeInfo* base = FindType(wanted);
    if (!base || !type->Is(*base)) return {};
    std::string error;
    Json json = Json::Parse(element.JSONnodeData, &error);
    if (!json.IsObject()) throw std::invalid_argument(fmt::format("Can not deserialize {}: {}", type->name, error));
    std::shared_ptr<void> record = type->createRecord();
    Reading reading;
    ReadFields(*type, record.get(), json, reading);
    return {record, RecordAsBase(record.get(), *type, *base)};
}

void SerializationHelper::LogFailure(const JSONSerializedElement* element) {
    LogError(std::current_exception(), "SerializationHelper");
    if (element) Log::Error("The lost record of '{}' had {} bytes", element->typeInfo.fullName, element->JSONnodeData.size());
}
