#include "game/economy/bank/UIBankPopup.h"

#include "engine/base/Describe.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIBankPopup) { type.Base<UIPopupWindow>(); }

void UIBankPopup::OpenPopup(const IntConstant& sourceType, const IntConstant& source, Callback callback, bool queue) {
    buySourceType = sourceType;
    buySource = source;
    OpenPopup(std::move(callback), queue);
}

void UIBankPopup::Open(const IntConstant& sourceType, const IntConstant& source, Callback callback) {
    auto* bank = FindWindow<UIBankPopup>(UIConstants::POPUP_BANK);
    if (bank) bank->OpenPopup(sourceType, source, std::move(callback), false);
    else callback({PopupCallbackType::Denied});
}
