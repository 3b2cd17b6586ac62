#include "tests/game/ui/Windows.h"

#include "game/ui/windows/UIServicePopup.h"
#include "game/ui/windows/UIUserInputWindow.h"
#include "game/ui/windows/UIWaitIcon.h"

namespace {

const std::map<std::string, std::string> kPopups = {
    {"ui_main/Name.json", R"({"type": "Template", "rect": {}, "components": [{"type": "UIUserInputWindow", "nameId": "Name",
        "textElement": "Text", "placeHolderElement": "Text", "inputField": "Field", "buttonImage": "Field", "closeButton": "Close"}], "children": [
        {"name": "Text", "components": [{"type": "UIText"}]}, {"name": "Field", "components": [{"type": "UIImage"}, {"type": "UIInputField"}]}, {"name": "Close"}]})"},
    {"ui_main/Message.json", R"({"type": "Template", "rect": {}, "components": [{"type": "UIServicePopup", "nameId": "Message",
        "titleTextElement": "Title", "mainTextElement": "Title", "buttonAccepted": "Yes", "buttonDenied": "No", "buttonAcceptedTextElement": "Yes", "buttonDeniedTextElement": "No"}],
        "children": [{"name": "Title", "components": [{"type": "UIText"}]}, {"name": "Yes", "components": [{"type": "UIText"}]}, {"name": "No", "components": [{"type": "UIText"}]}]})"},
};

struct NamePopup : Windows {
    UIUserInputWindow& popup;
    std::string written = "nothing";
    NamePopup() : Windows(kPopups), popup(static_cast<UIUserInputWindow&>(*manager.LoadWindowByPrefab(assets.Get<UIBaseWindow>("ui_main/Name"), true, -1))) {}
    void Ask(const std::string& initial, int limit = 0, bool isRequired = false, bool isSuggestion = false) {
        popup.OpenPopup(
            [this](const PopupCallbackParameters& answer) {
                written = answer.CallbackType == PopupCallbackType::Accepted ? std::any_cast<std::string>(answer.CustomData) : "no answer";
            },
            {"Who are you?", limit, initial, isRequired, isSuggestion});
    }
    void Type(const std::string& text) {
        for (char letter : text) world.Part<Input>().Inject({.kind = InputEvent::Kind::Text, .text = std::string(1, letter)});
        world.Frame(0.01f);
    }
};

}   // namespace

TEST_CASE("a name has words with one space between them") {
    NamePopup game;
    game.Ask("");
    const Color waiting = game.popup.buttonImage->color;
    game.Press("Return");
    CHECK(game.popup.IsWindowVisible());
    CHECK(game.written == "nothing");
    game.popup.inputField->BeginWriting();
    game.Type("  Ann   Lee");
    CHECK(game.popup.inputField->Text() == "Ann Lee");
    CHECK(game.popup.buttonImage->color == Color());
    CHECK_FALSE(waiting == Color());
    game.Press("Return");
    CHECK(game.written == "Ann Lee");
    CHECK_FALSE(game.popup.IsWindowVisible());
}

TEST_CASE("Escape keeps the old name, or none, and the player stays only where he needs one") {
    NamePopup game;
    game.Ask("Bo", 3);
    game.Type("ris");
    CHECK(game.popup.inputField->Text() == "Bor");
    game.Press("Escape");
    CHECK(game.written == "Bo");
    game.Ask("");
    CHECK(game.popup.closeButton->IsActive());
    game.Press("Escape");
    CHECK(game.written == "no answer");
    CHECK_FALSE(game.popup.IsWindowVisible());

    game.Ask("", 0, true);
    CHECK_FALSE(game.popup.closeButton->IsActive());
    game.Type("A");
    game.Press("Escape");
    game.Type("nn");
    CHECK(game.popup.IsWindowVisible());
    CHECK(game.popup.inputField->Text() == "Ann");
}

TEST_CASE("a suggested name gives way to the player's own, and is taken when he writes none") {
    NamePopup game;
    for (auto [typed, name] : {std::pair{"Ann", "Ann"}, {"", "Friend"}}) {
        game.Ask("Friend", 0, false, true);
        game.Type(typed);
        game.Press("Return");
        CHECK(game.written == name);
    }
}

TEST_CASE("a message has the buttons that it was given words for") {
    Windows windows(kPopups);
    auto& popup = static_cast<UIServicePopup&>(*windows.manager.LoadWindowByPrefab(windows.assets.Get<UIBaseWindow>("ui_main/Message"), true, -1));
    popup.OpenPopup({}, "Wait", "", "", "");
    CHECK(popup.titleTextElement->text == "Wait");
    CHECK_FALSE(popup.buttonAccepted->IsActive());
    CHECK_FALSE(popup.buttonDenied->IsActive());
    popup.ShowDeniedButton("Cancel");
    CHECK(popup.buttonDenied->IsActive());
    CHECK(popup.buttonDeniedTextElement->text == "Cancel");
}

TEST_CASE("a ring empties and fills while the player waits, and rests while nobody sees it") {
    World world;
    auto* image = NewObject("Ring")->Add<UIImage>();
    image->object->SetActive(false);
    auto* icon = image->object->Add<UIWaitIcon>();
    icon->image = image;
    icon->duratation = 1;
    image->object->SetActive(true);
    const bool before = image->fill.clockwise;
    for (int round = 0; round < 2; ++round) {
        world.RunFor(0.9f);
        CHECK(image->fill.amount < 0.1f);
        CHECK(image->fill.clockwise == before);
        world.RunFor(1);
        CHECK(image->fill.amount > 0.9f);
        CHECK(image->fill.clockwise != before);
        world.RunFor(0.1f);
    }
    world.RunFor(0.5f);
    const float amount = image->fill.amount;
    image->object->SetActive(false);
    world.RunFor(0.7f);
    CHECK(image->fill.amount == amount);
}
