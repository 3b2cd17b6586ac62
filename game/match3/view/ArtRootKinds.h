#pragma once

#include "game/match3/view/ArtRootComponent.h"

// Pictures side by side: none of them lies over another. Spare: no piece has any of these yet.
class ArtRootHorizontalGroup : public ArtRootComponent {
 public:
    std::vector<Ref<Renderer>> renderers;

    std::string GetLayer() const override;
    void SetLayer(const std::string& layer) override;
    int GetOrderLayer() const override;
    void SetOrderLayer(int order) override;
};

// For a piece without pictures.
class ArtRootDummy : public ArtRootComponent {
 public:
    std::string GetLayer() const override { return "Default"; }
    void SetLayer(const std::string&) override {}
    int GetOrderLayer() const override { return 20; }
    void SetOrderLayer(int) override {}
};
