#pragma once

#include "game/ui/badges/UINotificationBaseController.h"

// The badges of the park: quests of the day, quests of the animal areas, businesses that are ready. The game makes a new
// tree with each state of the game; the badges move over to it.
class UINotificationController : public UINotificationBaseController {
 public:
    UINotificationController();

    void Init() override;   // counts what waits now. From then on it only becomes less
    void AddNotifier(Names name, int value, std::string_view specialID) override;   // not for areas that are closed

 private:
    Notifier* Grow(Names name, Notifier* parent, std::string specialID = {});
};
