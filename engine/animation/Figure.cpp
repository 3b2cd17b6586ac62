#include "engine/animation/Figure.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"

DESCRIBE(FigurePart) {
    type.Field("name", &FigurePart::name);
    type.Field("parent", &FigurePart::parent);
    type.Field("pivot", &FigurePart::pivot);
    type.Field("sprite", &FigurePart::sprite);
    type.Field("hidden", &FigurePart::hidden);
}
DESCRIBE(FigureSheet) {
    type.Base<Asset>();
    type.Field("foot", &FigureSheet::foot);
    type.Field("pixelsPerUnit", &FigureSheet::pixelsPerUnit);
    type.Field("parts", &FigureSheet::parts);
}
DESCRIBE(Figure) {
    type.Base<Component>();
    type.Field("sheet", &Figure::sheet);
    type.Field("skins", &Figure::skins);
    type.Field("skin", &Figure::skin);
    type.Field("clips", &Figure::clips);
    type.Field("clip", &Figure::clip);
    type.Field("color", &Figure::color);
    type.Field("sortingLayer", &Figure::sortingLayer);
    type.Field("sortingOrder", &Figure::sortingOrder);
    type.Field("speed", &Figure::speed);
    type.Operation("SetSkin", &Figure::SetSkinNamed);
    type.Operation("PlayOnce", &Figure::PlayOnce);
    type.Operation("PlayLoop", &Figure::PlayLoop);
}

// --- its parts

void Figure::WhenCreated() {
    if (limbs.empty()) Initialize();
    if (clip) Track();   // which plays it
}

void Figure::Initialize() {
    for (Limb& limb : limbs)
        if (limb.renderer) DestroyNow(limb.renderer);
    limbs.clear();
    if (!sheet) return;
    MakeObjects();
    // Of what lies in one place the newer is drawn over the older: so the renderers come in the order of the drawing,
    // whatever hangs on what.
    for (Limb& limb : limbs) {
        if (auto* old = limb.object->Get<SpriteRenderer>()) DestroyNow(old);   // a copy of a living figure has some
        limb.renderer = AddRenderer(limb.object);
        limb.renderer->sortingLayer = sortingLayer;
        limb.renderer->sortingOrder = sortingOrder;
    }
    if (!Wear(skin)) {
        Log::Error("{} has no skin '{}'", object->Path(), skin);
        Wear({});
    }
    SetTint(color);
}

// A part that is there already; those of another figure that this one carries are not its own.
static SceneObject* FindPart(const SceneObject& object, const std::string& name) {
    for (SceneObject* child : object.Children()) {
        if (child->Get<Figure>()) continue;
        if (child->name == name) return child;
        if (SceneObject* found = FindPart(*child, name)) return found;
    }
    return nullptr;
}

void Figure::MakeObjects() {
    limbs.resize(sheet->parts.size());
    for (size_t i = 0; i < limbs.size(); ++i) {
        const FigurePart& part = sheet->parts[i];
        SceneObject* known = FindPart(*object, part.name);
        limbs[i].object = known ? known : NewObject(part.name, object);
        if (!known) limbs[i].object->SetActive(!part.hidden);
    }
    for (size_t i = 0; i < limbs.size(); ++i) {
        const FigurePart& part = sheet->parts[i];
        SceneObject* parent = object;
        Vec2 origin = sheet->foot;
        for (size_t other = 0; other < limbs.size(); ++other)
            if (other != i && sheet->parts[other].name == part.parent) parent = limbs[other].object, origin = sheet->parts[other].pivot;
        if (!part.parent.empty() && parent == object) Log::Error("{}: '{}' hangs on '{}', which is no part", sheet->name, part.name, part.parent);
        limbs[i].object->SetParent(parent, Keep::LocalPlace);
        Vec2 way = (part.pivot - origin) / sheet->pixelsPerUnit;
        limbs[i].object->SetLocalPosition({way.x, -way.y});
    }
}

SpriteRenderer* Figure::AddRenderer(SceneObject* part) { return part->Add<SpriteRenderer>(); }

SceneObject* Figure::Part(std::string_view name) {
    if (limbs.empty()) Initialize();
    for (size_t i = 0; i < limbs.size(); ++i)
        if (sheet->parts[i].name == name) return limbs[i].object;
    return nullptr;
}

bool Figure::SetSkin(std::string_view name) {
    if (limbs.empty()) Initialize();
    if (!Wear(name)) return false;
    skin = name;
    return true;
}

bool Figure::Wear(std::string_view name) {
    FigureSheet* worn = name.empty() || (sheet && sheet->name == name) ? sheet.Get() : nullptr;
    for (auto& each : skins)
        if (!worn && each && each->name == name) worn = each;
    if (!worn) return false;
    for (size_t i = 0; i < limbs.size(); ++i) {
        if (!limbs[i].renderer) continue;
        limbs[i].renderer->sprite = nullptr;
        for (const FigurePart& part : worn->parts)
            if (part.name == sheet->parts[i].name) limbs[i].renderer->sprite = part.sprite;
    }
    return true;
}

void Figure::SetTint(Color tint) {
    color = tint;
    for (Limb& limb : limbs)
        if (limb.renderer) limb.renderer->color = tint;
}

// --- its movements

ClipPlayer& Figure::Track(size_t number) {
    if (limbs.empty()) Initialize();
    std::vector<ClipPlayer*> tracks = object->GetAll<ClipPlayer>();
    while (tracks.size() <= number) {
        auto* track = object->Add<ClipPlayer>();
        track->clips = clips;
        track->speed = speed;
        if (tracks.empty() && clip) {
            track->clip = clip;
            track->Play(clip);
        }
        tracks.push_back(track);
    }
    return *tracks[number];
}

float Figure::Play(std::string_view name, bool loop, size_t number) {
    ClipPlayer& track = Track(number);
    float length = track.Play(name);
    if (ClipState* state = track.State(name)) state->loop = loop;
    return length;
}

float Figure::Length(std::string_view name) const {
    for (auto& each : clips)
        if (each && each->name == name) return each->length;
    return 0;
}

void Figure::SetSpeed(float newSpeed) {
    speed = newSpeed;
    for (ClipPlayer* track : object->GetAll<ClipPlayer>()) track->speed = newSpeed;
}
