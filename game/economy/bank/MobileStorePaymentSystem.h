#pragma once

#include <queue>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/economy/bank/IPaymentSystem.h"
#include "game/publisher/QvSDKManager.h"

// Pays at the pay points of the publisher's SDK, and hands out what was paid for: each order once, whatever happens to the
// phone in between. An order stays in the list of paid ones (PaidOrders) until a later run finds it in the save.
class MobileStorePaymentSystem : public IPaymentSystem {
 public:
    void InitializePaymentSystem(IapController& controller) override;
    bool IsInitialized() const override { return false; }   // that would be the phone's own store
    void BuyProduct(IAPProduct& product) override;
    bool IsRestorePurchasesRequired() const override { return false; }
    void RestorePurchases() override;
    std::shared_ptr<IAPProduct> CreateProductByStoreData(const Json& data) const override;
    std::shared_ptr<IAPProduct> CreateProductBySpecialOffer(const ISpecialOfferProduct& offer) const override;
    virtual std::string GetPlatformName() const = 0;

    void ValidateNext();

 private:
    struct IAPPendingItem {
        std::string ProductName, order;
    };

    void PaySdkCall();
    void CheckLostPay();
    void ProcessPurchaseSuccessful(const std::string& productKey, const std::string& order);
    void ValidatePendingItem(const IAPPendingItem& item);
    void MarkGranted(const std::string& order);
    void ForgetGranted();
    void ConfirmPurchase1(const std::string& productKey, bool test);
    IAPProduct* Find(const std::string& productKey) const;

    Ref<IapController> _iapController;
    std::queue<IAPPendingItem> _pendingItems;
    std::vector<std::string> _grantedOrders;   // in this run
};

class GoogleSStorePaymentSystem : public MobileStorePaymentSystem {
 public:
    std::string GetPlatformName() const override { return "android"; }
    int GetPaymentMethodId() const override { return 9; }
};
