#include "game/events/chests/UIChest.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "game/economy/gifts/RewardFlights.h"

DESCRIBE(UIChest) {
    type.Base<Component>();
    type.Fields<&UIChest::progressInfo, &UIChest::progressBar, &UIChest::button, &UIChest::openButton>();
    type.Operation("ClickChest", &UIChest::Click);   // a button has a Click of its own
}
DESCRIBE(UIAnimatedSendingChest) {
    type.Base<UIChest>();
    type.Fields<&UIAnimatedSendingChest::animator, &UIAnimatedSendingChest::m_ProductsRoot,
                &UIAnimatedSendingChest::productFlyHelper, &UIAnimatedSendingChest::openDuration,
                &UIAnimatedSendingChest::waitTime, &UIAnimatedSendingChest::productScale>();
    type.Operation("SkipWait", &UIAnimatedSendingChest::SkipWait);
}

void UIChest::SetReady(bool ready) {
    if (openButton) openButton->SetActive(ready);
    if (progressBar) progressBar->object->SetActive(!ready);
}

Routine UIAnimatedSendingChest::SendRewards() {
    if (std::exchange(isSending, true)) co_return;
    isForceCompleteSend = false;
    if (animator) animator->Play("Open");
    co_await Seconds(openDuration);
    m_UIProducts.clear();
    for (auto& product : m_Products) {
        Products::UIBaseProduct* original = product->Source() ? product->Source()->GetUI() : nullptr;
        if (!original || !m_ProductsRoot) continue;
        auto* view = Clone(original, m_ProductsRoot.Get());
        view->object->SetActive(true);
        view->SetOrigin(product);
        view->object->SetLocalScale({});
        Tween::Scale(view->object, productScale, 0.3f).Ease(Easing::OutBack).After(static_cast<float>(m_UIProducts.size()) * 0.15f);
        m_UIProducts.push_back(view);
    }
    for (float left = waitTime; left > 0 && !isForceCompleteSend; left -= FrameSeconds()) co_await NextFrame();
    for (auto& view : m_UIProducts)
        if (view) GameObjectExtensions::SendToCounter(view);
    m_UIProducts.clear();
    if (animator) animator->Play("Closed");
    isSending = false;
}
