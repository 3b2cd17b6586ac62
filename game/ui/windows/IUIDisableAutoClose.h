#pragma once

// A window that stays open when all others are closed.
class IUIDisableAutoClose {
 public:
    virtual ~IUIDisableAutoClose() = default;
};
