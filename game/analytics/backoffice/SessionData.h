#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace Backoffice {

// What stands in the JSON text of an event as members of its own, not as one member with the field's name.
class CustomSerializable {
 public:
    virtual ~CustomSerializable() = default;
    virtual std::string ToString() const = 0;   // each member ends with a comma
};

struct SParam {
    std::variant<int, float, std::string> value;   // the number 0 until it is set

    SParam() = default;
    SParam(int number) : value(number) {}
    SParam(float number) : value(number) {}
    SParam(std::string text) : value(std::move(text)) {}
    SParam(const char* text) : value(std::string(text)) {}
    std::string ToString() const;
    bool operator==(const SParam&) const = default;
};

// A numbered place in an event: what it is about, and how much of it. One that nobody fills is sent empty.
class SessionParam {
 public:
    int id = 0;

    SessionParam(int id, std::string paramKeyId, std::string paramValueId) : id(id), paramKeyId(std::move(paramKeyId)), paramValueId(std::move(paramValueId)) {}
    void Set(std::string key, SParam value) { paramKey = std::move(key), paramValue = std::move(value); }
    void Set(SParam value) { paramValue = std::move(value); }

    const std::string& ParamKeyId() const { return paramKeyId; }
    const std::string& ParamKey() const { return paramKey; }
    const std::string& ParamValueId() const { return paramValueId; }
    const SParam& ParamValue() const { return paramValue; }

 private:
    std::string paramKeyId, paramKey, paramValueId;
    SParam paramValue;
};

// The numbered places of one kind that an event has. There are never more of them.
class AdditionalParamsSessionData : public CustomSerializable {
 public:
    static AdditionalParamsSessionData Resources(std::initializer_list<int> slots);
    static AdditionalParamsSessionData Attributes(std::initializer_list<int> slots);

    SessionParam* operator[](int slot);                       // none when the event has no such place
    void Set(int slot, std::string key, SParam value);        // an event that lacks it goes without
    const std::vector<SessionParam>& Params() const { return params; }   // spare
    std::string ToString() const override;

 private:
    std::vector<SessionParam> params;
};

class CustomSessionParam {
 public:
    int id = 0;

    CustomSessionParam(int id, std::string key, SParam value = 0) : id(id), key(std::move(key)), value(std::move(value)) {}
    void Set(SParam newValue) { value = std::move(newValue); }
    const std::string& Key() const { return key; }
    const SParam& Value() const { return value; }

 private:
    std::string key;
    SParam value;
};

// Members under names of their own.
class CustomParamsSessionData : public CustomSerializable {
 public:
    CustomParamsSessionData() = default;
    CustomParamsSessionData(std::initializer_list<CustomSessionParam> params) : params(params) {}
    void Add(int id, std::string key, SParam value) { params.emplace_back(id, std::move(key), std::move(value)); }
    CustomSessionParam* operator[](std::string_view key);
    CustomSessionParam* operator[](int id);
    std::string ToString() const override;

 private:
    std::vector<CustomSessionParam> params;
};

}   // namespace Backoffice
