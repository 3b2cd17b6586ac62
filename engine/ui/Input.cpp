#include "engine/ui/Input.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/scene/World.h"
#include "engine/ui/Pointers.h"

Input::Input(World& world) : world(world) {
    world.OnPass(Pass::Window, [this] { ReadWindow(); });
    world.OnPass(Pass::Input, [this] { EachFrame(); });
}

void Input::ReadWindow() {
    using Kind = InputEvent::Kind;
    if (!source) return;
    for (const InputEvent& event : source->Poll()) {
        if (event.kind == Kind::Focus) world.SetFocused(event.isOn);
        else if (event.kind == Kind::Pause) world.SetPaused(event.isOn);
        else if (event.kind == Kind::Quit) world.Quit();
        else if (event.kind != Kind::Resize) coming.push_back(event);
    }
}

void Input::EachFrame() {
    std::erase_if(touches, [](const Finger& finger) { return finger.phase == TouchPhase::Ended || finger.phase == TouchPhase::Cancelled; });
    for (Finger& finger : touches) finger.phase = TouchPhase::Resting, finger.delta = {};
    for (Key& key : keys) key.wentDown = key.wentUp = false;
    primary.wentDown = primary.wentUp = false;
    wheel = 0;
    world.Part<Pointers>().BeginFrame();

    now.clear();
    std::swap(now, coming);
    for (size_t i = 0; i < now.size(); ++i) {
        // Of several steps of a movement the last one tells all.
        auto isMove = [](const InputEvent& e) { return e.kind == InputEvent::Kind::Touch && e.phase == TouchPhase::Moved; };
        if (isMove(now[i]) && i + 1 < now.size() && isMove(now[i + 1]) && now[i].finger == now[i + 1].finger) continue;
        if (Take(now[i])) continue;
        coming.insert(coming.begin(), now.begin() + static_cast<std::ptrdiff_t>(i), now.end());
        break;
    }
}

bool Input::Take(const InputEvent& event) {
    using Kind = InputEvent::Kind;
    switch (event.kind) {
        case Kind::Touch: return TakeTouch(event);
        case Kind::Hover: position = event.position; break;
        case Kind::Wheel: wheel += event.wheel.y; break;
        case Kind::Key: TakeKey(event); break;
        case Kind::Text: onKey(event); break;
        default: return true;
    }
    Tell(event);
    return true;
}

// Whoever fails while it is looked for what lies under a finger must not cost the other fingers their touches.
void Input::Tell(const InputEvent& event) {
    CallGuarded([&] { world.Part<Pointers>().Handle(event); }, [] { return "a touch"; });
}

bool Input::TakeTouch(const InputEvent& event) {
    bool begins = event.phase == TouchPhase::Began, ends = event.phase == TouchPhase::Ended || event.phase == TouchPhase::Cancelled;
    bool isMouse = event.finger == InputEvent::kMouse;
    auto finger = std::find_if(touches.begin(), touches.end(), [&](const Finger& f) { return f.id == event.finger; });
    bool isKnown = isMouse ? primary.isDown && primaryFinger == event.finger : finger != touches.end();
    // Whoever looks once a frame must see a quick tap begin and end.
    if (ends && isKnown && (isMouse ? primary.wentDown : finger->phase == TouchPhase::Began)) return false;
    if (begins && primary.wentUp) return false;
    if (begins ? isKnown || (!isMultiTouch && primary.isDown) : !isKnown) return true;

    bool isPrimary = begins ? !primary.isDown && (isMouse || touches.empty()) : event.finger == primaryFinger;
    if (!isMouse) {
        if (begins) finger = touches.insert(touches.end(), {event.finger, event.phase, event.position, {}});
        else if (finger->phase != TouchPhase::Began) finger->phase = event.phase;
        finger->delta += event.position - finger->position;
        finger->position = event.position;
    }
    if (isPrimary) {
        position = event.position;
        if (begins) primary.isDown = primary.wentDown = true, primaryFinger = event.finger;
        if (ends) primary.isDown = false, primary.wentUp = true;
    }
    Tell(event);
    return true;
}

void Input::TakeKey(const InputEvent& event) {
    auto key = std::find_if(keys.begin(), keys.end(), [&](const Key& k) { return k.name == event.text; });
    if (key == keys.end()) key = keys.insert(keys.end(), {{}, event.text});
    if (event.phase == TouchPhase::Began) {
        key->wentDown |= !event.isOn && !key->isDown;
        key->isDown = true;
    } else {
        key->wentUp |= key->isDown;
        key->isDown = false;
    }
    onKey(event);
}

const Input::Key* Input::Find(std::string_view name) const {
    for (const Key& key : keys)
        if (key.name == name) return &key;
    return nullptr;
}
bool Input::WasPressed(std::string_view key) const { return Find(key) && Find(key)->wentDown; }
bool Input::IsHeld(std::string_view key) const { return Find(key) && Find(key)->isDown; }
bool Input::WasReleased(std::string_view key) const { return Find(key) && Find(key)->wentUp; }

void Input::SetTextInput(bool wanted) {
    if (source) source->SetTextInput(wanted);
}
