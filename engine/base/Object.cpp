#include "engine/base/Object.h"

#include <cxxabi.h>

#include <cstdlib>
#include <string>

#include "engine/base/Graveyard.h"

static std::string Readable(const char* type) {
    int status = 0;
    char* name = abi::__cxa_demangle(type, nullptr, nullptr, &status);
    std::string result = name ? name : type;
    std::free(name);
    return result;
}

MissingReference::MissingReference(const char* type)
    : std::runtime_error("a " + Readable(type) + " was used that is not there") {}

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
    dead = std::move(pinned);
    free.clear();   // destructors may bury more
}
