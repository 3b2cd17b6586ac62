#pragma once

#include <doctest/doctest.h>

#include "engine/ui/Input.h"
#include "game/ui/windows/PopupDatabase.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"
#include "tests/engine/assets/Content.h"

// A screen with a window manager and a few windows of its own: "Main", which is open, and the popups "First", "Second",
// "Third" and "Proud", which keeps out of the queue. They take 0.2 seconds to open or to close.
struct Windows : Content {
    UIMainController& manager;
    std::string answers;   // of the popups, in their order

    explicit Windows(const std::map<std::string, std::string>& more = {}) : Content(With(more)), manager(Make()) {
        assets.LoadNow("ui_main");
        manager.popupDatabase = assets.Get<PopupDatabase>("ui_main/PopupDatabase");
        REQUIRE(Mistakes() == "");
        manager.GetWindow("Main")->OpenWindow();
    }

    UIPopupWindow& operator[](const char* name) { return *manager.GetWindow<UIPopupWindow>(name); }
    UIPopupWindow& Open(const char* name, bool queue = false) {
        UIPopupWindow& popup = (*this)[name];
        popup.OpenPopup([this, name](const PopupCallbackParameters& answer) { answers += name + std::to_string(static_cast<int>(answer.CallbackType)) + " "; }, queue);
        return popup;
    }
    // Those that can be seen, from the lowest to the highest.
    std::string Seen() const {
        std::string all;
        for (auto* window : manager.object->GetAllBelow<UIBaseWindow>()) all += window->nameId + " ";
        return all;
    }
    void Wait(float seconds) { world.RunFor(seconds, 0.05f); }
    void Press(const char* key) {
        Input& input = world.Part<Input>();
        input.Inject({.kind = InputEvent::Kind::Key, .phase = TouchPhase::Began, .text = key});
        world.Frame(0.01f);
        input.Inject({.kind = InputEvent::Kind::Key, .phase = TouchPhase::Ended, .text = key});
        world.Frame(0.01f);
    }

 private:
    static std::map<std::string, std::string> With(std::map<std::string, std::string> files) {
        auto popup = [](const std::string& name, const std::string& more = "") {
            return R"({"type": "Template", "rect": {}, "components": [{"type": "UIGroup"}, {"type": "UITweenWindowAnimation", "goTargets": ["."]},
                {"type": "FadeTween", "id": "open", "from": 0, "to": 1, "duration": 0.2}, {"type": "FadeTween", "id": "close", "to": 0, "duration": 0.2},
                {"type": "UIPopupWindow", "nameId": ")" +
                   name + "\"" + more + "}]}";
        };
        files.insert({
            {"resources/Root.json", R"({"type": "Template", "components": [{"type": "UICanvas"}, {"type": "UIWindowAnimationController"},
                {"type": "UIMainController", "canvasScaler": ".", "animationController": ".", "sortedWindowsRoot": "Sorted", "windowsRoot": "Others", "poolContainer": "Pools"}],
                "children": [{"name": "Sorted", "rect": {}}, {"name": "Others", "rect": {}}, {"name": "Pools", "active": false}]})"},
            {"ui_main/PopupDatabase.json", R"({"type": "PopupDatabase", "popups": [
                {"type": "DirectReferenceWindow", "name": "Main", "asset": "Main"}, {"type": "DirectReferenceWindow", "name": "First", "asset": "First"},
                {"type": "DirectReferenceWindow", "name": "Second", "asset": "Second"}, {"type": "DirectReferenceWindow", "name": "Third", "asset": "Third"},
                {"type": "DirectReferenceWindow", "name": "Proud", "asset": "Proud"}]})"},
            {"ui_main/Main.json", R"({"type": "Template", "rect": {}, "components": [{"type": "UISimpleWindow", "nameId": "Main", "_preventEscape": true}]})"},
            {"ui_main/First.json", popup("First")},
            {"ui_main/Second.json", popup("Second")},
            {"ui_main/Third.json", popup("Third")},
            {"ui_main/Proud.json", popup("Proud", R"(, "_preventQueue": true)")},
        });
        return files;
    }
    UIMainController& Make() { return *Clone(assets.GetBuiltIn<SceneObject>("Root"))->Get<UIMainController>(); }
};
