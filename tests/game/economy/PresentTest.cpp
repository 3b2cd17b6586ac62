#include "engine/animation/StateMachine.h"
#include "game/economy/adverts/UIAdvertisementGift.h"
#include "tests/game/ui/Windows.h"

TEST_CASE("of the presents in a window one opens, and then the window closes") {
    const std::string present = R"("rect": {}, "components": [{"type": "StateMachine", "graph": "States"}, {"type": "UIAdvertisementGift", "gift": "Box"}],
        "children": [{"name": "Box", "rect": {}, "components": [{"type": "UIImage"}]}]})";
    Windows windows({
        {"ui_main/States.json", R"({"type": "StateGraph", "states": [{"name": "Close", "clip": "Still"}, {"name": "Open", "clip": "Opens"}]})"},
        {"ui_main/Still.json", R"({"type": "Clip", "length": 0.1})"},
        {"ui_main/Opens.json", R"({"type": "Clip", "length": 0.5})"},
        {"ui_main/First.json", R"({"type": "Template", "rect": {}, "components": [{"type": "UIPopupWindow", "nameId": "First"}],
            "children": [{"name": "Left", )" +
                                   present + R"(, {"name": "Right", )" + present + "]}"},
    });
    UIPopupWindow& popup = windows.Open("First");
    windows.Wait(0.3f);
    SceneObject *left = popup.object->Child("Left"), *right = popup.object->Child("Right");
    auto open = [&](bool isCutOff) {
        left->Get<UIAdvertisementGift>()->OnGiftClick();
        right->Get<UIAdvertisementGift>()->OnGiftClick();
        CHECK(left->Get<StateMachine>()->StateName() == "Open");
        CHECK(right->Get<StateMachine>()->StateName() == "Close");
        if (isCutOff) return;
        windows.Wait(0.6f);
        CHECK(left->Children().size() == 2);   // its picture flies
        windows.Wait(0.5f);
        CHECK(left->Children().size() == 1);
        CHECK_FALSE(popup.IsWindowCompletelyClosed());
        windows.Wait(0.4f);
        CHECK(popup.IsWindowCompletelyClosed());
    };
    SUBCASE("at its own pace") { open(false); }
    SUBCASE("and closes before: the next time there are presents again") {
        open(true);
        popup.CloseWindow();
        windows.Wait(0.3f);
        windows.Open("First");
        windows.Wait(0.3f);
        open(false);
    }
}
