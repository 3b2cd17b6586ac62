#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/Tintable.h"

class SpriteRenderer;

// One limb of a drawn figure, as its drawing has it.
struct FigurePart {
    std::string name;            // of its group: "arm-l-upper"
    std::string parent;          // the part that it hangs on; empty: the figure itself
    Vec2 pivot;                  // its joint, in pixels from the upper left corner of the drawing
    Ref<Sprite> sprite;          // whose pivot lies on the joint
    bool hidden = false;         // another face, for instance, until a clip shows it
};

// A figure cut into its parts, in the order in which they lie on each other. The content tool makes it of a drawing.
class FigureSheet : public Asset {
 public:
    Vec2 foot;                   // the point of the drawing that stands where the figure is
    float pixelsPerUnit = 100;
    std::vector<FigurePart> parts;
};

// Other clothes: those of a figure that has parts of the same names.
struct FigureSkin {
    std::string name;
    Ref<FigureSheet> sheet;
};

// An object of this name anywhere below, but not in another figure that hangs there; none when missing.
SceneObject* FindPart(const SceneObject& object, std::string_view name);

// A person or an animal built of parts that turn about their joints. Each part is an object below this one, named as in
// the drawing, so clips move them by name ("arm-l-lower:angles") and anything can be hung on them. Several clips may
// play at a time, each on a track of its own; of two that move one part the later track has the last word.
class Figure : public SortingGroup, public Tintable {
 public:
    Ref<FigureSheet> sheet;
    std::vector<FigureSkin> skins;
    std::string skin;                              // the one that it wears at first; empty: as its sheet has it
    std::vector<Ref<Clip>> clips;
    Ref<Clip> clip;                                // plays on the first track whenever the figure is shown
    Color color;

    // Anew, with the first skin, colour and clip. Happens by itself before the figure is first seen or asked for a part.
    void Initialize();
    SceneObject* Part(std::string_view name);
    bool SetSkin(std::string_view name);           // parts that it lacks are not seen
    Color Tint() const override { return color; }
    void SetTint(Color tint) override;

    ClipPlayer& Track(size_t number = 0);
    float Play(std::string_view name, bool loop, size_t track = 0);   // returns its length, 0 when there is none
    float Length(std::string_view name) const;
    float Speed() const { return speed; }
    void SetSpeed(float newSpeed);                 // of all tracks

    void WhenCreated() override;

 private:
    friend struct Description;
    void SetSkinNamed(const std::string& name) { SetSkin(name); }
    void PlayOnce(const std::string& name) { Play(name, false); }
    void PlayLoop(const std::string& name) { Play(name, true); }

    void MakeParts();
    bool Wear(std::string_view name);

    std::vector<Ref<SpriteRenderer>> renderers;    // of the sheet's parts
    float speed = 1;
};
