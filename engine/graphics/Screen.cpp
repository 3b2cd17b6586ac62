/*
 * Keeps the renderers and cameras, puts them in order, finds what is seen and draws it. On each
 * frame Prepare brings places and bounds up to date, FindVisible tests them against the cameras,
 * and DrawAll paints camera after camera and then what lies on the screen itself. Drawing relies
 * on the order and bounds that Prepare leaves, so TakePicture calls it first as well. Without a
 * window a frame ends after FindVisible, so visibility events still come.
 */
#include "engine/graphics/Screen.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/graphics/Batcher.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/platform/Window.h"
#include "engine/scene/World.h"

Screen::Screen(World& world) {
    world.OnPass(Pass::Window, [this] { FollowWindow(); });
    world.OnPass(Pass::Drawing, [this] { EachFrame(); });
}
Screen::~Screen() = default;

void Screen::ShowIn(Window* newWindow) {
    window = newWindow;
    // The new batcher has its textures still to come, so the first picture waits again until it is
    // complete.
    hasBegun = false;
    batcher.reset();   // before there is another one: a texture is on its way to one device at a time
    if (window) batcher = std::make_unique<Batcher>(window->Device()), deviceStarts = window->Device().Starts();
    FollowWindow();
}

void Screen::FollowWindow() {
    if (!window) return;
    // ShowIn calls this method again, but has stored the new count by then, so the second call
    // gets past this line.
    if (deviceStarts != window->Device().Starts()) return ShowIn(window);
    SetSize({static_cast<float>(window->Width()), static_cast<float>(window->Height())});
    if (std::exchange(turns, window->Turns()) == window->Turns()) return;
    AskMargins();   // lying on its other side it has the same size, and the hole elsewhere
    onResized();
}

void Screen::SetSize(Vec2 pixels) {
    // A size below one pixel is dropped and the last one stays, so size never falls below 1 by 1.
    if (size == pixels || pixels.x < 1 || pixels.y < 1) return;
    size = pixels;
    AskMargins();
    onResized();
}

void Screen::SetMargins(std::function<Margins()> asked) {
    askMargins = std::move(asked);
    AskMargins();
    onResized();
}

void Screen::AskMargins() { margins = askMargins ? askMargins() : Margins{}; }

// For 1080 by 1920 with 90 at the top and 60 at the bottom this gives {0, 60, 1080, 1770}.
Rect Screen::SafeArea() const {
    return {margins.left, margins.bottom, size.x - margins.left - margins.right, size.y - margins.bottom - margins.top};
}

// --- who is there

void Screen::Join(Renderer* renderer) {
    renderers.push_back(renderer);
    renderer->seenPlaceVersion = 0;
    orderChanged = true;
}
void Screen::Leave(Renderer* renderer) {
    auto found = std::find(renderers.begin(), renderers.end(), renderer);
    // Only emptied, since a renderer may leave while a loop walks the list, and erasing would
    // shift the others under it. The next Prepare closes the gap.
    if (found != renderers.end()) *found = nullptr, orderChanged = true;
}
void Screen::Join(Camera* camera) { cameras.push_back(camera); }
void Screen::Leave(Camera* camera) { std::erase(cameras, camera); }

int Screen::LayerNumber(const std::string& name) const {
    auto found = std::find(sortingLayers.begin(), sortingLayers.end(), name);
    if (found != sortingLayers.end()) return static_cast<int>(found - sortingLayers.begin());
    Log::Warning("There is no sorting layer '{}'", name);
    return 0;
}

void Screen::Prepare() {
    for (Renderer* renderer : renderers) {
        if (!renderer) continue;
        SortingGroup* group = renderer->group;
        const std::string& layer = group ? group->sortingLayer : renderer->sortingLayer;
        Renderer::Place place = renderer->place;
        // The name is looked up only when it changes, which also keeps the warning about an
        // unknown layer from coming on each frame.
        if (renderer->placedLayer != layer) {
            renderer->placedLayer = layer;
            place.layer = LayerNumber(layer);
        }
        bool moved = renderer->seenPlaceVersion != renderer->object->PlaceVersion();
        if (moved) place.depth = renderer->object->ToWorld().m[14];
        place.order = renderer->sortingOrder;
        place.wholeOrder = group ? group->sortingOrder : place.order;
        place.wholeDepth = group ? group->object->ToWorld().m[14] : place.depth;
        place.whole = group ? group->Serial() : renderer->Serial();
        renderer->seenPlaceVersion = renderer->object->PlaceVersion();
        // Only a changed place asks for a new sort; a scene at rest keeps its order.
        if (!(place == renderer->place)) renderer->place = place, orderChanged = true;
        CallGuarded([&] { renderer->Prepare(moved); }, [&] { return renderer->object->Path(); });
    }
    // Sorted each time, as nothing tells the screen when a camera's order changes. Lower orders
    // draw first, and of equals the one with the lower serial.
    std::sort(cameras.begin(), cameras.end(), [](Camera* a, Camera* b) {
        return a->order != b->order ? a->order < b->order : a->Serial() < b->Serial();
    });
    if (!std::exchange(orderChanged, false)) return;
    std::erase(renderers, nullptr);
    std::sort(renderers.begin(), renderers.end(), [](Renderer* a, Renderer* b) { return Renderer::LiesBelow(*a, *b); });
}

// `layers` has one bit for each object layer, not sorting layer: 5 holds 0 and 2, so layer 2 gives
// 5 >> 2 & 1 = 1. Layers wrap at 32, and areas that only touch count as seen.
static bool Sees(uint32_t layers, const Rect& area, const Rect& bounds, int layer) {
    return layers >> (layer & 31) & 1 && bounds.x <= area.Right() && area.x <= bounds.Right() && bounds.y <= area.Top() &&
           area.y <= bounds.Top();
}

void Screen::FindVisible() {
    views.clear();
    for (Camera* camera : cameras) views.emplace_back(camera->layers, camera->SeenArea());
    std::vector<Ref<Renderer>> changed;
    for (Renderer* renderer : renderers) {
        // A hosted part is on the screen when its host is, whatever it says itself.
        bool now = (renderer->host ? renderer->host.Get() : renderer)->IsOnScreen();
        for (auto& [layers, area] : views) now = now || Sees(layers, area, renderer->bounds, renderer->object->layer);
        if (now == renderer->visible) continue;
        renderer->visible = now;
        changed.push_back(renderer);
    }
    // Called only after the loop, because a handler may enable or disable renderers and so change
    // the list.
    for (auto& renderer : changed)
        if (renderer) renderer->onVisibilityChanged(renderer->visible);
}

// --- drawing

void Screen::EachFrame() {
    Prepare();
    FindVisible();
    if (!window || !drawsEachFrame) return;
    GraphicsDevice& device = window->Device();
    device.statistics = {};
    batcher->textures.EachFrame();
    if (!hasBegun && !IsComplete()) return;   // nobody sees the first picture come in pieces
    DrawAll(nullptr);
    lastFrame = device.statistics;
    // Drawing can ask for textures that nobody wanted before, so the first picture is checked
    // again before it is shown.
    if (!hasBegun && !IsComplete()) return;
    hasBegun = true;
    window->Present();
}

void Screen::DrawAll(Texture* screen) {
    GraphicsDevice& device = window->Device();
    device.DrawInto(screen ? screen->On(device) : nullptr);
    device.Clear({0, 0, 0, 1});
    // A camera with a target of its own keeps to it even while a picture is taken.
    for (Camera* camera : cameras) DrawCamera(*camera, camera->target ? camera->target.Get() : screen);
    DrawOnScreen(screen);
}

void Screen::DrawCamera(const Camera& camera, Texture* target) {
    GraphicsDevice& device = window->Device();
    Vec2 pixels = target ? target->Size() : size;
    device.DrawInto(target ? target->On(device) : nullptr);
    if (camera.clears) device.Clear(camera.clearColor);
    batcher->Begin(camera.View(), static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    Rect area = camera.SeenArea();
    // `visible` says only that some camera sees it, so each camera tests again. Gaps can be there,
    // as handlers ran since Prepare.
    for (Renderer* renderer : renderers)
        if (renderer && !renderer->host && !renderer->IsOnScreen() && Sees(camera.layers, area, renderer->bounds, renderer->object->layer))
            renderer->Draw(*batcher);
    batcher->End();
}

void Screen::DrawOnScreen(Texture* screen) {
    GraphicsDevice& device = window->Device();
    // The last camera may have left its own target bound.
    device.DrawInto(screen ? screen->On(device) : nullptr);
    // One unit is one pixel here, counted from the lower left corner.
    batcher->Begin(Matrix::Orthographic(0, size.x, 0, size.y, -1, 1), static_cast<int>(size.x), static_cast<int>(size.y));
    for (Renderer* renderer : renderers)
        if (renderer && !renderer->host && renderer->IsOnScreen()) renderer->Draw(*batcher);
    batcher->End();
}

void Screen::Prepare(Texture& texture) {
    if (batcher) batcher->textures.Prepare(texture);
}
bool Screen::IsComplete() const { return !batcher || batcher->textures.AreReady(); }

Image Screen::TakePicture(Camera* only) {
    if (!window) return {};
    Prepare();
    // Holds for this picture alone; left on, it would also apply to the frames that follow.
    batcher->textures.waits = true;
    GraphicsDevice& device = window->Device();
    auto target = Texture::ForDrawing(static_cast<int>(size.x), static_cast<int>(size.y));
    // This way leaves out what is drawn on the screen itself, and passes over the camera's own
    // target.
    if (only) DrawCamera(*only, target.get());
    else DrawAll(target.get());
    device.DrawInto(target->On(device));
    Image picture(target->Width(), target->Height());
    device.ReadPixels({0, 0, picture.width, picture.height}, picture.pixels.data());
    device.DrawInto(nullptr);
    batcher->textures.waits = false;
    return picture;
}
