#pragma once

#include "engine/assets/AssetMaker.h"

class Component;
class SceneObject;

// Builds the objects of a template or scene. All of them exist before any field is read, so that a reference finds its
// target wherever it stands.
class TreeBuilder {
 public:
    explicit TreeBuilder(AssetMaker& maker) : maker(maker) {}
    void Build(Document& document, const Json& json, SceneObject& object, SceneObject& root);
    void FillFields();

 private:
    struct Filling {
        Component* component;
        const Json* json;
        Document* document;
        SceneObject* root;
    };
    void UseTemplate(Document& document, const Json& address, SceneObject& object);
    void UsePicture(Document& document, const Json& address, SceneObject& object);
    void AddComponent(Document& document, const Json& json, const std::string& typeName, SceneObject& object, SceneObject& root);
    void Change(Document& document, const Json& changes, SceneObject& object, SceneObject& root);

    AssetMaker& maker;
    std::vector<Filling> fillings;
    std::vector<StoredFile*> inUse;   // templates that stand in each other, from the outside in
};
