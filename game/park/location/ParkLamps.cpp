#include "game/park/location/ParkLamps.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/park/location/CameraController.h"
#include "game/player/GameController.h"
#include "game/story/people/BaseCharacter.h"

DESCRIBE(LampLight) { type.Base<SpriteRenderer>(); }
DESCRIBE(ParkLamps) {
    type.Base<Component>();
    type.Field("brightness", &ParkLamps::brightness);
    type.Field("oneAfterAnother", &ParkLamps::oneAfterAnother);
}

void ParkLamps::WhenAnimated() {
    const bool shine = brightness > 0;
    if (shine && !areOn) Gather();
    areOn = shine;
    if (oneAfterAnother && !areInOrder) PutInOrder();
    areInOrder = oneAfterAnother;
    for (size_t i = 0; i < lights.size(); ++i) {
        if (!lights[i]) continue;
        const float own = oneAfterAnother ? std::clamp(brightness * static_cast<float>(seen) - static_cast<float>(i), 0.f, 1.f) : brightness;
        lights[i]->object->SetActive(own > 0);
        lights[i]->color.a = own;
    }
}

// Anew each night: those of the bay come later than those of the meadow.
void ParkLamps::Gather() {
    lights.clear();
    for (LampLight* light : object->Root()->GetAllBelow<LampLight>(Inactive::Included)) lights.push_back(light);
    seen = lights.size();
    areInOrder = false;
}

void ParkLamps::PutInOrder() {
    std::erase(lights, nullptr);
    auto* pim = GameController::HasInstance() ? GameController::Instance()->GetCharacterByName("chick", false) : nullptr;
    CameraController* camera = CameraController::Instance();
    const Vec2 from = pim ? pim->object->Position() : camera ? camera->object->Position()
                                                             : object->Position();
    auto firstUnseen = std::stable_partition(lights.begin(), lights.end(), [](auto& light) { return light->IsVisible(); });
    auto away = [&](const Ref<LampLight>& light) { return Distance(from, Vec2(light->object->Position())); };
    std::sort(lights.begin(), firstUnseen, [&](auto& a, auto& b) { return away(a) < away(b); });
    seen = static_cast<size_t>(firstUnseen - lights.begin());
}
