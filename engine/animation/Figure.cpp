/*
 * Builds the object tree of a figure from its sheet, dresses it and passes clips to its
 * ClipPlayers. Initialize runs in a fixed order: MakeParts fills `renderers`, which Wear and
 * SetTint then go through, and a clip starts last, when the objects it moves exist. `renderers`
 * runs parallel to the sheet's parts, and while it is empty Part and SetSkin call Initialize
 * first.
 */
#include "engine/animation/Figure.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"

DESCRIBE(FigurePart) {
    type.Fields<&FigurePart::name, &FigurePart::parent, &FigurePart::pivot, &FigurePart::sprite, &FigurePart::hidden>();
}
DESCRIBE(FigureSheet) {
    type.Base<Asset>();
    type.Fields<&FigureSheet::foot, &FigureSheet::pixelsPerUnit, &FigureSheet::parts>();
}
DESCRIBE(FigureSkin) {
    type.Fields<&FigureSkin::name, &FigureSkin::sheet>();
}
DESCRIBE(Figure) {
    type.Base<SortingGroup>();
    type.Fields<&Figure::sheet, &Figure::skins, &Figure::skin, &Figure::clips, &Figure::clip, &Figure::color,
                &Figure::speed>();
    type.Operation("SetSkin", &Figure::SetSkinNamed);
    type.Operation("PlayOnce", &Figure::PlayOnce);
    type.Operation("PlayLoop", &Figure::PlayLoop);
}

// --- its parts

SceneObject* FindPart(const SceneObject& object, std::string_view name) {
    for (SceneObject* child : object.Children()) {
        // Passes over the other figure with all that is below it, so equal part names in a rider
        // and a horse do not mix.
        if (child->Get<Figure>()) continue;
        if (child->name == name) return child;
        if (SceneObject* found = FindPart(*child, name)) return found;
    }
    return nullptr;
}

SceneObject* Figure::Part(std::string_view name) {
    if (renderers.empty()) Initialize();
    return FindPart(*object, name);
}

void Figure::WhenCreated() { Initialize(); }

void Figure::Initialize() {
    if (!sheet) return;
    MakeParts();
    // With a sheet present the empty name can't fail, so a wrong skin name ends in the sheet's own
    // looks.
    if (!Wear(skin)) {
        Log::Error("{} has no skin '{}'", object->Path(), skin);
        Wear({});
    }
    SetTint(color);
    if (!clip) return;
    Track().clip = clip;
    Track().Play(clip);
}

// A copy of a living figure has its parts already, with all that hangs on them.
void Figure::MakeParts() {
    const std::vector<FigurePart>& parts = sheet->parts;
    std::vector<SceneObject*> objects;
    // All objects are there before any is hung up, since a part may name a parent that comes later
    // in the list. Only new ones take `hidden`; known ones stay as they were.
    for (const FigurePart& part : parts) {
        SceneObject* known = FindPart(*object, part.name);
        objects.push_back(known ? known : NewObject(part.name, object));
        if (!known) objects.back()->SetActive(!part.hidden);
    }
    renderers.clear();
    for (size_t i = 0; i < parts.size(); ++i) {
        SceneObject* parent = object;
        Vec2 origin = sheet->foot;
        // Without a match the part hangs on the figure itself and is measured from `foot`.
        for (size_t other = 0; other < parts.size(); ++other)
            if (other != i && parts[other].name == parts[i].parent) parent = objects[other], origin = parts[other].pivot;
        if (!parts[i].parent.empty() && parent == object) Log::Error("{}: '{}' hangs on '{}', which is no part", sheet->name, parts[i].name, parts[i].parent);
        objects[i]->SetParent(parent, Keep::LocalPlace);
        // The drawing counts y downwards, the scene upwards. At 100 pixels per unit, a pivot of
        // (150, 80) on a parent's pivot of (100, 180) gives (0.5, 1).
        Vec2 way = (parts[i].pivot - origin) / sheet->pixelsPerUnit;
        objects[i]->SetLocalPosition({way.x, -way.y});
        renderers.push_back(objects[i]->GetOrAdd<SpriteRenderer>());
        renderers.back()->sortingOrder = static_cast<int>(i);
    }
}

// --- its looks

bool Figure::SetSkin(std::string_view name) {
    if (renderers.empty()) Initialize();
    // `skin` changes only after success, so a wrong name leaves both looks and field alone.
    if (!Wear(name)) return false;
    skin = name;
    return true;
}

bool Figure::Wear(std::string_view name) {
    FigureSheet* worn = name.empty() ? sheet.Get() : nullptr;
    // An entry without a sheet does not end the search.
    for (const FigureSkin& each : skins)
        if (!worn && each.name == name) worn = each.sheet;
    if (!worn) return false;
    for (size_t i = 0; i < renderers.size(); ++i) {
        if (!renderers[i]) continue;
        // Cleared first, or a part that the new skin lacks would go on showing the old one.
        renderers[i]->sprite = nullptr;
        for (const FigurePart& part : worn->parts)
            if (part.name == sheet->parts[i].name) renderers[i]->sprite = part.sprite;
    }
    return true;
}

void Figure::SetTint(Color tint) {
    color = tint;
    for (auto& renderer : renderers)
        if (renderer) renderer->color = tint;
}

// --- its movements

ClipPlayer& Figure::Track(size_t number) {
    // Missing tracks up to `number` are made as well: asking for 2 on a bare object adds 0, 1 and
    // 2.
    std::vector<ClipPlayer*> tracks = object->GetAll<ClipPlayer>();
    while (tracks.size() <= number) {
        auto* track = object->Add<ClipPlayer>();
        track->clips = clips;
        track->speed = speed;
        tracks.push_back(track);
    }
    return *tracks[number];
}

float Figure::Play(std::string_view name, bool loop, size_t number) {
    ClipPlayer& track = Track(number);
    float length = track.Play(name);
    // Looping is set on this track's state of the clip, after Play; a name that the track does not
    // know has no state.
    if (ClipState* state = track.State(name)) state->loop = loop;
    return length;
}

float Figure::Length(std::string_view name) const {
    for (auto& each : clips)
        if (each && each->name == name) return each->length;
    return 0;
}

void Figure::SetSpeed(float newSpeed) {
    // Kept as well, because Track gives it to players made later.
    speed = newSpeed;
    for (ClipPlayer* track : object->GetAll<ClipPlayer>()) track->speed = newSpeed;
}
