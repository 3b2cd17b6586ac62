#include "engine/base/TypeInfo.h"

#include <fmt/format.h>

#include <algorithm>
#include <deque>
#include <typeindex>
#include <unordered_map>

#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Object.h"

// Descriptions are gathered before main() begins and read at the first question. They are part of the program, not of
// the game's state.
static TypeRegistration* firstRegistration = nullptr;

static std::string Dotted(std::string name) {
    std::string dotted;
    for (size_t i = 0; i < name.size(); ++i) {
        if (name[i] == ':' && i + 1 < name.size() && name[i + 1] == ':') {
            dotted += '.';
            ++i;
        } else {
            dotted += name[i];
        }
    }
    return dotted;
}

class TypeRegistry {
 public:
    static TypeRegistry& The() {
        static TypeRegistry* registry = new TypeRegistry;
        return *registry;
    }

    const TypeInfo* Find(const std::type_info& type) const {
        auto found = byType.find(type);
        return found == byType.end() ? nullptr : found->second;
    }
    const TypeInfo* Find(std::string_view name) const {
        auto found = byName.find(std::string(name));
        return found == byName.end() ? nullptr : found->second;
    }
    const std::deque<TypeInfo>& All() const { return types; }

 private:
    TypeRegistry() {
        // Bases live in other sources, so all types exist before any is described.
        std::vector<std::pair<TypeInfo*, TypeRegistration*>> toDescribe;
        for (TypeRegistration* at = firstRegistration; at; at = at->next) {
            TypeInfo& type = types.emplace_back();
            type.name = Dotted(at->name);
            type.runtimeType = &at->type;
            if (!byType.emplace(at->type, &type).second) Log::Error("described twice: {}", at->name);
            toDescribe.emplace_back(&type, at);
        }
        for (auto& [type, registration] : toDescribe) registration->describe(*type);
        for (TypeInfo& type : types) {
            type.base = type.baseType ? Find(*type.baseType) : nullptr;
            if (type.baseType && !type.base) Log::Error("the base of {} is not described", type.name);
            if (type.base && !type.order) type.order = type.base->order;
        }
        std::unordered_map<std::string, int> shortNames;
        for (TypeInfo& type : types) {
            if (!byName.emplace(type.name, &type).second) Log::Error("two types are named {}", type.name);
            ++shortNames[std::string(type.ShortName())];
        }
        for (TypeInfo& type : types)
            if (shortNames[std::string(type.ShortName())] == 1) byName.emplace(type.ShortName(), &type);
    }

    std::deque<TypeInfo> types;
    std::unordered_map<std::type_index, TypeInfo*> byType;
    std::unordered_map<std::string, TypeInfo*> byName;
};

TypeRegistration::TypeRegistration(const char* name, const std::type_info& type, void (*describe)(TypeInfo&))
    : name(name), type(type), describe(describe), next(firstRegistration) {
    firstRegistration = this;
}

const TypeInfo* FindType(std::string_view name) { return TypeRegistry::The().Find(name); }
const TypeInfo* FindType(const std::type_info& type) { return TypeRegistry::The().Find(type); }

const TypeInfo& TypeOf(const Object& object) {
    if (const TypeInfo* type = FindType(typeid(object))) return *type;
    throw std::logic_error(fmt::format("{} is not described", ReadableType(typeid(object).name())));
}

std::vector<const TypeInfo*> AllTypes() {
    std::vector<const TypeInfo*> all;
    for (const TypeInfo& type : TypeRegistry::The().All()) all.push_back(&type);
    std::sort(all.begin(), all.end(), [](auto* a, auto* b) { return a->name < b->name; });
    return all;
}

std::string_view TypeInfo::ShortName() const {
    std::string_view view = name;
    size_t cut = view.find_last_of(".+");
    return cut == std::string_view::npos ? view : view.substr(cut + 1);
}

const TypeInfo* TypeInfo::Base() const { return base; }

bool TypeInfo::Is(const TypeInfo& other) const {
    for (const TypeInfo* type = this; type; type = type->base)
        if (type == &other) return true;
    return false;
}

void TypeInfo::CallHooks(void* self, Hooks TypeInfo::*hooks) const {
    if (base) base->CallHooks(toBase(self), hooks);
    for (auto& hook : this->*hooks) hook(self);
}

const FieldInfo* TypeInfo::FindField(std::string_view wanted, void*& self) const {
    for (const FieldInfo& field : fields)
        if (field.name == wanted || std::count(field.formerNames.begin(), field.formerNames.end(), wanted)) return &field;
    if (!base) return nullptr;
    if (self) self = toBase(self);
    return base->FindField(wanted, self);
}

std::vector<const OperationInfo*> TypeInfo::FindOperations(std::string_view wanted) const {
    std::vector<const OperationInfo*> found;
    for (const OperationInfo& operation : operations)
        if (operation.name == wanted) found.push_back(&operation);
    if (found.empty() && base) return base->FindOperations(wanted);
    return found;
}

std::string TypeInfo::EnumName(int64_t value) const {
    for (const EnumValue& entry : enumValues)
        if (entry.value == value) return entry.name;
    return std::to_string(value);
}

const EnumValue* TypeInfo::FindEnum(std::string_view wanted, bool ignoreCase) const {
    for (const EnumValue& entry : enumValues)
        if (entry.name == wanted || (ignoreCase && InLowerCase(entry.name) == InLowerCase(wanted))) return &entry;
    return nullptr;
}
