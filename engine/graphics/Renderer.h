#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/graphics/Material.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

class Batcher;
class SortingGroup;

// What is seen of an object. The screen draws all of them, those of a higher layer and order over the others; of two
// alike the nearer one (the smaller z), then the newer one. All fields can be changed at any time.
class Renderer : public Component {
 public:
    Ref<Material> material;                    // shared with whoever else has it; none: plain
    Material& OwnMaterial() { return TakeOwn(material, ownMaterial); }

    std::string sortingLayer = "Default";      // see Screen::sortingLayers
    int sortingOrder = 0;                      // within the layer

    bool IsVisible() const { return visible; }  // a camera sees it in this frame
    Event<bool> onVisibilityChanged;
    const Rect& Bounds() const { return bounds; }   // in the world, as of the last frame

    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override;

 protected:
    friend class Screen;
    // Once a frame, before any camera looks: brings `bounds` up to date. `moved`: its place in the world has changed.
    virtual void Prepare(bool moved) = 0;
    virtual void Draw(Batcher& batcher) = 0;
    // Drawn over what all cameras see, in pixels of the screen.
    virtual bool IsOnScreen() const { return false; }

    // A renderer may draw others in its own order, as a window does with a figure in it; the screen leaves them out.
    static void SetHost(Renderer& part, Renderer* host) { part.host = host; }
    static Renderer* HostOf(const Renderer& part) { return part.host; }
    static void DrawPart(Renderer& part, Batcher& batcher) { part.Draw(batcher); }
    static bool LiesBelow(const Renderer& a, const Renderer& b);   // by their layers, orders, depth and age

    Rect bounds;                               // in the world, seen from the front

 private:
    // Where it lies among all, and then among those of its group. Without one it is a whole by itself.
    struct Place {
        int layer = 0, wholeOrder = 0;
        float wholeDepth = 0;
        uint64_t whole = 0;
        int order = 0;
        float depth = 0;
        bool operator==(const Place&) const = default;
    };
    Ref<SortingGroup> group;
    Ref<Renderer> host;
    std::unique_ptr<Material> ownMaterial;
    Place place;
    std::string placedLayer;
    uint32_t seenPlaceVersion = 0;
    bool visible = false;
};

// The smallest rectangle around points.
class Around {
 public:
    void Add(Vec2 point) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    Rect Area() const { return low.x > high.x ? Rect{} : Rect{low.x, low.y, high.x - low.x, high.y - low.y}; }

 private:
    Vec2 low{1e30f, 1e30f}, high{-1e30f, -1e30f};
};
