#pragma once

#include <memory>

class IAPProduct;
class IapController;
class ISpecialOfferProduct;
class Json;

// The way from a press on "buy" to a payment, and back.
class IPaymentSystem {
 public:
    virtual ~IPaymentSystem() = default;
    virtual void InitializePaymentSystem(IapController& controller) = 0;
    virtual bool IsInitialized() const = 0;
    virtual void BuyProduct(IAPProduct& product) = 0;
    virtual bool IsRestorePurchasesRequired() const = 0;
    virtual void RestorePurchases() = 0;
    virtual std::shared_ptr<IAPProduct> CreateProductByStoreData(const Json& data) const = 0;   // throws what is wrong with it
    virtual std::shared_ptr<IAPProduct> CreateProductBySpecialOffer(const ISpecialOfferProduct& offer) const = 0;
    virtual int GetPaymentMethodId() const = 0;
};
