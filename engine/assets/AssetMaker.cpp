/*
 * Turns content files into assets on demand and keeps circles of references from running on
 * forever. Make marks a file as being made, reads it as JSON or through the reader for its ending,
 * and queues the result; what it refers to is made on the way, one level deeper. When the
 * outermost Make ends, the open documents are dropped and WhenLoaded is called for what is queued.
 * Assets written inside a file are made from its open document and kept with the file. Mistakes
 * are collected and logged, and the rest goes on.
 */
#include "engine/assets/AssetMaker.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>

#include "engine/assets/ContentReading.h"
#include "engine/assets/Template.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/TreeBuilder.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"

Fits FitsType(const std::type_info& wanted) {
    if (wanted == typeid(Object)) return [](Object&) { return true; };
    if (wanted == typeid(SceneObject)) return [](Object& object) { return dynamic_cast<SceneObject*>(&object) != nullptr; };
    // A type without a description gives null here and then fits nothing.
    const TypeInfo* type = FindType(wanted);
    return [type](Object& object) { return type && type->fromObject && type->fromObject(&object); };
}

static bool IsAssetType(const TypeInfo* type) {
    static const TypeInfo* const asset = FindType(typeid(Asset));
    // Without createObject a type cannot be made from content, so it does not count.
    return type && type->Is(*asset) && type->createObject;
}

void AssetMaker::Report(const StoredFile& file, int line, const std::string& mistake) {
    mistakes.push_back(line ? fmt::format("{}:{}: {}", file.place, line, mistake) : fmt::format("{}: {}", file.place, mistake));
    Log::Warning("{}", mistakes.back());
}

// --- finding

static Object* PartThatFits(Asset& asset, const Fits& fits) {
    // The asset comes before its parts: asked for a plain Object, a template gives itself and not
    // its root.
    if (fits(asset)) return &asset;
    auto* made = dynamic_cast<Template*>(&asset);
    if (!made || !made->Root()) return nullptr;
    if (fits(*made->Root())) return made->Root();
    for (Component* component : made->Root()->Components())
        if (fits(*component)) return component;
    return nullptr;
}

Object* AssetMaker::Find(const std::vector<StoredFile*>& files, const Fits& fits) {
    for (StoredFile* file : files) {
        // Files are made one by one until one fits, so those after it stay untouched.
        Asset* asset = Make(*file);
        Object* found = asset ? PartThatFits(*asset, fits) : nullptr;
        if (found) return found;
    }
    return nullptr;
}

Object* AssetMaker::Find(std::string_view address, std::string_view nearBundle, const Fits& fits) {
    return Find(Matches(address, nearBundle), fits);
}

std::vector<StoredFile*> AssetMaker::Matches(std::string_view address, std::string_view nearBundle) {
    auto matches = shelves.Matches(address, nearBundle);
    if (!matches.empty()) return matches;
    size_t slash = address.find('/');
    // Only when nothing matches is the word before the first slash tried as a bundle:
    // 'forest/trees/oak' loads 'forest' and looks again. If that bundle is in already, loading
    // cannot help and the answer is empty.
    if (slash == std::string_view::npos || shelves.Find(address.substr(0, slash)) || !loadNow(address.substr(0, slash))) return {};
    return shelves.Matches(address, nearBundle);
}

// --- making

// Pictures that the content tool has cut are written like settings. A template beside them may have the same name.
static bool IsJson(const StoredFile& file) { return LowerCase(file.ending) == ".json" || file.ending == ".sprite"; }

static std::unique_ptr<Asset> WithAddress(std::unique_ptr<Asset> asset, const StoredFile& file) {
    if (!asset) return nullptr;
    asset->name = file.path.substr(file.path.find_last_of('/') + 1);
    asset->bundle = file.bundle;
    asset->path = file.path;
    return asset;
}

Asset* AssetMaker::Make(StoredFile& file) {
    using State = StoredFile::State;
    if (file.state != State::Waiting) {   // while it is being made it is there, with fields to come
        // At depth 0 with a queue, some WhenLoaded is asking for another asset. That one is told
        // first, so that the asking one gets it ready for use.
        if (depth == 0 && !toTell.empty()) Tell(file.asset.get());
        return file.asset.get();
    }
    auto reader = readers.find(LowerCase(file.ending));
    bool isJson = IsJson(file);
    if (!isJson && reader == readers.end()) return nullptr;   // a kind that this program has no use for

    // Set before reading: a file that refers back to this one then gets the pointer above instead
    // of making it again without end.
    file.state = State::Making;
    ++depth;
    try {
        if (isJson) MakeFromJson(file);
        else file.asset = WithAddress(reader->second.read(file.TakeBytes(), file.bundle + "/" + file.path), file);
        // What was made for its sake is in the queue already, so it is told before this one.
        if (file.asset) toTell.push_back(file.asset.get());
        else if (!isJson) Report(file, 0, "this is damaged, or of another kind than its ending says");
    } catch (...) {
        Report(file, 0, Describe(std::current_exception()));
    }
    // An asset that exists when its filling throws stays and counts as made. A broken file is not
    // tried again, as it no longer waits.
    file.state = file.asset ? State::Made : State::Broken;
    if (--depth == 0) TellLoaded();
    return file.asset.get();
}

// Most files name their type first; then the rest need not be read.
static std::string TypeIn(const std::string& json) {
    char type[128];
    // When the type is the first key, as in { "type": "Scene", this gives Scene at once. Otherwise
    // the whole text is parsed, and the result is empty when no type is there. The 127 leaves room
    // for the closing zero.
    if (std::sscanf(json.c_str(), " { \"type\" : \"%127[^\"]\"", type) == 1) return type;
    return Json::Parse(json)["type"].Text();
}

bool AssetMaker::CanBecome(const StoredFile& file, const std::type_info& kind) const {
    const TypeInfo* wanted = FindType(kind);
    const TypeInfo* made = nullptr;
    auto reader = readers.find(LowerCase(file.ending));
    if (const Asset* asset = file.asset.get()) made = FindType(typeid(*asset));
    else if (reader != readers.end()) made = FindType(*reader->second.made);
    else if (IsJson(file)) {
        std::string type = TypeIn(file.PeekBytes());
        made = type.empty() ? FindType(typeid(TextAsset)) : FindType(type);
    }
    // Either may derive from the other: a reader that promises a base type can still return the
    // wanted one. So yes means perhaps, and the caller has to check the asset once it is made.
    return wanted && made && (made->Is(*wanted) || wanted->Is(*made));
}

// Everything that was made together is filled by now.
void AssetMaker::TellLoaded() {
    // This comes before the calls, because a WhenLoaded may make more files, and these open
    // documents of their own.
    documents.clear();
    while (!toTell.empty()) Tell(toTell.front());
}

void AssetMaker::Tell(Asset* asset) {
    // An asset that was destroyed while it waited is null in the queue: it is found as null, taken
    // out and not called.
    auto found = std::find(toTell.begin(), toTell.end(), asset);
    if (found == toTell.end()) return;
    // Taken out before the call: if WhenLoaded asks for its own asset, Make comes here again and
    // finds nothing to tell.
    toTell.erase(found);
    try {
        if (asset) asset->WhenLoaded();
    } catch (...) {
        LogError(std::current_exception(), asset->bundle + "/" + asset->path + ": WhenLoaded");
    }
}

std::unique_ptr<Asset> AssetMaker::Create(StoredFile& file, const Json& json, const TypeInfo* type) {
    // A type named in the JSON wins over the one passed in, which serves assets written inside
    // others without a type of their own.
    if (json["type"].IsText()) type = FindType(json["type"].Text());
    if (!IsAssetType(type)) {
        Report(file, json.line, fmt::format("there is no kind of asset named '{}'", json["type"].AsText(type ? type->name : "")));
        return nullptr;
    }
    return WithAddress(std::unique_ptr<Asset>(dynamic_cast<Asset*>(type->createObject())), file);
}

void AssetMaker::MakeFromJson(StoredFile& file) {
    Document* document = Open(file);
    if (!document) return;
    if (!document->json["type"].IsText()) {
        // This is reported, yet it still becomes a text like other JSON without a type.
        if (document->json.Has("use") || document->json.Has("components")) Report(file, document->json.line, "a template needs \"type\": \"Template\"");
        auto text = std::make_unique<TextAsset>();
        text->text = std::move(document->source);
        file.asset = WithAddress(std::move(text), file);
        return;
    }
    // The asset is in its file before its fields are read, so that a reference back to it finds
    // it.
    file.asset = Create(file, document->json, nullptr);
    Asset* asset = file.asset.get();
    if (!asset) return;
    if (auto* tree = dynamic_cast<Template*>(asset)) FillTree(*document, tree->root);
    else if (auto* scene = dynamic_cast<SceneAsset*>(asset)) FillTree(*document, scene->root);
    else ContentReading(*this, *document).Read(TypeOf(*asset), *asset, document->json);
}

void AssetMaker::FillTree(Document& document, std::unique_ptr<SceneObject>& root) {
    // The root belongs to the asset before the tree is built, so a lookup in the meantime finds
    // it.
    root = std::make_unique<SceneObject>(document.file.asset->name);
    TreeBuilder builder(*this);
    builder.Build(document, document.json, *root, *root);
    builder.FillFields();
}

// --- files that are open

static void GatherIds(const Json& json, Document& document) {
    // Only JSON that names an asset type itself is gathered, so FindPart can create it without
    // being told a type. The pointers lead into the document's JSON and hold as long as it is
    // open.
    if (json["id"].IsText() && IsAssetType(FindType(json["type"].Text()))) document.ids[json["id"].Text()].push_back(&json);
    for (const Json& member : json) GatherIds(member, document);
}

Document* AssetMaker::Open(StoredFile& file) {
    auto& document = documents[&file];
    // A broken document stays in the map, so its error is not reported again at the next
    // reference.
    if (document) return document->isBroken ? nullptr : document.get();
    document = std::make_unique<Document>(Document{file, file.TakeBytes()});
    std::string error;
    document->json = Json::Parse(document->source, &error);
    document->isBroken = !error.empty();
    if (document->isBroken) {
        Report(file, 0, error);
        return nullptr;
    }
    GatherIds(document->json, *document);
    return document.get();
}

Document* AssetMaker::OpenTemplate(std::string_view address, std::string_view nearBundle) {
    for (StoredFile* file : Matches(address, nearBundle)) {
        if (LowerCase(file->ending) != ".json") continue;
        Document* document = Open(*file);
        if (document && document->json["type"].Text() == "Template") return document;
    }
    return nullptr;
}

// --- assets written inside others

Asset* AssetMaker::FindPart(std::string_view address, std::string_view nearBundle, const std::string& id) {
    for (StoredFile* file : Matches(address, nearBundle)) {
        if (!Make(*file)) continue;
        // While the file is being made, the part may not exist yet, so it is created from the open
        // document, with fields to come. Later the file's own list has to do, as the document is
        // closed.
        if (file->state == StoredFile::State::Making) return FindPart(*Open(*file), id);
        for (auto& part : file->parts)
            if (part->name == id) return part.get();
    }
    return nullptr;
}

Asset* AssetMaker::FindPart(Document& document, const std::string& id) {
    auto found = document.ids.find(id);
    if (found == document.ids.end()) return nullptr;
    // The first one counts; the mistake names the line of the second.
    if (found->second.size() > 1)
        Report(document.file, found->second[1]->line, fmt::format("the id '{}' is there {} times", id, found->second.size()));
    return PartAt(document, *found->second[0], nullptr);
}

Asset* AssetMaker::PartAt(Document& document, const Json& json, const TypeInfo* type) {
    auto found = document.parts.find(&json);
    if (found != document.parts.end()) return found->second.asset;
    std::unique_ptr<Asset> part = Create(document.file, json, type);
    Asset* asset = part.get();
    // A failure is kept as null, so that it is reported once and not at each use.
    document.parts[&json] = {asset, false};
    if (!part) return nullptr;
    part->name = json["id"].AsText();
    // The id 'frame' in 'ui/menu' gives the path 'ui/menu#frame'. The file owns the part, because
    // the document goes earlier.
    part->path += "#" + part->name;
    document.file.parts.push_back(std::move(part));
    return asset;
}

Asset* AssetMaker::MakePart(Document& document, const Json& json, const std::type_info& wanted) {
    Asset* asset = PartAt(document, json, FindType(wanted));
    // PartAt has made this entry. The reference holds while reading adds other parts, since an
    // unordered_map does not move its elements.
    Document::Part& part = document.parts[&json];
    if (!asset || part.isFilled) return asset;
    // Set before reading, so that parts which refer to each other in a circle are filled once.
    part.isFilled = true;
    ContentReading(*this, document).Read(TypeOf(*asset), *asset, json);
    toTell.push_back(asset);
    return asset;
}
