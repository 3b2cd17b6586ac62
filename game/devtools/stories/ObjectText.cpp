#include "game/devtools/stories/ObjectText.h"

#include <fmt/format.h>

#include <vector>

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/StateMachine.h"
#include "engine/assets/Asset.h"
#include "engine/base/Codec.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "game/devtools/stories/ObjectSearch.h"
#include "game/devtools/stories/Sentence.h"
#include "game/devtools/stories/StoryFailure.h"

namespace {

// References read as the path of the object or the address of the asset.
struct ForPeople : Writing {
    void WriteReference(std::string& out, Object* object) override {
        std::string text;
        if (auto* component = dynamic_cast<Component*>(object)) text = component->object->Path();
        else if (auto* whole = dynamic_cast<SceneObject*>(object)) text = whole->Path();
        else if (auto* asset = dynamic_cast<Asset*>(object)) text = asset->bundle + "/" + asset->path;
        object ? AppendJsonText(out, text) : void(out += "null");
    }
};

// A value under its description. The last part of a path may lead on into its text form.
struct Value {
    void* place;
    const Codec* codec;

    const TypeInfo* Record() const { return codec->record ? codec->record() : nullptr; }
    bool IsEnum() const { return Record() && !Record()->EnumValues().empty(); }
    Json AsJson() const {
        ForPeople writing;
        std::string text;
        codec->write(place, text, writing);
        Json json = Json::Parse(text);
        return IsEnum() ? Json(Record()->EnumName(json.AsWhole())) : json;
    }
};

// "items[2].count" is the parts "items", "2", "count".
std::vector<std::string> SplitField(std::string_view path) {
    std::vector<std::string> parts;
    for (size_t at = 0; at < path.size();) {
        size_t end = std::min(path.find_first_of(".[]", at), path.size());
        if (end > at) parts.emplace_back(path.substr(at, end - at));
        at = end + 1;
    }
    return parts;
}

std::string Join(const std::vector<std::string>& names) {
    std::string all;
    for (const std::string& name : names) all += (all.empty() ? "" : ", ") + name;
    return all;
}

bool FindFieldIn(const TypeInfo& type, void* self, std::string_view name, Value& found) {
    bool isThere = false;
    type.EachField(self, [&](const FieldInfo& field, void* place) {
        if (Plain(field.name) != Plain(name)) return;
        found = {place, field.codec};
        isThere = true;
    });
    return isThere;
}

void* SelfOf(Component& component) { return TypeOf(component).fromObject(&component); }

// What an object is and does beside its fields: its place as the content writes it, its state, the clip that it plays.
Json OfItself(const SceneObject& object) {
    Json all = Json::Object();
    auto set = [&](const char* name, Vec3 value) {
        Json& numbers = all.Set(name, Json::Object());
        auto add = [&](const char* axis, float number) { numbers.Set(axis, Json::Parse(fmt::format("{}", number))); };
        add("x", value.x), add("y", value.y), add("z", value.z);
    };
    set("place", object.LocalPosition());
    set("angles", object.LocalAngles());
    set("scale", object.LocalScale());
    if (auto* machine = object.Get<StateMachine>()) all.Set("state", machine->StateName());
    if (auto* player = object.Get<ClipPlayer>()) all.Set("playing", player->Playing());
    return all;
}

}   // namespace

// --- documents

static const Json* Step(const Json& json, const std::string& name) {
    if (json.IsList()) {
        auto index = AsNumber(name);
        return index && *index >= 0 && *index < static_cast<double>(json.Size()) ? &json[static_cast<size_t>(*index)] : nullptr;
    }
    for (const Json& member : json)
        if (Plain(member.name) == Plain(name)) return &member;
    return nullptr;
}

const Json& FindInJson(const Json& json, std::string_view path) {
    const Json* at = &json;
    for (const std::string& name : SplitField(path)) {
        const Json* next = Step(*at, name);
        if (!next) {
            std::vector<std::string> names;
            for (const Json& member : *at) names.push_back(member.name);
            std::string there = at->IsList()    ? fmt::format("the list has {} entries, counted from 0", at->Size())
                                : names.empty() ? "there is nothing below"
                                                : "there are: " + Join(names);
            throw StoryFailure(fmt::format("there is no '{}' in '{}'; {}", name, path, there));
        }
        at = next;
    }
    return *at;
}

std::string PrintJson(const Json& json) {
    if (json.IsNone()) return "none";
    return json.IsList() || json.IsObject() ? json.Write(2) : json.AsText();
}

// --- fields

std::string ReadField(const SceneObject& object, std::string_view path) {
    std::vector<std::string> parts = SplitField(path);
    const Json itself = OfItself(object);
    if (!parts.empty() && Step(itself, parts.front())) return PrintJson(FindInJson(itself, path));
    std::vector<std::string> known;
    for (const Json& member : itself) known.push_back(member.name);
    for (Component* component : object.Components()) {
        const TypeInfo& type = TypeOf(*component);
        bool isNamed = parts.size() > 1 && Plain(type.ShortName()) == Plain(parts.front());
        size_t next = isNamed ? 1 : 0;
        Value value{};
        if (!FindFieldIn(type, SelfOf(*component), parts.empty() ? "" : parts[next], value)) {
            type.EachField(SelfOf(*component), [&](const FieldInfo& field, void*) { known.push_back(field.name); });
            continue;
        }
        while (++next < parts.size() && value.Record() && !value.IsEnum())
            if (!FindFieldIn(*value.Record(), value.place, parts[next], value)) break;
        std::string rest;
        for (; next < parts.size(); ++next) rest += "." + parts[next];
        return PrintJson(FindInJson(value.AsJson(), rest));
    }
    throw StoryFailure(fmt::format("{} has no '{}'; it has: {}", object.Path(), path, Join(known)));
}

std::string PrintFields(const SceneObject& object) {
    std::string text = fmt::format("{}{}\n", object.Path(), IsShown(object) ? "" : " (hidden)");
    for (const Json& member : OfItself(object)) text += fmt::format("  {} {}\n", member.name, member.Write());
    for (Component* component : object.Components()) {
        const TypeInfo& type = TypeOf(*component);
        text += fmt::format("  {}{}\n", type.ShortName(), component->IsEnabled() ? "" : " (off)");
        type.EachField(SelfOf(*component), [&](const FieldInfo& field, void* place) {
            text += fmt::format("    {} {}\n", field.name, Value{place, field.codec}.AsJson().Write());
        });
    }
    return text;
}

// --- trees

static void AppendTree(const SceneObject& object, bool withHidden, int depth, std::string& text) {
    if (!withHidden && !object.IsActive()) return;
    text += std::string(static_cast<size_t>(depth) * 2, ' ') + (object.name.empty() ? "(no name)" : object.name);
    if (!object.IsActive()) text += " (hidden)";
    std::vector<std::string> kinds;
    for (Component* component : object.Components()) {
        const TypeInfo& type = TypeOf(*component);
        Value words{};
        bool hasWords = FindFieldIn(type, SelfOf(*component), "text", words) && words.codec->isText;
        if (type.ShortName() != "UIRect") kinds.push_back(std::string(type.ShortName()) + (hasWords ? " " + words.AsJson().Write() : ""));
    }
    text += (kinds.empty() ? "" : ": " + Join(kinds)) + "\n";
    for (const SceneObject* child : object.Children()) AppendTree(*child, withHidden, depth + 1, text);
}

std::string PrintTree(const SceneObject& object, bool withHidden) {
    std::string text;
    AppendTree(object, withHidden, 0, text);
    return text;
}
