#include "game/park/buildings/UICustomizeBuildingWindow.h"

#include <algorithm>
#include <utility>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/graphics/Screen.h"
#include "game/content/bundles/AssetBundleObject.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/park/buildings/BuildingInteract.h"
#include "game/park/location/CameraController.h"
#include "game/park/location/LocationController.h"
#include "game/save/StorageController.h"
#include "game/tutorials/park/UIGameFUEWindow.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UICustomizeBuildingElement) {
    type.Base<Component>();
    type.Fields<&UICustomizeBuildingElement::mainSprite, &UICustomizeBuildingElement::button,
                &UICustomizeBuildingElement::goSelected, &UICustomizeBuildingElement::goPurchased>();
}
DESCRIBE(UICustomizeBuildingHint) {
    type.Base<Component>();
    type.Fields<&UICustomizeBuildingHint::useTitle, &UICustomizeBuildingHint::titleTextElement,
                &UICustomizeBuildingHint::priceTextElement, &UICustomizeBuildingHint::goAlreadyPurchased,
                &UICustomizeBuildingHint::goPrice, &UICustomizeBuildingHint::tail, &UICustomizeBuildingHint::room>();
}
DESCRIBE(UICustomizeBuildingWindow) {
    type.Base<UIBaseWindow>();
    type.Fields<&UICustomizeBuildingWindow::customizeBuildingTemplate,
                &UICustomizeBuildingWindow::customizeBuildingsRoot, &UICustomizeBuildingWindow::elementsPoolContainer,
                &UICustomizeBuildingWindow::advancedLayoutGroup, &UICustomizeBuildingWindow::hintElement,
                &UICustomizeBuildingWindow::declineButton, &UICustomizeBuildingWindow::includeLockedSkins,
                &UICustomizeBuildingWindow::buySourceTypeId, &UICustomizeBuildingWindow::buySourceId>();
    type.Operation("OnAcceptButtonClick", &UICustomizeBuildingWindow::OnAcceptButtonClick);
    type.Operation("OnDeclineButtonClick", &UICustomizeBuildingWindow::OnDeclineButtonClick);
}
DESCRIBE(UICustomizeBuildingShopWindow) {
    type.Base<UIBaseWindow>();
    type.Field<&UICustomizeBuildingShopWindow::price>();
    type.Operation("OnAcceptButtonClick", &UICustomizeBuildingShopWindow::OnAcceptButtonClick);
    type.Operation("OnDeclineButtonClick", &UICustomizeBuildingShopWindow::OnDeclineButtonClick);
}

static void Show(SceneObject* object, bool value) {
    if (object) object->SetActive(value);
}

// --- a look

// Its picture is the drawing of the park itself, "loc1rep/kiosk-lemon", on small screens the small one.
void UICustomizeBuildingElement::SetSkin(const BuildingSkinOption& option) {
    skinName = option.Name;
    if (button) button->isInteractable = option.status != Shop::Status::locked;
    Show(goPurchased, option.Purchased);
    const size_t slash = option.UISprite.find('/');
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (!mainSprite || !bundles || slash == std::string::npos) return;
    AssetBundleSprite picture;
    picture.bundleName = bundles->AppendVariantName(option.UISprite.substr(0, slash));
    picture.bundlePath = option.UISprite.substr(slash + 1);
    mainSprite->sprite = picture.GetSource();
}

void UICustomizeBuildingElement::SetSelected(bool value) { Show(goSelected, value); }

void UICustomizeBuildingHint::ShowHint(const UICustomizeBuildingElement& element, const BuildingSkinOption& option, bool free) {
    if (free) return;
    object->SetActive(true);
    object->SetPosition({element.object->Position().x, object->Position().y, 0});
    UIRect& own = UIRect::Of(*object);
    const Vec2 wanted = own.AnchoredPosition();
    own.SetAnchoredPosition({std::clamp(wanted.x, -room, room), wanted.y});
    if (tail) tail->SetAnchoredPosition({wanted.x - own.AnchoredPosition().x, tail->AnchoredPosition().y});
    if (useTitle && titleTextElement) titleTextElement->text = Language::Get(option.BuildingId + "." + option.Name, Constants::LOCALIZATION_SHEET_BUILDINGS);
    if (!option.Purchased && priceTextElement)
        priceTextElement->text = FormatText(Language::Get("Custmoization.PriceFmt", Constants::LOCALIZATION_SHEET_COMMON), option.Price);
    ShowPrice(!option.Purchased);
}
void UICustomizeBuildingHint::HideHint() {
    object->SetActive(false);
    ShowPrice(false);
}
void UICustomizeBuildingHint::ShowPrice(bool value) {
    Show(goPrice, value);
    Show(goAlreadyPurchased, !value);
}

// --- the wardrobe opens

void UICustomizeBuildingWindow::CreateWindow() {
    UIBaseWindow::CreateWindow();
    if (customizeBuildingTemplate) _elementsPool = UIPool(customizeBuildingTemplate.Get(), customizeBuildingsRoot.Get(), 3, elementsPoolContainer.Get());
    World::Current().Part<Screen>().onResized.Add(this, &UICustomizeBuildingWindow::OnScreenResized);
}

void UICustomizeBuildingWindow::OpenWindow() {
    UIBaseWindow::OpenWindow();
    if (hintElement) hintElement->HideHint();
}

Building* UICustomizeBuildingWindow::Target() const { return LocationController::FindBuilding(_targetBuilding); }

void UICustomizeBuildingWindow::OpenCustomizeBuildingWindow(Building* building, Callback callback, bool freeCustomization) {
    UIMainController::Instance()->AutoCloseAllWindow<UIGameFUEWindow>();
    OpenWindow();
    _callback = std::move(callback);
    _targetBuilding = building->buildingName;
    const BuildingSkinOption* current = building->GetCurrentBuildingSkin();
    _selectedSkin = current ? current->Name : "";
    _freeCustomization = freeCustomization;
    Fill(*building);
    ShowSelection();
    Show(declineButton, !freeCustomization);
    ComeNear(*building);
}

// A lesson about the wardrobe holds the camera, too, and lets it go before the player is done here.
static bool IsHeldByLesson() {
    const UIBaseWindow* lesson = FindWindow(UIConstants::WINDOW_GAME_FUE);
    return lesson && lesson->IsWindowVisible();
}

// The house stands in what the tray leaves free: above it, or to its left when the screen lies on its side.
void UICustomizeBuildingWindow::ComeNear(Building& building) {
    CameraController* camera = CameraController::Instance();
    if (!camera || !building.Object) return;
    constexpr float kZoom = 1.45f;
    const Vec2 screen = World::Current().Part<Screen>().Size();
    const Vec3 middle = building.Object->object->ToWorld({0, 1.35f, 0});
    const float size = camera->defaultOrthographicSize / kZoom;
    const Vec3 aside = screen.x > screen.y ? Vec3{0.35f * size, 0, 0} : Vec3{0, -0.27f * size, 0};
    if (!viewBefore) viewBefore = {camera->defaultOrthographicSize / camera->MainCamera->size, camera->IsFreezed && !IsHeldByLesson()};
    camera->IsFreezed = true;   // the finger that opened the wardrobe still lies there
    camera->ZoomCamera(kZoom);
    // Also houses at the edge of the map. The limits count again as soon as the player pulls the park.
    const bool isLimited = camera->cameraVisibleRect.width < CameraController::m_CameraUnlockRect.width;
    camera->UnlockCameraLimits();
    camera->MoveCameraByTargetPosition(middle + aside, camera->defaultLerpValue);
    if (isLimited) camera->LockCameraLimits();
}
void UICustomizeBuildingWindow::StepBack() {
    const auto view = std::exchange(viewBefore, std::nullopt);
    CameraController* camera = CameraController::Instance();
    if (!view || !camera) return;
    camera->IsFreezed = view->isFreezed;
    camera->ZoomCamera(view->zoom);
}

void UICustomizeBuildingWindow::Fill(Building& building) {
    for (auto& element : std::exchange(_list, {})) _elementsPool.Destroy(element);
    for (const BuildingSkinOption& option : building.SkinOptions) {
        if (option.status == Shop::Status::locked && !includeLockedSkins) continue;
        UICustomizeBuildingElement* element = _elementsPool.Get(customizeBuildingsRoot, true);
        if (!element) return;
        element->object->SetAsLastSibling();
        element->button->onClick.listeners.Clear();
        element->button->onClick.Add(this, [this, element = Ref(element)] { OnElementClick(*element); });
        element->SetSkin(option);
        _list.push_back(element);
    }
    FitShelf();
    if (advancedLayoutGroup) advancedLayoutGroup->RebuildLayout();
}

// Three stand there in full size. One more, from the shop, and all are a little smaller.
void UICustomizeBuildingWindow::FitShelf() {
    constexpr float kRoom = 3;
    const float size = std::min(1.f, kRoom / std::max(1.f, static_cast<float>(_list.size())));
    const Vec2 middle{0.5f, 0.5f}, half = middle / size;
    UIRect::Of(*customizeBuildingsRoot).SetAnchors(middle - half, middle + half);
    customizeBuildingsRoot->SetLocalScale({size, size, 1});
}

// The phone was turned: the house and its look's name have other places now.
void UICustomizeBuildingWindow::OnScreenResized() {
    if (Target()) Run(ComeNearAgain());
}
Routine UICustomizeBuildingWindow::ComeNearAgain() {
    for (int frame = 0; frame < 2; ++frame) co_await NextFrame();   // the looks have found their places by then
    Building* building = Target();
    if (!building) co_return;
    ComeNear(*building);
    if (!hintElement || !hintElement->object->IsActive()) co_return;
    for (auto& element : _list)
        if (auto* option = element->skinName == _selectedSkin ? building->FindSkinOption(_selectedSkin) : nullptr)
            hintElement->ShowHint(*element, *option, _freeCustomization);
}

// --- looks are tried on

void UICustomizeBuildingWindow::SelectBuildingSkin(int index) {
    if (index >= 0 && index < static_cast<int>(_list.size())) OnElementClick(*_list[index]);
}

void UICustomizeBuildingWindow::OnElementClick(UICustomizeBuildingElement& element) {
    Building* building = Target();
    const BuildingSkinOption* option = building ? building->FindSkinOption(element.skinName) : nullptr;
    if (!option) return;
    if (hintElement) hintElement->ShowHint(element, *option, _freeCustomization);
    _selectedSkin = option->Name;
    ShowSelection();
    building->UpdateGameObjectSkin(option->Name, BuildingTransitionType::None);
    if (building->Object && building->Object->buildingInteract) building->Object->buildingInteract->AnswerTap();
}

void UICustomizeBuildingWindow::ShowSelection() {
    for (auto& element : _list) element->SetSelected(element->skinName == _selectedSkin);
}

// --- the player decides

void UICustomizeBuildingWindow::OnAcceptButtonClick() {
    if (Building* building = Target()) TakeOrBuy(*building);
    CloseCustomizeBuildingWindow();
}

void UICustomizeBuildingWindow::TakeOrBuy(Building& building) {
    BuildingSkinOption* option = building.FindSkinOption(_selectedSkin);
    if (!option) return TakeBack();
    if (_freeCustomization) return building.GetFreeCustomization(*option);
    if (!option->Purchased && !building.BuyCustomiazation(*option)) {
        building.UpdateGameObjectCurrentSkin(BuildingTransitionType::None);
        UIBankPopup::Open(buySourceTypeId, buySourceId, [](const auto&) {});
    }
    building.TryUpdateCustomization(*option);
}

void UICustomizeBuildingWindow::OnDeclineButtonClick() {
    TakeBack();
    CloseCustomizeBuildingWindow();
}

void UICustomizeBuildingWindow::TakeBack() {
    Building* building = Target();
    if (!building) return;
    BuildingSkinOption* first = _freeCustomization ? building->GetDefaultCustomizeSkin() : nullptr;
    if (first) building->GetFreeCustomization(*first);
    else building->UpdateGameObjectCurrentSkin(BuildingTransitionType::None);
}

void UICustomizeBuildingWindow::CloseCustomizeBuildingWindow() {
    Report();
    CloseWindow();
}

void UICustomizeBuildingWindow::Report() {
    _targetBuilding.clear();
    StepBack();
    if (Callback callback = std::exchange(_callback, nullptr)) callback({PopupCallbackType::Accepted});
    StorageController::Instance()->SaveAll(false);
}

// Others may close it, too.
void UICustomizeBuildingWindow::CloseWindow() {
    if (!_targetBuilding.empty()) return OnDeclineButtonClick();
    UIBaseWindow::CloseWindow();
}
void UICustomizeBuildingWindow::HideWindowImmediately() {
    if (!_targetBuilding.empty()) {
        TakeBack();
        Report();
    }
    UIBaseWindow::HideWindowImmediately();
}

// --- a look from the shop

void UICustomizeBuildingShopWindow::Answer(PopupCallbackType choice) {
    if (auto callback = std::exchange(m_Callback, nullptr)) callback(choice);
    OnChoise(choice);
}
void UICustomizeBuildingShopWindow::Choose(PopupCallbackType choice) {
    Answer(choice);
    CloseWindow();
}
void UICustomizeBuildingShopWindow::CloseWindow() {
    if (m_Callback) Answer(PopupCallbackType::Denied);
    UIBaseWindow::CloseWindow();
}
