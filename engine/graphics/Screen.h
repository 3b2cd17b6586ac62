#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/graphics/Image.h"

class Batcher;
class Camera;
class Renderer;
class Texture;
class Window;
class World;

// What the player looks at: World::Current().Part<Screen>(). It draws the world at the end of each frame. Without a
// window it still has a size and knows what would be seen.
class Screen {
 public:
    explicit Screen(World& world);
    ~Screen();

    void ShowIn(Window* window);              // from now on; none: nowhere. It must stay open until then.
    bool drawsEachFrame = true;               // off: only for pictures, so that an hour passes in seconds
    int frameRate = 60;                       // how many frames a second the program aims for
    Vec2 Size() const { return size; }        // in pixels
    void SetSize(Vec2 pixels);                // a window's own size wins
    Event<> onResized;                        // or its safe area is another one

    // Where nothing hides what is drawn: phones have round corners, and a hole for the camera.
    struct Margins {
        float left = 0, right = 0, bottom = 0, top = 0;   // in pixels
    };
    Rect SafeArea() const;
    void SetMargins(std::function<Margins()> asked);      // again after each turn of the phone

    // From the lowest to the highest. A renderer with an unknown one is drawn on the first.
    std::vector<std::string> sortingLayers{"Default", "Particles", "UI"};

    const std::vector<Camera*>& Cameras() const { return cameras; }   // the active ones, as they draw

    void Prepare(Texture& texture);           // it will be seen soon; see Textures
    bool IsComplete() const;                  // of all that is seen nothing is still on its way

    // The screen as the last frame showed it, or what one camera sees of it. Empty without a window.
    Image TakePicture(Camera* only = nullptr);
    const FrameStatistics& LastFrame() const { return lastFrame; }

 private:
    friend class Renderer;
    friend class Camera;
    void Join(Renderer* renderer);
    void Leave(Renderer* renderer);
    void Join(Camera* camera);
    void Leave(Camera* camera);

    void FollowWindow();
    void AskMargins();
    void EachFrame();
    void Prepare();
    void FindVisible();
    void DrawAll(Texture* screen);            // none, here and below: the window
    void DrawCamera(const Camera& camera, Texture* target);
    void DrawOnScreen(Texture* screen);
    int LayerNumber(const std::string& name) const;

    Vec2 size{1080, 1920};
    Window* window = nullptr;
    std::unique_ptr<Batcher> batcher;
    std::function<Margins()> askMargins;
    Margins margins;
    int deviceStarts = 0, turns = 0;
    bool hasBegun = false;                    // to show anything
    std::vector<Renderer*> renderers;         // in the order of drawing
    std::vector<Camera*> cameras;
    std::vector<std::pair<uint32_t, Rect>> views;   // layers and area of each camera, in this frame
    bool orderChanged = false;
    FrameStatistics lastFrame;
};
