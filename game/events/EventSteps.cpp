#include "game/events/EventSteps.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Sprite.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/Constants.h"

DESCRIBE(EventSteps) {
    type.Base<Asset>();
    type.Field("steps", &EventSteps::steps);
}
DESCRIBE(EventSteps::Step) {
    type.Field("place", &EventSteps::Step::place);
    type.Field("angle", &EventSteps::Step::angle);
    type.Field("won", &EventSteps::Step::won);
    type.Field("ahead", &EventSteps::Step::ahead);
    type.Field("sound", &EventSteps::Step::sound);
    type.Field("goesOut", &EventSteps::Step::goesOut);
}

EventSteps* EventSteps::Find(const std::string& event) {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (!bundles || !bundles->IsAssetBundleLoaded(Constants::COMMON_UI_BUNDLE_NAME)) return nullptr;
    return bundles->GetBundleAssetByName<EventSteps>(Constants::COMMON_UI_BUNDLE_NAME, event + "Steps");
}

const EventSteps::Step& EventSteps::Of(int level) const { return steps[static_cast<size_t>(level - 1) % steps.size()]; }
