#include "game/economy/offers/ABTestController.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Describe.h"
#include "game/online/server/GameServer.h"

DESCRIBE(ABTestController::Scenario) {
    type.Fields<&ABTestController::Scenario::ID, &ABTestController::Scenario::varians>();
}
DESCRIBE(ABTestController) {
    type.Base<Asset>();
    type.Field<&ABTestController::scenarios>();
}

int ABTestController::Scenario::GetVariant(int userId) const {
    auto found = std::find_if(varians.begin(), varians.end(), [userId](int last) { return last >= userId; });
    return found == varians.end() ? 0 : static_cast<int>(found - varians.begin());
}

int ABTestController::UserId() {
    if (m_userId != -1) return m_userId;
    const std::string id = GameServer::GetActualId();
    int64_t number = 0;
    auto [end, error] = std::from_chars(id.data(), id.data() + id.size(), number);
    if (error != std::errc() || end != id.data() + id.size()) number = 0;
    return m_userId = static_cast<int>(number % 100);
}

int ABTestController::GetVariant(std::string_view scenario) {
    auto found = std::find_if(scenarios.begin(), scenarios.end(), [scenario](const Scenario& each) { return each.ID == scenario; });
    return found == scenarios.end() ? 0 : found->GetVariant(UserId());
}
