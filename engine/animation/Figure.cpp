#include "engine/animation/Figure.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(FigureSkin) {
    type.Field("name", &FigureSkin::name);
    type.Field("from", &FigureSkin::from);
}
DESCRIBE(Figure) {
    type.Base<SortingGroup>();
    type.Field("skins", &Figure::skins);
    type.Field("skin", &Figure::skin);
    type.Field("clips", &Figure::clips);
    type.Field("clip", &Figure::clip);
    type.Field("color", &Figure::color);
    type.Field("speed", &Figure::speed);
    type.Operation("SetSkin", &Figure::SetSkinNamed);
    type.Operation("PlayOnce", &Figure::PlayOnce);
    type.Operation("PlayLoop", &Figure::PlayLoop);
}

// Its parts, but not those of another figure that it carries.
template <class Visit>
static void EachPart(const SceneObject& object, Visit&& visit) {
    for (SceneObject* child : object.Children()) {
        if (child->Get<Figure>()) continue;
        visit(*child);
        EachPart(*child, visit);
    }
}
SceneObject* FindPart(const SceneObject& object, std::string_view name) {
    SceneObject* found = nullptr;
    EachPart(object, [&](SceneObject& part) {
        if (!found && part.name == name) found = &part;
    });
    return found;
}

SceneObject* Figure::Part(std::string_view name) const { return FindPart(*object, name); }

// --- its looks

void Figure::WhenCreated() { Initialize(); }

void Figure::Initialize() {
    if (!skin.empty() && !SetSkin(skin)) Log::Error("{} has no skin '{}'", object->Path(), skin);
    if (!(color == Color{})) SetTint(color);
    if (!clip) return;
    Track().clip = clip;
    Track().Play(clip);
}

bool Figure::SetSkin(std::string_view name) {
    for (const FigureSkin& each : skins) {
        if (each.name != name || !each.from) continue;
        EachPart(*object, [&](SceneObject& part) {
            auto* renderer = part.Get<SpriteRenderer>();
            SceneObject* other = renderer ? FindPart(*each.from, part.name) : nullptr;
            auto* model = other ? other->Get<SpriteRenderer>() : nullptr;
            if (renderer) renderer->sprite = model ? model->sprite : nullptr;
        });
        skin = name;
        return true;
    }
    return false;
}

void Figure::SetTint(Color tint) {
    color = tint;
    EachPart(*object, [&](SceneObject& part) {
        if (auto* renderer = part.Get<SpriteRenderer>()) renderer->color = tint;
    });
}

// --- its movements

ClipPlayer& Figure::Track(size_t number) {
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
