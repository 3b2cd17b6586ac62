#include "game/events/EventSteps.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Sprite.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/Constants.h"

DESCRIBE(EventSteps) {
    type.Base<Asset>();
    type.Field<&EventSteps::steps>();
}
DESCRIBE(EventSteps::Step) {
    type.Fields<&EventSteps::Step::place, &EventSteps::Step::angle, &EventSteps::Step::won, &EventSteps::Step::ahead,
                &EventSteps::Step::sound, &EventSteps::Step::goesOut>();
}

EventSteps* EventSteps::Find(const std::string& event) {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (!bundles || !bundles->IsAssetBundleLoaded(Constants::COMMON_UI_BUNDLE_NAME)) return nullptr;
    return bundles->GetBundleAssetByName<EventSteps>(Constants::COMMON_UI_BUNDLE_NAME, event + "Steps");
}

const EventSteps::Step& EventSteps::Of(int level) const { return steps[static_cast<size_t>(level - 1) % steps.size()]; }
