/*
 * Ends objects in two steps: Bury makes references read as none at once, and Sweep later frees the
 * memory of those that are not pinned.
 */
#include "engine/base/Object.h"

#include "engine/base/Errors.h"
#include "engine/base/Graveyard.h"

MissingReference::MissingReference(const char* type)
    : std::runtime_error("a " + ReadableType(type) + " was used that is not there") {}

Object::~Object() {
    line->alive = false;
    line->Release();
}

void Graveyard::Bury(std::unique_ptr<Object> object) {
    object->EndLife();
    dead.push_back(std::move(object));
}

void Graveyard::Sweep() {
    if (dead.empty()) return;
    std::vector<std::unique_ptr<Object>> free, pinned;
    for (auto& object : dead) (object->line->pins ? pinned : free).push_back(std::move(object));
    // Set before the destructors run, so what they bury joins this list and waits for the next
    // Sweep.
    dead = std::move(pinned);
    free.clear();   // destructors may bury more
}
