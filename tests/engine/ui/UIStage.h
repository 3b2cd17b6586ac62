#pragma once

#include "engine/ui/Input.h"
#include "engine/ui/UICanvas.h"
#include "engine/ui/UICanvases.h"
#include "engine/ui/UIImage.h"
#include "tests/engine/graphics/Stage.h"

// A canvas of 100 x 100 pixels over the world of Stage. Rectangles are given from its lower left corner.
struct UIStage : Stage {
    using Stage::Add;
    UICanvas* canvas = NewObject("Canvas")->Add<UICanvas>();
    UICanvases& ui = world.Part<UICanvases>();
    Input& input = world.Part<Input>();

    UIStage() {
        canvas->referenceSize = {100, 100};
        world.Frame(0.1f);
    }

    static UIRect* Place(SceneObject* object, Rect area) {
        UIRect& rect = UIRect::Of(*object);
        rect.SetInset(Edge::Left, area.x, area.width);
        rect.SetInset(Edge::Bottom, area.y, area.height);
        return &rect;
    }
    template <class T = UIImage>
    T* Add(const char* name, Rect area, SceneObject* parent = nullptr) {
        T* made = NewObject(name, parent ? parent : canvas->object)->Add<T>();
        Place(made->object, area);
        return made;
    }
    UIImage* AddImage(Color color, Rect area, SceneObject* parent = nullptr) {
        UIImage* image = Add<UIImage>("Image", area, parent);
        image->color = color;
        return image;
    }
    Color32 Pixel(int x, int y) { return Picture().At(x, y); }

    void Frame() { world.Frame(0.1f); }
    void Touch(TouchPhase phase, Vec2 place, int finger = 0) { input.Inject(InputEvent::Touch(phase, place, finger)), Frame(); }
    void Tap(Vec2 place) { Touch(TouchPhase::Began, place), Touch(TouchPhase::Ended, place); }
    void Drag(Vec2 from, Vec2 to) { Touch(TouchPhase::Began, from), Touch(TouchPhase::Moved, to), Touch(TouchPhase::Ended, to); }
};
