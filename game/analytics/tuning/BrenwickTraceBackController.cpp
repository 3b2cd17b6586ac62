#include "game/analytics/tuning/BrenwickTraceBackController.h"

#include "engine/base/Describe.h"
#include "game/analytics/AnalyticsSettings.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/online/server/GameServer.h"

DESCRIBE(BrenwickTraceBackController) { type.Base<Component>(); }

void BrenwickTraceBackController::Init() {
    if (const AnalyticsSettings* settings = ResourceManager::GetAnalyticsSettings()) appKey = settings->GetBrenwickTraceBackSettings().appKey;
    userID = GameServer::GetActualId();
}
