#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/GenericConstant.h"
#include "game/core/MonoSingleton.h"

class IAPInternal;
class IAPProduct;
class IAPProductsStorage;
class IPaymentSystem;

// What is sold for money, and everything that happens when it was paid for.
class IapController : public MonoSingleton<IapController> {
 public:
    IapController();
    ~IapController() override;

    std::unique_ptr<IAPProductsStorage> ProductsStorage;
    std::unique_ptr<IPaymentSystem> PaymentSystem;
    std::unique_ptr<IAPInternal> Internal;

    // Where the player was when he began to buy; the bank and the offers say so.
    std::optional<IntConstant> CurrentSourceTypeIDConst, CurrentSourceIDConst;
    int MovementSourceTypeId = 0;
    std::string MovementSourceId;

    void Init() override;
    void ReadAdditionalProductsData();
    void InitializePaymentSystem();      // once the offers are read: from now on what was paid for is handed out
    void ReadSpecialOffers();
    bool IsInitialized() const;          // the phone's own store is ready; never in this edition
    void OnPaymentSystemInitialized();   // spare

    IAPProduct* GetProduct(std::string_view key) const;
    const std::vector<std::shared_ptr<IAPProduct>>& GetAvaliableProducts() const;
    const std::vector<std::shared_ptr<IAPProduct>>& GetNewAvaliableProducts() const;

    void BuyProductID(std::string_view key);       // nothing is paid for what is not in the catalogue
    void BuyProductID(IAPProduct* product);
    void OnProductPurchased(IAPProduct* product, const std::string& purchaseName, const std::string& paymentId);

 private:
    using AddProduct = std::function<void(std::shared_ptr<IAPProduct>)>;
    void ReadProductsData(const std::string& file, const std::string& text, const AddProduct& add);
};
