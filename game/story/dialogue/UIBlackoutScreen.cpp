#include "game/story/dialogue/UIBlackoutScreen.h"

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"

DESCRIBE(UIBlackoutScreen) {
    type.Base<Component>();
    type.Fields<&UIBlackoutScreen::textElement, &UIBlackoutScreen::bottomBlind, &UIBlackoutScreen::topBlind,
                &UIBlackoutScreen::pictures, &UIBlackoutScreen::animDuration>();
}

// The blinds hang on the upper and the lower edge; their other edges move.
void UIBlackoutScreen::Move(float topTo, float bottomTo, std::function<void()> then) {
    _topTweener.Kill();
    _bottomTweener.Kill();
    _topTweener = Tween::Value(
        topBlind.Get(), [blind = topBlind] { return blind->AnchorMin().y; }, topTo, animDuration,
        [blind = topBlind](float y) { blind->SetAnchors({0, y}, {1, 1}); });
    _bottomTweener = Tween::Value(
        bottomBlind.Get(), [blind = bottomBlind] { return blind->AnchorMax().y; }, bottomTo, animDuration,
        [blind = bottomBlind](float y) { blind->SetAnchors({0, 0}, {1, y}); });
    _bottomTweener.Then(this, std::move(then));
}

void UIBlackoutScreen::Show(const std::string& textKey, std::string_view picture) {
    object->SetActive(true);
    textElement->object->SetActive(false);
    textElement->text = textKey.empty() ? "" : Language::Get(textKey, "Dialogues");
    for (SceneObject* each : pictures->Children()) each->SetActive(each->name == picture);
    topBlind->SetAnchors({0, 1}, {1, 1});
    bottomBlind->SetAnchors({0, 0}, {1, 0});
    Move(0.45f, 0.55f, [this] { textElement->object->SetActive(!textElement->text.empty()); });
}

void UIBlackoutScreen::Hide() {
    textElement->object->SetActive(false);
    Move(1, 0, [this] { object->SetActive(false); });
}
