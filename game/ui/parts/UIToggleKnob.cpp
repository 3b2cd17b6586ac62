#include "game/ui/parts/UIToggleKnob.h"

#include "engine/base/Describe.h"

DESCRIBE(UIToggleKnob) {
    type.Base<Component>();
    type.Fields<&UIToggleKnob::toggle, &UIToggleKnob::on, &UIToggleKnob::off>();
}

void UIToggleKnob::WhenEnabled() {
    Slide(toggle->IsOn());
    sliding.Complete();
    toggle->onChange.Add(this, &UIToggleKnob::Slide);
}
void UIToggleKnob::WhenDisabled() {
    if (toggle) toggle->onChange.Remove(this, &UIToggleKnob::Slide);
}

void UIToggleKnob::Slide(bool isOn) {
    UIRect& rect = UIRect::Of(*object);
    auto place = [&rect](float x) { rect.SetAnchoredPosition({x, rect.AnchoredPosition().y}); };
    sliding.Kill();
    sliding = Tween::Value(this, rect.AnchoredPosition().x, isOn ? on : off, 0.12f, place);
}
