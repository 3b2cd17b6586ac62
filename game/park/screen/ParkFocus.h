#pragma once

// What the player is busy with in the park. One thing at a time: whoever wants to begin something there (a scene, a level,
// a wardrobe, the camera's way to another house) asks here first. The answers follow from what is open, so there is nothing
// to keep up to date.
namespace ParkFocus {

enum class Matter {
    Nothing,    // the park is the player's
    Window,     // something else lies over it
    Lesson,
    Level,      // one is about to begin
    Wardrobe,   // a house tries on its looks
    Stand,      // one floats over its place
    Scene       // of the story
};
Matter Now();                        // the weightiest, when there are several

inline bool IsFree() { return Now() == Matter::Nothing; }
bool HousesAnswer();                 // to a finger: also while a lesson points at one
void MakeRoom();                     // for a scene or a level: what was only tried is put back

// The park's own buttons, in three groups. Each is away as long as something is open that needs its place.
enum Buttons { Bottom = 1, Middle = 2, Top = 4, All = 7 };
int ButtonsInTheWay();               // the sum of these groups

}   // namespace ParkFocus
