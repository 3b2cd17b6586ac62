#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <unordered_map>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/assets/Shelf.h"
#include "engine/base/Json.h"

class SceneObject;
class TypeInfo;

// Whether an object is of the kind that somebody asks for.
using Fits = std::function<bool(Object&)>;
Fits FitsType(const std::type_info& wanted);

// A content file while assets are made from it.
struct Document {
    StoredFile& file;
    std::string source;
    Json json;
    bool isBroken = false;
    std::unordered_map<std::string, std::vector<const Json*>> ids;   // of the assets written inside
    struct Part {
        Asset* asset;
        bool isFilled;
    };
    std::unordered_map<const Json*, Part> parts;
};

// Turns files into assets, each once, when it is first needed. An asset exists before its fields are filled, so that
// assets can refer to each other in circles.
class AssetMaker {
 public:
    explicit AssetMaker(Shelves& shelves) : shelves(shelves) {}

    // The first of these files that gives such an object: the asset itself, or a template's root or component there.
    Object* Find(const std::vector<StoredFile*>& files, const Fits& fits);
    Asset* Make(StoredFile& file);
    bool CanBecome(const StoredFile& file, const std::type_info& kind) const;   // told without making it

    // For what content refers to; a bundle that is not loaded yet comes in.
    Object* Find(std::string_view address, std::string_view nearBundle, const Fits& fits);
    Document* OpenTemplate(std::string_view address, std::string_view nearBundle);
    Asset* FindPart(std::string_view address, std::string_view nearBundle, const std::string& id);
    Asset* FindPart(Document& document, const std::string& id);
    Asset* MakePart(Document& document, const Json& json, const std::type_info& wanted);   // and fills it
    void Report(const StoredFile& file, int line, const std::string& mistake);

    struct KnownKind {
        Assets::Reader read;
        const std::type_info* made;
    };
    std::unordered_map<std::string, KnownKind> readers;   // by the ending
    std::vector<std::string> mistakes;
    std::function<bool(std::string_view bundle)> loadNow;

 private:
    std::vector<StoredFile*> Matches(std::string_view address, std::string_view nearBundle);
    Document* Open(StoredFile& file);   // none when it is no JSON
    void MakeFromJson(StoredFile& file);
    void FillTree(Document& document, std::unique_ptr<SceneObject>& root);
    Asset* PartAt(Document& document, const Json& json, const TypeInfo* type);
    std::unique_ptr<Asset> Create(StoredFile& file, const Json& json, const TypeInfo* type);
    void TellLoaded();
    void Tell(Asset* asset);

    Shelves& shelves;
    int depth = 0;   // assets that are being made, one for the sake of another
    std::unordered_map<StoredFile*, std::unique_ptr<Document>> documents;   // until the outermost is made
    std::deque<Ref<Asset>> toTell;
};
