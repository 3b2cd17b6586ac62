#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/scene/Tintable.h"

// Other clothes for a figure: those of another one that has parts of the same names.
struct FigureSkin {
    std::string name;
    Ref<SceneObject> from;     // its template
};

// An object of this name anywhere below, but not in another figure that hangs there; none when missing.
SceneObject* FindPart(const SceneObject& object, std::string_view name);

// A person or an animal whose parts turn about their joints. The content tool cuts a drawing into a template with an
// object for each part; this stands on its root. Clips move parts by their names ("arm-l-lower:angles"), and anything
// can be hung on them. Several clips may play at a time, each on a track of its own; of two that move one part the
// later track has the last word.
class Figure : public SortingGroup, public Tintable {
 public:
    std::vector<FigureSkin> skins;
    std::string skin;                              // the one that it wears at first; empty: as its template has it
    std::vector<Ref<Clip>> clips;
    Ref<Clip> clip;                                // plays on the first track whenever the figure is shown
    Color color;

    void Initialize();                             // anew: first skin, colour and clip
    SceneObject* Part(std::string_view name) const;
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

    float speed = 1;
};
