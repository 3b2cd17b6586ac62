/*
 * Brings in the scenery of a level's place, keeps it fitted to the view and takes it away again.
 * The start of a session leads to FindPlace, which runs BringIn to load the bundle; Show then
 * clones the template, paints the frame and arranges everything. After that a refit of the camera
 * calls Arrange for ornaments and parts, while EachFrameLate moves only the parts and the animal
 * as the board slides. Leave stops a running load, destroys the copies and unloads the bundle.
 */
#include "game/match3/view/LevelScenery.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/UICanvas.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/levels/LevelPlaces.h"
#include "game/match3/view/FieldCamera.h"
#include "game/match3/view/LevelPlace.h"

DESCRIBE(LevelScenery) {
    type.Base<Component>();
    type.Fields<&LevelScenery::frame, &LevelScenery::seat>();
}

static Assets& Store() { return World::Current().Part<Assets>(); }

void LevelScenery::Prepare() {
    // Nobody waits here: BringIn asks for the same bundle later and waits until it is done.
    if (const std::string place = LevelPlaces::CurrentBundle(); !place.empty()) Store().LoadInBackground(place);
}

void LevelScenery::WhenCreated() {
    MonoSingleton::WhenCreated();
    SessionAssistant::OnSessionStart->Add(this, &LevelScenery::FindPlace);
}

void LevelScenery::WhenDestroyed() {
    Leave();
    MonoSingleton::WhenDestroyed();
}

// --- the place

void LevelScenery::FindPlace() {
    const std::string place = LevelPlaces::CurrentBundle();
    // At the same place the copies stay, but the new board may have another shape, so ornaments
    // and parts are put anew.
    if (place.empty() || place == bundle) return Arrange();
    Leave();
    // Set before the load has ended, so that Leave unloads the bundle even when the routine is
    // stopped halfway.
    bundle = place;
    way = Run(BringIn(bundle));
}

Routine LevelScenery::BringIn(std::string name) {
    auto load = Store().LoadInBackground(name);
    while (!load->isDone) co_await NextFrame{};
    // After a failed load, or without a Place in the bundle, shown stays empty, and Arrange and
    // EachFrameLate return at once.
    if (auto* place = load->failed ? nullptr : Store().Get<LevelPlace>(name, "Place")) Show(*place);
}

void LevelScenery::Show(const LevelPlace& place) {
    SceneObject* scenery = Clone(place.object, object, Keep::LocalPlace);
    shown = scenery->Get<LevelPlace>();
    // Inactive parts count too, or a cloud switched off in the template would never be placed. The
    // position in the template becomes the offset from the part's side.
    for (auto* part : scenery->GetAllBelow<SceneryPart>(Inactive::Included)) parts.push_back({part, part->object->LocalPosition()});
    if (place.animal && seat) {
        animal = Clone(place.animal.Get(), seat.Get(), Keep::LocalPlace);
        // The full size is kept because EachFrameLate scales from it each time, not from the
        // ducked size.
        animalScale = animal->LocalScale() * place.animalSize;
        animal->SetLocalScale(animalScale);
    }
    PaintFrame(place);
    if (FieldCamera* camera = FieldCamera::Instance()) camera->onFitted.Add(this, &LevelScenery::Arrange);
    Arrange();
}

void LevelScenery::Leave() {
    // This comes first, so that a load still under way cannot show a place that has been left.
    way.Stop();
    for (SceneObject* each : {shown ? shown->object : nullptr, animal.Get(), leftOrnament.Get(), rightOrnament.Get()})
        if (each) DestroyNow(each);
    parts.clear();
    if (!bundle.empty()) Store().Unload(bundle);
    bundle.clear();
}

void LevelScenery::PaintFrame(const LevelPlace& place) {
    if (!frame) return;
    frame->SetFloat("_Hue", ToRadians(place.frameHue));
    frame->SetFloat("_Sat", place.frameColor);
    frame->SetFloat("_Light", place.frameLight);
}

// --- where everything stands

void LevelScenery::Arrange() {
    if (!shown) return;
    PutOrnament(leftOrnament, shown->leftOrnament, true);
    PutOrnament(rightOrnament, shown->rightOrnament, false);
    ArrangeParts();
}

// On the corner of the uppermost cells, whatever the board's shape. It goes with the board.
void LevelScenery::PutOrnament(Ref<SceneObject>& ornament, Sprite* sprite, bool isLeft) {
    FieldCamera* camera = FieldCamera::Instance();
    const FieldAssistant* board = FieldAssistant::main.Get();
    if (!sprite || !camera || !camera->target || !board) return;
    const Slot* corner = nullptr;
    // The highest row wins, and within it the outermost slot: of (0,7), (2,8) and (5,8) the left
    // corner is (2,8) and the right one (5,8).
    for (const Ref<Slot>& slot : board->allSlots) {
        if (!slot) continue;
        const bool isFarther = corner && (isLeft ? slot->x < corner->x : slot->x > corner->x);
        if (!corner || slot->y > corner->y || (slot->y == corner->y && isFarther)) corner = slot;
    }
    if (!corner) return;
    if (!ornament) {
        ornament = NewObject(isLeft ? "LeftOrnament" : "RightOrnament");
        ornament->SetParent(camera->target, Keep::LocalPlace);
        auto* picture = ornament->Add<SpriteRenderer>();
        picture->sprite = sprite;
        picture->sortingOrder = 13;   // over the frame
    }
    const float half = board->slotOffset / 2;
    // From the middle of the slot half a cell outwards and up. It is reckoned in the target's own
    // space, so it holds wherever the board is on its way.
    const Vec3 place = camera->target->ToLocal(corner->object->Position()) + Vec3(isLeft ? -half : half, half);
    ornament->SetLocalPosition(place);
    // Only what lies above the pivot counts: with a pivot of 0.25 and a height of 2 the top is 1.5
    // above the place.
    const float top = place.y + (1 - sprite->pivot.y) * sprite->Size().y;
    // Converted to a view 10 high; an ornament that would reach 0.1 or more into the bars is
    // hidden.
    ornament->SetActive(top / camera->Camera()->size * 5 < FreeSky().y + 0.1f);
}

// The animal has its full size at sunk 0, half at 0.0625 and almost none from 0.125 to 0.875, then
// grows back until 1.
void LevelScenery::EachFrameLate() {
    FieldCamera* camera = FieldCamera::Instance();
    if (!shown || !camera || !camera->target) return;
    const float now = Clamp01(-camera->target->Position().y / 10);
    if (std::abs(now - sunk) < 0.0001f) return;
    sunk = now;
    ArrangeParts();
    // The animal ducks while the board passes.
    if (animal) animal->SetLocalScale(animalScale * std::clamp(sunk > 0.5f ? sunk * 8 - 7 : 1 - sunk * 8, 0.001f, 1.f));
}

void LevelScenery::ArrangeParts() {
    FieldCamera* camera = FieldCamera::Instance();
    if (!camera) return;
    const float aspect = camera->Camera()->Aspect();
    // Half the view, its longer side being 10: an aspect of 2 gives 5 by 2.5, an aspect of 0.5
    // gives 2.5 by 5.
    const Vec2 half{5 * std::min(aspect, 1.f), 5 / std::max(aspect, 1.f)}, sky = FreeSky();
    for (auto& [part, offset] : parts) {
        if (!part) continue;
        Vec3 place = Vec3(part->side * half) + offset - Vec3(0, part->depth * sunk);
        if (part->skyHeight > 0) {
            // A cloud shows only if the free strip is higher than it needs. Its height then comes
            // from the strip alone, not from side, offset or depth.
            part->object->SetActive(sky.y - sky.x > part->skyHeight);
            place.y = sky.y - part->skyHeight / 2;
        }
        part->object->SetLocalPosition(place);
    }
}

// What is free between the board and the bars, from below to above, in units of which the view is 10 high. A screen that
// lies on its side has its bars elsewhere.
Vec2 LevelScenery::FreeSky() const {
    constexpr float kTrayEnds = 312, kEnergyBarEnds = 398;   // in the HUD's own pixels, from above
    const FieldCamera* camera = FieldCamera::Instance();
    const UICanvas* hud = seat ? UICanvas::Above(*seat) : nullptr;
    const Vec2 screen = World::Current().Part<Screen>().Size();
    // Two equal values mean an empty strip, so no cloud shows, while ornaments may reach the upper
    // edge of the view.
    if (!camera || !hud || screen.x > screen.y) return {5, 5};
    const float bars = (HUDController::HasEnergyPanel() ? kEnergyBarEnds : kTrayEnds) * hud->ScaleFactor();
    // Both are measured from the middle of the view: bars that take 240 of 1200 pixels end at 5 -
    // 2 = 3.
    return {camera->HalfBoard().y / const_cast<FieldCamera*>(camera)->Camera()->size * 5, 5 - bars / screen.y * 10};
}
