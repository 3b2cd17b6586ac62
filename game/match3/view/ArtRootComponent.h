#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

class Renderer;

// The pictures of one piece as a whole: whoever owns it moves all of them to another layer or place in the order.
class ArtRootComponent : public Component {
 public:
    virtual std::string GetLayer() const = 0;
    virtual void SetLayer(const std::string& layer) = 0;
    virtual int GetOrderLayer() const = 0;
    virtual void SetOrderLayer(int order) = 0;
};

// Pictures of one layer, the first of them on top.
class ArtRootGroup : public ArtRootComponent {
 public:
    std::vector<Ref<Renderer>> renderers;

    std::string GetLayer() const override;
    void SetLayer(const std::string& layer) override;
    int GetOrderLayer() const override;
    void SetOrderLayer(int order) override;
    void WhenCreated() override;

 private:
    void CheckInitialized() const;
    bool _initialized = false;
};

// Art roots laid over each other, the first of them on top.
class ArtRootComposite : public ArtRootComponent {
 public:
    std::vector<Ref<ArtRootComponent>> compositeList;
    std::string _defaultLayer = "Default";   // while the list is empty
    int _defaultOrderLayer = 0;

    std::string GetLayer() const override;
    void SetLayer(const std::string& layer) override;
    int GetOrderLayer() const override;
    void SetOrderLayer(int order) override;
};
