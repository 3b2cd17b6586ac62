#include "game/economy/gifts/UIAnimatedProduct.h"

#include <utility>

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "game/content/bundles/AssetReference.h"
#include "game/economy/gifts/RewardFlights.h"
#include "game/ui/windows/UIMainController.h"

using Products::UIBaseProduct;

DESCRIBE(UIAnimatedProduct) {
    type.Base<Component>();
    type.Fields<&UIAnimatedProduct::animController, &UIAnimatedProduct::showPosition, &UIAnimatedProduct::spawnPosition,
                &UIAnimatedProduct::giftButton>();
    type.Operation("OnGiftClick", &UIAnimatedProduct::OnGiftClick);
}
DESCRIBE(UIAnimatedCard) {
    type.Base<Component>();
    type.Fields<&UIAnimatedCard::uiProductRoot, &UIAnimatedCard::uiProduct>();
}
DESCRIBE(UIAnimatedGiftList) {
    type.Base<UIAnimatedProduct>();
    type.Fields<&UIAnimatedGiftList::placements, &UIAnimatedGiftList::level, &UIAnimatedGiftList::OnStateChange>();
}

static UIBaseProduct* MakeView(const std::shared_ptr<Products::Product>& product, SceneObject* parent) {
    UIBaseProduct* original = product && product->Source() ? product->Source()->GetUI() : nullptr;
    if (!original || !parent) return nullptr;
    UIBaseProduct* view = Clone(original, parent);
    view->object->SetActive(true);
    view->SetOrigin(product);
    return view;
}

// Over all windows, so that it is seen although its own one closes.
static void PutOverWindows(SceneObject* object) {
    if (UIMainController* windows = UIMainController::Instance()) object->SetParent(windows->object, Keep::WorldPlace);
}

Routine UIAnimatedProduct::PlayAnimation() {
    struct Playing {
        bool& flag;
        explicit Playing(bool& flag) : flag(flag) { flag = true; }
        ~Playing() { flag = false; }
    } playing(m_IsPlaying);
    co_await OpenGift();
    co_await SendGiftStart();
    RoutineHandle flight = Run(SendGiftEnd());   // on its way before the player has it, so that its window may close
    if (callback) callback(*this);
    co_await flight;
}

Routine UIAnimatedProduct::OpenGift() {
    if (!animController) co_return;
    animController->Play(OPEN_GIFT_ANIMATION);
    co_await Seconds(animController->StateLength());
}

void UIAnimatedProduct::CloseGift() {
    if (!animController) return;
    animController->Play(CLOSE_GIFT_ANIMATION);
    animController->Advance(0);
}

void UIAnimatedProduct::Spawn() {
    if (gift) return;
    gift = MakeView(Origin, spawnPosition);
    if (!gift) return;
    gift->object->SetLocalScale({1, 1, 1});
    gift->object->SetLocalAngles({});
}

void UIAnimatedProduct::Clear() {
    if (gift) Destroy(gift->object);
    gift = nullptr;
}

Routine UIAnimatedProduct::SendGiftStart() {
    Spawn();
    if (!gift || !showPosition) co_return;
    SceneObject* view = gift->object;
    const Vec3 from = view->Position();
    view->SetLocalScale({0.5f, 0.5f, 1});
    Sequence rise;
    rise.Join(Tween::Follow(view, Path({from, showPosition->Position()}, PathKind::Straight), START_TWEEN_DURATION));
    rise.Join(Tween::Scale(view, 1, START_TWEEN_DURATION));
    sequence = rise;
    co_await Tween(sequence);
}

Routine UIAnimatedProduct::SendGiftEnd() {
    if (UIBaseProduct* view = std::exchange(gift, nullptr)) GameObjectExtensions::SendToCounter(view);
    co_return;
}

void UIAnimatedGiftList::WhenCreated() {
    if (auto* references = Get<UIAssetReferences>()) references->LoadAssets();
}

void UIAnimatedGiftList::SetShown(bool shown) {
    if (m_init) return;
    object->SetActive(shown);
    OnStateChange(shown);
}

void UIAnimatedGiftList::Init(const std::vector<std::shared_ptr<Products::Product>>& products) {
    m_init = true;
    for (auto& view : m_gifts)
        if (view) Destroy(view->object);
    m_gifts.clear();
    list = products;
    if (placements.empty()) return;
    const bool mixed = products.size() < placements.size();   // some places stay free, the last one always
    for (size_t i = 0; i < products.size(); ++i) {
        const size_t place = mixed ? static_cast<size_t>(World::Current().random.Below(static_cast<int>(placements.size()) - 1))
                                   : std::min(i, placements.size() - 1);
        if (UIBaseProduct* view = MakeView(products[i], placements[place]->object)) m_gifts.push_back(view);
    }
}

Routine UIAnimatedGiftList::SendGiftEnd() {
    Sequence flights;
    for (auto& view : m_gifts) {
        if (!view) continue;
        auto* product = dynamic_cast<Products::Product*>(view->Origin());
        SceneObject* counter = product ? GameObjectExtensions::GetItemOnGameUIByProductSource(product->Source()) : nullptr;
        PutOverWindows(view->object);
        if (counter) flights.Join(GameObjectExtensions::FlyToPoint(view->object, view->object, counter, FLY_TO_POINT_DURATION).After(FLY_TO_POINT_DELAY));
    }
    flights.Then(this, [this] {
        if (animController) animController->SetTrigger(CLOSE_GIFT_ANIMATION);
        for (auto& view : m_gifts)
            if (view) Destroy(view->object);
        m_gifts.clear();
    });
    sequence = flights;
    co_await Tween(sequence);
}
