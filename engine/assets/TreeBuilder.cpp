#include "engine/assets/TreeBuilder.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/ContentReading.h"
#include "engine/base/Errors.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

static const TypeInfo* ComponentWithKey(std::string_view key) {
    static const std::unordered_map<std::string_view, const TypeInfo*> byKey = [] {
        std::unordered_map<std::string_view, const TypeInfo*> found;
        for (const TypeInfo* type : AllTypes())
            if (!type->shortKey.empty()) found.emplace(type->shortKey, type);
        return found;
    }();
    auto found = byKey.find(key);
    return found == byKey.end() ? nullptr : found->second;
}

void TreeBuilder::Build(Document& document, const Json& json, SceneObject& object, SceneObject& root) {
    ContentReading reading(maker, document);
    if (!json.IsObject()) return reading.Report(json.line, "an object of a template is written as {\"name\": ...}");
    auto read = [&]<class V>(const Json& member, V value) {
        CodecOf<V>().read(member, &value, reading);
        return value;
    };
    object.layer = read(json["layer"], object.layer);   // before the children, who take it over
    if (json.Has("use")) UseTemplate(document, json["use"], object);

    for (const Json& member : json) {
        const std::string& key = member.name;
        if (key == "name") object.name = read(member, object.name);
        else if (key == "active") object.SetActive(read(member, object.IsActive()));
        else if (key == "place") object.SetLocalPosition(read(member, object.LocalPosition()));
        else if (key == "angles") object.SetLocalAngles(read(member, Vec3()));
        else if (key == "scale") object.SetLocalScale(read(member, Vec3(1, 1, 1)));
        else if (key == "components") {
            for (const Json& each : member) AddComponent(document, each, each["type"].Text(), object, root);
        } else if (key == "children") {
            for (const Json& each : member) {
                auto* child = new SceneObject;
                child->layer = object.layer;
                child->SetParent(&object, Keep::LocalPlace);
                Build(document, each, *child, root);
            }
        } else if (const TypeInfo* type = ComponentWithKey(key)) {
            AddComponent(document, member, type->name, object, root);
        } else if (key != "type" && key != "layer" && key != "use" && key != "change") {
            reading.Report(member.line, fmt::format("an object of a template has no '{}'", key));
        }
    }
    Change(document, json["change"], object, root);
}

// The other template's objects are built here anew; nothing ties them to it afterwards.
void TreeBuilder::UseTemplate(Document& document, const Json& address, SceneObject& object) {
    Document* used = maker.OpenTemplate(address.Text(), document.file.bundle);
    if (!used) return UsePicture(document, address, object);
    if (std::count(inUse.begin(), inUse.end(), &used->file) || &used->file == &document.file)
        return maker.Report(document.file, address.line, fmt::format("'{}' would stand in itself", address.Text()));
    inUse.push_back(&used->file);
    if (object.name.empty()) object.name = used->file.path.substr(used->file.path.find_last_of('/') + 1);
    Build(*used, used->json, object, object);
    inUse.pop_back();
}

// A thing that needs no more than its picture has no template.
void TreeBuilder::UsePicture(Document& document, const Json& address, SceneObject& object) {
    auto* picture = dynamic_cast<Sprite*>(maker.Find(address.Text(), document.file.bundle, FitsType(typeid(Sprite))));
    if (!picture) return maker.Report(document.file, address.line, fmt::format("there is no template or picture '{}' to use", address.Text()));
    object.name = picture->name;
    object.Add<SpriteRenderer>()->sprite = picture;
}

void TreeBuilder::AddComponent(Document& document, const Json& json, const std::string& typeName, SceneObject& object, SceneObject& root) {
    static const TypeInfo* const componentType = FindType(typeid(Component));
    const TypeInfo* type = FindType(typeName);
    if (!type || !type->Is(*componentType) || !type->createObject)
        return maker.Report(document.file, json.line, fmt::format("there is no component named '{}'", typeName));
    try {
        // A short key stands for the only one of its kind, also when a template that is used here has it already.
        Component* component = type->shortKey.empty() ? nullptr : FindComponent(object, typeName, [](Object&) { return true; });
        if (!component) component = object.Add(*type);
        fillings.push_back({component, &json, &document, &root});
    } catch (...) {
        maker.Report(document.file, json.line, fmt::format("{}: {}", typeName, Describe(std::current_exception())));
    }
}

// "change": {"Panel": {"active": false}, "Panel/Title:Text": {"text": "Hello"}}
void TreeBuilder::Change(Document& document, const Json& changes, SceneObject& object, SceneObject& root) {
    for (const Json& change : changes) {
        std::string_view path = change.name;
        size_t colon = path.find_last_of(':');
        SceneObject* target = path.substr(0, colon).empty() ? &object : object.Child(path.substr(0, colon));
        if (!target) {
            maker.Report(document.file, change.line, fmt::format("there is no '{}' to change", change.name));
        } else if (colon == std::string_view::npos) {
            Build(document, change, *target, root);
        } else if (Component* component = FindComponent(*target, path.substr(colon + 1), [](Object&) { return true; })) {
            fillings.push_back({component, &change, &document, &root});
        } else {
            maker.Report(document.file, change.line, fmt::format("there is no '{}' to change", change.name));
        }
    }
}

void TreeBuilder::FillFields() {
    for (size_t i = 0; i < fillings.size(); ++i) {
        auto [component, json, document, root] = fillings[i];
        ContentReading(maker, *document, component->object, root).Read(TypeOf(*component), *component, *json);
    }
}
