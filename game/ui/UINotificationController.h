#pragma once

// The badges of the park's buttons. There are none yet.
class UINotificationController {
 public:
    void Init() {}
};
