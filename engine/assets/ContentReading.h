#pragma once

#include "engine/assets/AssetMaker.h"
#include "engine/base/Codec.h"

class SceneObject;

// Reads the fields of one thing in a content file. What a reference means depends on who holds it:
//   in a component  "Panel/Title", "..", "." from its object, "/Panel" from the template's root, "Title:Text" that
//                   component there, "@bundle/path" another template
//   for assets      "bundle/path", a path or name near by, "#id" an asset written in this file, or the asset itself
class ContentReading : public Reading {
 public:
    ContentReading(AssetMaker& maker, Document& document, SceneObject* holder = nullptr, SceneObject* root = nullptr)
        : maker(maker), document(document), holder(holder), root(root) { strict = true; }

    void Report(int line, const std::string& mistake) override { maker.Report(document.file, line, mistake); }
    Object* FindReference(const Json& json, const std::type_info& wanted) override;

    // Fills what it can; an error of the type's own code is a mistake, too.
    void Read(const TypeInfo& type, Object& object, const Json& json);

 private:
    Object* FindAsset(const Json& json, const std::type_info& wanted);
    Object* FindInTree(std::string_view path, const Fits& fits);

    AssetMaker& maker;
    Document& document;
    SceneObject* holder;
    SceneObject* root;   // how far a path can climb
};

// The component that a content file calls by its type's name; the first one without a name.
class Component;
Component* FindComponent(const SceneObject& object, std::string_view typeName, const Fits& fits);
