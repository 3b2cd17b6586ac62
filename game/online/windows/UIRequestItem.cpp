#include "game/online/windows/UIRequestItem.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/LocalizationUtils.h"
#include "game/content/texts/TextUtils.h"
#include "game/economy/products/ProductsPackStorage.h"
#include "game/economy/products/UIBaseProduct.h"
#include "game/online/friends/WebPicture.h"
#include "game/online/windows/UILivesInboxContainer.h"
#include "game/ui/windows/UIConstants.h"

DESCRIBE(UIRequestItem) {
    type.Base<Component>();
    type.Fields<&UIRequestItem::iconImage, &UIRequestItem::NameTextElement, &UIRequestItem::OperationTextElement,
                &UIRequestItem::arrowIconImage, &UIRequestItem::canvasGroup, &UIRequestItem::waitIcon>();
    type.Operation("OnButtonClick", &UIRequestItem::OnButtonClick);
}
DESCRIBE(UIGiftRequestItem) {
    type.Base<UIRequestItem>();
    type.Fields<&UIGiftRequestItem::giftIcon, &UIGiftRequestItem::Isize>();
}

void UIRequestItem::SetInteractable(bool value) {
    canvasGroup->isInteractable = value;
    canvasGroup->opacity = value ? 1 : UIConstants::NOT_INTERACTABLE_ALPHA;
    waitIcon->SetActive(!value);
}

void UIRequestItem::OnButtonClick() {
    if (auto click = _origin->OnItemClick) click(*this);
}

static std::string OperationText(RequestInfo::RequestType type) {
    return Language::Get(type == RequestInfo::RequestType::Gift ? "LivesInbox.ItemAcceptLabel" : "LivesInbox.ItemSendLabel", "Facebook");
}

void UIRequestItem::OnOriginSet() {
    NameTextElement->text = TextUtils::AsTyped(_origin->Sender.Name);
    OperationTextElement->text = OperationText(_origin->Type);
    if (arrowIconImage) arrowIconImage->object->SetLocalScale({_origin->Type == RequestInfo::RequestType::Gift ? 1.f : -1.f, 2, 1});
    if (!_origin->Sender.PictureUrl.empty()) Run(LoadPicture());
}

Routine UIRequestItem::LoadPicture() {
    const HttpReply reply = co_await World::Current().Part<Http>().Send({"GET", _origin->Sender.PictureUrl});
    if (reply.status != 200) Log::Info("Error: {}", reply.status ? std::to_string(reply.status) : reply.error);
    face = ReadWebPicture(reply);
    if (face) iconImage->sprite = face.get();
}

// --- presents

std::shared_ptr<Products::Product> UIGiftRequestItem::GiftOf(const RequestInfo& request) {
    ProductsPackStorage* packs = ProductsPackStorage::Instance();
    auto* pack = packs ? packs->GetPack<Products::WeightedProductsPack>(request.Pack) : nullptr;
    const auto index = static_cast<size_t>(request.Index);
    return pack && index < pack->Products().size() ? pack->Products()[index] : nullptr;
}

void UIGiftRequestItem::OnOriginSet() {
    const auto gift = GiftOf(*_origin);
    if (!gift) return;
    NameTextElement->text = FormatText(LocalizationUtils::GetPluralized("Gift." + gift->Source()->Id(), "Match3", gift->Count()), gift->Count());
    OperationTextElement->text = OperationText(RequestInfo::RequestType::Gift);
    Products::UIBaseProduct* original = gift->Source()->GetUI();
    if (!original) return;
    picture = Clone(original, giftIcon.Get(), Keep::LocalPlace);
    picture->object->SetActive(true);
    picture->SetOrigin(gift);
    if (picture->text) picture->text->object->SetActive(false);
    picture->object->SetLocalScale({1 / Isize, 1 / Isize, 1});
}
