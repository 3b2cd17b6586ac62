#pragma once

#include <vector>

#include "engine/ui/PointerEvent.h"
#include "engine/ui/UIRect.h"
#include "game/ui/lists/UIScrollRectPageDot.h"

// Pages of one width side by side: dragged over, they settle on one, at most one further than before. Dots below tell
// which one is seen.
class UIScrollRect : public Component, public PointerDragHandler {
 public:
    enum class MovementType { Elastic = 0, Clamped = 1 };   // whether the finger may pull beyond the ends

    int size = 0;                       // pages
    float dampTimeDrag = 0.1f, dampTimeDrop = 0.5f;
    float magnitudeForNext = 0.1f;      // the part of a page that must be dragged to turn it
    std::vector<Ref<UIRect>> pages;     // those that AddTab fills
    std::vector<Ref<UIScrollRectPageDot>> dots;
    Ref<UIRect> content;                // moves
    MovementType movementType = MovementType::Elastic;
    Ref<UIRect> emptyPage;              // as wide as a page

    virtual void Init();                // counts the pages anew and turns to the first
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    virtual void AddTab(SceneObject* item, int pageNumber);   // the last two pages take none
    virtual void AddTab(SceneObject* item);                   // to the first free one
    virtual int GetSize() { return size; }
    virtual void SetCurrent(int page);
    virtual void SetCurrentImmediately(int page);
    virtual void NextTab() { SetCurrent(current + 1); }
    virtual void PreviousTab() { SetCurrent(current - 1); }
    virtual void SetLast(bool immediately) { TurnTo(size - 1, immediately); }   // spare
    virtual void SetSecondFromEnd(bool immediately) { TurnTo(size - 2, immediately); }   // spare
    int Current() const { return current; }

    void WhenStarted() override;
    void EachFrame() override;

 protected:
    float delta = 0;                    // how far it shall be scrolled; page i lies at i times the width
    float dampTime = 0;
    Vec3 velocity, startPos;
    float tabWidth = 0;
    int current = 0;
    float widthRatio = 1;               // of the canvas to the screen
    bool movement = false;              // it moved in this frame
    float floatValue = 0;               // -1.5 halfway between the second page and the third

 private:
    void TurnTo(int page, bool immediately) { immediately ? SetCurrentImmediately(page) : SetCurrent(page); }
    void Put(SceneObject* item, SceneObject* page);
    bool IsSettled() const;
    void ShowDots();
};
