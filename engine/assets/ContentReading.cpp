/*
 * Turns the JSON of a content file into the fields of an object and its references into pointers.
 * Read handles one object and hands itself to the codecs as their Reading, through which
 * FindReference is called back for a reference. That one chooses between the scene tree around
 * `holder` and the assets that `maker` finds, by the wanted type and the form of the text.
 * Mistakes are reported with their line, and a reference that fails becomes null.
 */
#include "engine/assets/ContentReading.h"

#include <fmt/format.h>

#include "engine/base/Errors.h"
#include "engine/scene/SceneObject.h"

static std::string NameOf(const std::type_info& type) {
    const TypeInfo* described = FindType(type);
    return described ? described->name : ReadableType(type.name());
}

static bool LiesInTrees(const std::type_info& type) {
    static const TypeInfo* const component = FindType(typeid(Component));
    const TypeInfo* described = FindType(type);
    return type == typeid(SceneObject) || (described && described->Is(*component));
}

void ContentReading::Read(const TypeInfo& type, Object& object, const Json& json) {
    try {
        void* owner = type.fromObject(&object);
        // A plain text in place of an object stands for the one field that the type names as its
        // short key.
        const FieldInfo* only = json.IsText() && !type.shortKey.empty() ? type.FindField(type.shortKey, owner) : nullptr;
        if (!only) return ReadFields(type, owner, json, *this);
        only->codec->read(json, static_cast<char*>(owner) + only->offset, *this);   // "shows": "..." is its field of that name
        // The short form goes round ReadFields, so the hooks are called here.
        type.CallHooks(type.fromObject(&object), &TypeInfo::afterReading);
    } catch (...) {
        Report(json.line, fmt::format("{}: {}", type.name, Describe(std::current_exception())));
    }
}

Object* ContentReading::FindReference(const Json& json, const std::type_info& wanted) {
    bool inTree = LiesInTrees(wanted);
    if (json.IsObject() && !inTree) {
        Asset* part = maker.MakePart(document, json, wanted);
        return part && FitsType(wanted)(*part) ? part : nullptr;
    }
    if (!json.IsText()) {
        Report(json.line, fmt::format("{} must name a {}", KeyOf(json), NameOf(wanted)));
        return nullptr;
    }
    // Only a tree type with a holder is sought in the tree; a leading '@' sends it to the assets
    // instead.
    Object* found = inTree && holder && !json.Text().starts_with('@') ? FindInTree(json.Text(), FitsType(wanted)) : FindAsset(json, wanted);
    if (!found) Report(json.line, fmt::format("{}: there is no {} '{}'", KeyOf(json), NameOf(wanted), json.Text()));
    return found;
}

Object* ContentReading::FindAsset(const Json& json, const std::type_info& wanted) {
    std::string_view address = json.Text();
    if (address.starts_with('@')) address.remove_prefix(1);
    size_t hash = address.find('#');
    Fits fits = FitsType(wanted);
    if (hash == std::string_view::npos) return maker.Find(address, document.file.bundle, fits);
    std::string id(address.substr(hash + 1));
    // "ui/panel#title" seeks part "title" in "ui/panel"; "#title" has nothing before the hash and
    // stays in this document.
    Asset* part = hash == 0 ? maker.FindPart(document, id) : maker.FindPart(address.substr(0, hash), document.file.bundle, id);
    return part && fits(*part) ? part : nullptr;
}

Object* ContentReading::FindInTree(std::string_view path, const Fits& fits) {
    size_t colon = path.find_last_of(':');
    std::string_view typeName = colon == std::string_view::npos ? std::string_view() : path.substr(colon + 1);
    path = path.substr(0, colon);
    SceneObject* at = holder;
    if (path.starts_with('/')) {
        at = root;
        path.remove_prefix(1);
    }
    while (at && (path == "." || path == ".." || path.starts_with("./") || path.starts_with("../"))) {
        if (path.starts_with("..")) at = at == root ? nullptr : at->Parent();
        // Removes one step with its slash: "../Title" loses 3 characters and leaves "Title". A
        // bare ".." has no slash, so the minimum takes all of it. A step up from the root has
        // already made `at` null and ends the loop.
        path.remove_prefix(std::min(path.find('/'), path.size() - 1) + 1);
    }
    if (at && !path.empty()) at = at->Child(path);
    if (!at) return nullptr;
    // Without a type name the object itself comes first, then its first component that fits.
    if (typeName.empty() && fits(*at)) return at;
    return FindComponent(*at, typeName, fits);
}

Component* FindComponent(const SceneObject& object, std::string_view typeName, const Fits& fits) {
    const TypeInfo* type = typeName.empty() ? nullptr : FindType(typeName);
    // An unknown type name finds nothing, rather than falling back to any component that fits.
    if (!type && !typeName.empty()) return nullptr;
    for (Component* component : object.Components())
        if ((!type || TypeOf(*component).Is(*type)) && fits(*component)) return component;
    return nullptr;
}
