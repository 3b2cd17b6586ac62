#include <fmt/format.h>

#include "engine/base/Json.h"
#include "engine/platform/NativeBridge.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/online/server/GameServerAPI.h"
#include "game/publisher/StandInSdk.h"

// Who answers the game from outside: its server, and the phone's own classes.

static constexpr auto kWholeStory = StoryStep::Holds::WholeStory;

// --- the phone

static NativeValue ReadValue(const std::string& written) {
    Json json = Json::Parse(written);
    switch (json.GetKind()) {
        case Json::Kind::Bool: return json.AsBool();
        case Json::Kind::Whole: return json.AsInt();
        case Json::Kind::Real: return json.AsFloat();
        case Json::Kind::None: return written == "none" || written.empty() ? NativeValue() : NativeValue(written);
        default: return json.IsText() ? json.Text() : written;
    }
}

static std::string PrintValue(const NativeValue& value) {
    if (value.IsNull()) return "none";
    if (value.Is<bool>()) return value.As<bool>() ? "true" : "false";
    if (value.Is<int>()) return std::to_string(value.As<int>());
    if (value.Is<float>()) return fmt::format("{:g}", value.As<float>());
    if (value.Is<double>()) return fmt::format("{:g}", value.As<double>());
    if (value.Is<std::string>()) return value.As<std::string>();
    return value.Is<NativeObject>() ? value.As<NativeObject>().ClassName() : "objects";
}

static std::pair<std::string, std::string> SplitCall(const std::string& call) {   // "com.example.Shop.buy"
    size_t dot = call.rfind('.');
    if (dot == std::string::npos) throw StoryFailure(fmt::format("'{}': write the class, a dot and the method", call));
    return {call.substr(0, dot), call.substr(dot + 1)};
}

static void AnswerForPhone(StoryStage& stage, const Words& words) {
    const std::string call = words["call"];
    auto [className, method] = SplitCall(call);
    auto answer = [&stage, call, value = ReadValue(words.AsWritten("value"))](const NativeArguments& arguments) {
        std::string told;
        for (const NativeValue& argument : arguments) {
            told += (told.empty() ? "" : ", ") + PrintValue(argument);
            if (!argument.IsNull() && argument.Is<NativeObject>()) stage.listeners.push_back(argument.As<NativeObject>());
        }
        stage.phoneCalls.push_back(fmt::format("{}({})", call, told));
        return value;
    };
    stage.world.Part<NativeBridge>().Define(className).On(method, std::function<NativeValue(const NativeArguments&)>(answer));
}

// The game gave the phone a listener with an earlier call.
static void CallListener(StoryStage& stage, const Words& words) {
    auto [className, method] = SplitCall(words["call"]);
    NativeArguments arguments;
    Json values = Json::Parse("[" + words.AsWritten("values") + "]");
    if (!values) throw StoryFailure("these are no values such as 5, \"coins\", true");
    for (const Json& value : values) arguments.push_back(ReadValue(value.Write()));
    for (size_t i = stage.listeners.size(); i-- > 0;) {
        NativeObject listener = stage.listeners[i];
        if (listener.ClassName() != className && !listener.ClassName().ends_with("." + className)) continue;
        listener.CallWith(method, arguments);
        return stage.Frame();
    }
    throw StoryFailure(fmt::format("the game gave the phone no listener {}", className));
}

static std::string PrintLines(const std::vector<std::string>& lines) {
    std::string text;
    for (const std::string& line : lines) text += line + "\n";
    return text;
}

static const StoryStep networkSteps[] = {
    {"server answers {method} {address} with {body}",
     [](StoryStage& stage, const Words& words) {
         stage.Answer(words["method"], words["address"], HttpReply{200, words["body"]});
     },
     kWholeStory},
    {"server answers {method} {address} after {time} with {body}",
     [](StoryStage& stage, const Words& words) {
         stage.Answer(words["method"], words["address"], HttpReply{200, words["body"], "", words.Seconds("time")});
     },
     kWholeStory},
    {"server answers {method} {address} with status {status} [and {body}]",
     [](StoryStage& stage, const Words& words) {
         stage.Answer(words["method"], words["address"], HttpReply{words.Whole("status"), words["body"]});
     },
     kWholeStory},
    {"server never answers {method} {address}",
     [](StoryStage& stage, const Words& words) { stage.Answer(words["method"], words["address"], std::nullopt); }, kWholeStory},
    {"game has a server",
     [](StoryStage& stage, const Words&) { stage.Game(), GameServerAPI::Instance()->hasServer = true; }},   // until it ends
    {"(no connection|go offline)", [](StoryStage& stage, const Words&) { stage.GoOffline(); }, kWholeStory},

    {"phone answers {call} with {value}", AnswerForPhone, kWholeStory},
    {"nothing is sold for money", [](StoryStage& stage, const Words&) { stage.world.Part<StandInSdk>().isShopReady = false; }, kWholeStory},
    {"phone calls {call} [with {values}]", CallListener},
};

static const StoryQuestion networkQuestions[] = {
    {"requests", [](StoryStage& stage, const Words&) { return PrintLines(stage.requests); }},
    {"phone calls", [](StoryStage& stage, const Words&) { return PrintLines(stage.phoneCalls); }},
};
