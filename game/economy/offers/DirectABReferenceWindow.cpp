#include "game/economy/offers/DirectABReferenceWindow.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/economy/offers/ABTestController.h"

using namespace ReferenceSO;

DESCRIBE(ReferenceSO::DirectABReferenceWindow) {
    type.Base<ReferenceWindow>();
    type.Fields<&DirectABReferenceWindow::scenarioID, &DirectABReferenceWindow::assets>();
}

UIBaseWindow* DirectABReferenceWindow::GetSource() {
    auto* groups = ResourceManager::GetABTestController();
    size_t index = groups ? static_cast<size_t>(groups->GetVariant(scenarioID)) : 0;
    if (index >= assets.size()) {
        if (index > 0) Log::Error("Wrong AB Index at {} scenario", scenarioID);
        index = 0;
    }
    return assets.empty() ? nullptr : assets[index].Get();
}
