#include <algorithm>
#include <cmath>

#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/ui/Input.h"
#include "game/devtools/stories/ObjectSearch.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// Fingers and keys do what a player's do: the game hears of them through its input alone.

static constexpr float kTapSeconds = 0.08f, kDragSeconds = 0.3f;

static void Touch(StoryStage& stage, TouchPhase phase, Vec2 place, int finger = 0) {
    stage.Game().Part<Input>().Inject(InputEvent::Touch(phase, place, finger));
}

static void TouchForFrame(StoryStage& stage, TouchPhase phase, Vec2 place) {
    Touch(stage, phase, place);
    stage.Frame();
}

static void Hold(StoryStage& stage, Vec2 place, float seconds) {
    TouchForFrame(stage, TouchPhase::Began, place);
    stage.Play(seconds);
    TouchForFrame(stage, TouchPhase::Ended, place);
}

static void Drag(StoryStage& stage, Vec2 from, Vec2 to, float seconds) {
    Touch(stage, TouchPhase::Began, from);
    stage.Frame();
    int steps = std::max(2, static_cast<int>(std::lround(seconds / stage.frameSeconds)));
    for (int i = 1; i <= steps; ++i) {
        Touch(stage, TouchPhase::Moved, Lerp(from, to, static_cast<float>(i) / static_cast<float>(steps)));
        stage.Frame();
    }
    Touch(stage, TouchPhase::Ended, to);
    stage.Frame();
}

static void DragAlong(StoryStage& stage, const Words& words) {
    const std::string way = Plain(words["way"]);
    float length = words.Has("pixels") ? static_cast<float>(words.Number("pixels")) : stage.Game().Part<Screen>().Size().x / 4;
    Vec2 step = way == "left" ? Vec2{-1, 0} : way == "right" ? Vec2{1, 0}
                                          : way == "up"      ? Vec2{0, 1}
                                                             : Vec2{0, -1};
    Vec2 from = stage.FindPlace(words.AsWritten("from"));
    Drag(stage, from, from + step * length, kDragSeconds);
}

static void MoveTwoFingers(StoryStage& stage, const Words& words) {
    constexpr float kNear = 40, kFar = 200;   // pixels from the middle
    constexpr int kSteps = 20;
    const bool comesTogether = Plain(words["way"]) == "pinch";
    Vec2 middle = stage.FindPlace(words.AsWritten("place"));
    for (int i = 0; i <= kSteps; ++i) {
        float part = static_cast<float>(i) / kSteps, away = comesTogether ? Lerp(kFar, kNear, part) : Lerp(kNear, kFar, part);
        TouchPhase phase = i == 0 ? TouchPhase::Began : i == kSteps ? TouchPhase::Ended
                                                                    : TouchPhase::Moved;
        Touch(stage, phase, middle - Vec2{away, 0}, 0);
        Touch(stage, phase, middle + Vec2{away, 0}, 1);
        stage.Frame();
    }
}

static void Press(StoryStage& stage, const std::string& key) {
    for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
        stage.Game().Part<Input>().Inject(InputEvent::Key(key, phase));
        stage.Frame();
    }
}

static void Type(StoryStage& stage, const Words& words) {
    InputEvent event = InputEvent::Simple(InputEvent::Kind::Text);
    event.text = words["text"];
    stage.Game().Part<Input>().Inject(event);
    stage.Frame();
}

static const StoryStep touchSteps[] = {
    {"(tap|click|touch) [on] {place}",
     [](StoryStage& stage, const Words& words) { Hold(stage, stage.FindPlace(words.AsWritten("place")), kTapSeconds); }},
    {"hold {place} for {time}",
     [](StoryStage& stage, const Words& words) { Hold(stage, stage.FindPlace(words.AsWritten("place")), words.Seconds("time")); }},
    {"put finger on {place}",
     [](StoryStage& stage, const Words& words) { TouchForFrame(stage, TouchPhase::Began, stage.FindPlace(words.AsWritten("place"))); }},
    {"lift finger",
     [](StoryStage& stage, const Words&) { TouchForFrame(stage, TouchPhase::Ended, stage.Game().Part<Input>().Position()); }},
    {"drag [from] {from} to {to} [in {time}]",
     [](StoryStage& stage, const Words& words) {
         Drag(stage, stage.FindPlace(words.AsWritten("from")), stage.FindPlace(words.AsWritten("to")),
              words.Has("time") ? words.Seconds("time") : kDragSeconds);
     }},
    {"drag {from} {way:left|right|up|down} [by {pixels} [pixels]]", DragAlong},
    {"{way:pinch|spread} {place}", MoveTwoFingers},
    {"press back [key]", [](StoryStage& stage, const Words&) { Press(stage, "Escape"); }},
    {"press key {name}", [](StoryStage& stage, const Words& words) { Press(stage, words["name"]); }},
    {"(type|write) {text}", Type},
};

static Vec2 ReadPoint(const Words& words) { return {static_cast<float>(words.Number("x")), static_cast<float>(words.Number("y"))}; }

static const StoryPlace touchPlaces[] = {
    {"{object}", [](StoryStage& stage, const Words& words) { return FindTouchable(stage.Game(), words.AsWritten("object")); }},
    {"screen {x} {y}", [](StoryStage&, const Words& words) { return ReadPoint(words); }},
    {"world {x} {y}",
     [](StoryStage& stage, const Words& words) -> Vec2 {
         stage.Game();
         Camera* camera = Camera::Main();
         if (!camera) throw StoryFailure("no camera shows the world");
         return camera->ToScreen(ReadPoint(words));
     }},
};
