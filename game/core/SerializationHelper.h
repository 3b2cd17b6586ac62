#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/TypeInfo.h"

namespace SavingSystem {

// Lists in the save whose records are of several kinds: each record carries the full name of its kind and its own JSON
// text, so that it comes back as what it was. One record that fails is logged and left out; the rest goes on.
struct SerializationHelper {
    struct TypeSerializationInfo {
        std::string fullName;
        bool IsValid() const { return !fullName.empty(); }
    };
    struct JSONSerializedElement {
        TypeSerializationInfo typeInfo;
        std::string JSONnodeData;
    };

    // One record. Both throw std::invalid_argument.
    template <class T>
    static JSONSerializedElement Serialize(const T* item) {
        return item ? Write(dynamic_cast<const void*>(item), typeid(*item)) : Write(nullptr, typeid(T));
    }
    template <class T>
    static std::shared_ptr<T> Deserialize(const JSONSerializedElement& element) {   // none when its kind is not a T
        auto [record, asWanted] = Read(element, typeid(T));
        return asWanted ? std::shared_ptr<T>(record, static_cast<T*>(asWanted)) : nullptr;
    }

    // Whole lists, refilled in place.
    template <class T>
    static void SerializeNoAlloc(const std::vector<std::shared_ptr<T>>& items, std::vector<JSONSerializedElement>& elements) {
        elements.clear();
        for (const auto& item : items)
            if (auto element = Try<JSONSerializedElement>([&] { return Serialize(item.get()); }, nullptr)) elements.push_back(std::move(*element));
    }
    template <class T>
    static void DeserializeNoAlloc(const std::vector<JSONSerializedElement>& elements, std::vector<std::shared_ptr<T>>& items) {
        items.clear();
        for (const auto& element : elements)
            if (auto item = Try<std::shared_ptr<T>>([&] { return Deserialize<T>(element); }, &element)) items.push_back(std::move(*item));
    }

    static std::string GetTypeSerializableAsString(const std::type_info& type);   // spare
    static const TypeInfo* GetTypeFromSerializedString(const TypeSerializationInfo& info);

 private:
    static JSONSerializedElement Write(const void* item, const std::type_info& type);
    static std::pair<std::shared_ptr<void>, void*> Read(const JSONSerializedElement& element, const std::type_info& wanted);
    static void LogFailure(const JSONSerializedElement* element);   // of the error just caught

    template <class Result>
    static std::optional<Result> Try(const std::function<Result()>& step, const JSONSerializedElement* element) {
        try {
            return step();
        } catch (...) {
            LogFailure(element);
            return std::nullopt;
        }
    }
};

}   // namespace SavingSystem
