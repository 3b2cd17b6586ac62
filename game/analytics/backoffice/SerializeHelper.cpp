#include "game/analytics/backoffice/SerializeHelper.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/text/Characters.h"
#include "game/analytics/AnalyticsSettings.h"
#include "game/analytics/backoffice/EventParams.h"
#include "game/content/bundles/ResourceManager.h"

namespace Backoffice {

static void AppendField(std::string& out, const FieldInfo& field, const void* value) {
    const TypeInfo* record = field.codec->record ? field.codec->record() : nullptr;
    if (record && record->Is(*FindType(typeid(CustomSerializable)))) {
        out += static_cast<CustomSerializable*>(record->ToBase(const_cast<void*>(value)))->ToString();
        return;
    }
    AppendJsonText(out, field.name);
    out += ':';
    Writing writing;
    if (field.codec == &CodecOf<float>()) out += FormatNumber(*static_cast<const float*>(value));
    else field.codec->write(value, out, writing);
    out += ',';
}

static void AppendFields(std::string& out, const TypeInfo& type, void* self) {
    for (const FieldInfo& field : type.Fields()) AppendField(out, field, static_cast<char*>(self) + field.offset);
    if (const TypeInfo* base = type.Base()) AppendFields(out, *base, type.ToBase(self));
}

std::string SerializeHelper::ToJson(const EventParams& event) {
    std::string out = "{";
    AppendFields(out, *FindType(typeid(event)), const_cast<void*>(dynamic_cast<const void*>(&event)));
    out.back() = '}';   // where the last comma stood
    return out;
}

std::string SerializeHelper::ToJson(const BackofficeEventPack& pack) {
    std::string out;
    for (const auto& event : pack) out += (out.empty() ? "" : ",") + ToJson(*event);
    return '[' + out + ']';
}

// --- scrambled

static char16_t Step() {
    const AnalyticsSettings* settings = ResourceManager::GetAnalyticsSettings();
    return static_cast<char16_t>(settings ? settings->vostrelSettings.charOffset : 0);
}

std::string SerializeHelper::Encrypt(std::string_view text) {
    const char16_t step = Step();
    std::string bytes;
    auto append = [&](char32_t unit) {
        const auto moved = static_cast<char16_t>(unit + step);
        bytes += static_cast<char>(moved & 0xFF);
        bytes += static_cast<char>(moved >> 8);
    };
    for (char32_t letter : ToLetters(text)) {
        if (letter < 0x10000) {
            append(letter);
        } else {
            append(0xD800 + ((letter - 0x10000) >> 10));
            append(0xDC00 + ((letter - 0x10000) & 0x3FF));
        }
    }
    return bytes;
}

std::string SerializeHelper::Decrypt(std::string_view bytes) {
    const char16_t step = Step();
    std::string text;
    char32_t first = 0;   // of two that make one letter
    for (size_t i = 0; i + 1 < bytes.size(); i += 2) {
        const auto moved = static_cast<char16_t>(static_cast<unsigned char>(bytes[i]) | static_cast<unsigned char>(bytes[i + 1]) << 8);
        const auto unit = static_cast<char16_t>(moved - step);
        if (unit >= 0xD800 && unit < 0xDC00) {
            first = unit;
        } else if (unit >= 0xDC00 && unit < 0xE000 && first) {
            AppendLetter(text, 0x10000 + ((first - 0xD800) << 10) + (unit - 0xDC00));
            first = 0;
        } else {
            AppendLetter(text, unit);
        }
    }
    return text;
}

}   // namespace Backoffice
