#pragma once

#include <string>
#include <vector>

#include "engine/ui/UIImage.h"
#include "game/story/people/CharacterAnimatorController.h"

// The page of the guest book that a scene shows with `play page zebra`: it grows out of the book, or out of the guest who
// signs, gets its new print and goes back. Which prints it has already follows from the finished quests. `play page turn`
// shows the last full page, and the next one behind it.
class GuestBookPage : public CharacterAnimatorController {
 public:
    struct Print {
        std::string name, quest;   // the quest that wins it
        std::string guest;         // who signs; none: the print's name is his
        Ref<Sprite> sprite;
        float size = 284;
        bool turns = false;        // the page after it, at the end of a chapter
    };
    struct Page {
        Ref<Sprite> book;          // as it lies open there
        std::vector<Print> prints;
    };
    std::vector<Page> pages;
    Ref<UIImage> book, leaf, places;        // the book, on it the leaf that is turned, and on that six places
    std::vector<Ref<UIImage>> prints;       // on the leaf

    void PlayAnimation(const std::string& name, float animTime, int playCount, bool reverse) override;
    void SkipAnimation(const std::string& name) override;
    void WhenDisabled() override { Close(); }

 private:
    Routine Show(size_t page, const Print* added);
    Routine Stamp(UIImage& print);
    Routine Turn(size_t to);
    void Lay(const Page& page, const Print* added);
    void PlaceOnScreen();
    void Close();
    Vec2 PlaceOfGuest(const Print* added) const;

    Vec2 home;
    float size = 1;                          // that fits the screen
};
