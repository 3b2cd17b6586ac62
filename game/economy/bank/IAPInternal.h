#pragma once

#include <string>

// The numbers by which the back office knows a purchase: one for each product, kept until its next purchase.
class IAPInternal {
 public:
    std::string GetInternalId(const std::string& productKey);
    std::string GenerateInternalId(const std::string& productKey);
};
