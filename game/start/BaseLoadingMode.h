#pragma once

#include <string>

// What the loading screen waits for: its words and how far it is.
class BaseLoadingMode {
 public:
    virtual ~BaseLoadingMode() = default;
    virtual std::string GetLoadingStartAnimationText() const = 0;
    virtual std::string GetLoadingEndAnimationText() const = 0;
    virtual float GetProgressValue() const = 0;   // 0 to 1
    virtual std::string GetProgressText() const = 0;
};

// A scene.
class DefaultLoadingMode : public BaseLoadingMode {
 public:
    std::string GetLoadingStartAnimationText() const override;
    std::string GetLoadingEndAnimationText() const override;
    float GetProgressValue() const override;
    std::string GetProgressText() const override { return {}; }
};

// The game's bundles.
class ResourcesLoadingMode : public BaseLoadingMode {
 public:
    std::string GetLoadingStartAnimationText() const override;
    std::string GetLoadingEndAnimationText() const override;
    float GetProgressValue() const override;
    std::string GetProgressText() const override;
};

// The art of a part of the park.
class LocationsLoadingMode : public BaseLoadingMode {
 public:
    std::string GetLoadingStartAnimationText() const override;
    std::string GetLoadingEndAnimationText() const override;
    float GetProgressValue() const override;
    std::string GetProgressText() const override;
};
