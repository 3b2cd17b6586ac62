#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/economy/bank/IAPProduct.h"

// Everything that can be bought for money. Of two products with one key the first counts.
class IAPProductsStorage {
 public:
    using Product = std::shared_ptr<IAPProduct>;

    void AddBankProduct(Product product) { _bankProducts.push_back(product), Add(std::move(product)); }
    void AddNewBankProduct(Product product) { _newBankProducts.push_back(product), Add(std::move(product)); }
    void AddAdditionalProduct(Product product) { Add(std::move(product)); }
    void AddSpecialOfferProduct(Product product) { Add(std::move(product)); }

    IAPProduct* GetItemByProductKey(std::string_view key) const {
        auto found = _dict.find(key);
        return found == _dict.end() ? nullptr : found->second.get();
    }
    IAPProduct* GetProduct(std::string_view key) const { return GetItemByProductKey(key); }
    const std::vector<Product>& GetBankProducts() const { return _bankProducts; }
    const std::vector<Product>& GetNewBankProducts() const { return _newBankProducts; }

 private:
    void Add(Product product) { _dict.try_emplace(product->Key, std::move(product)); }

    std::map<std::string, Product, std::less<>> _dict;
    std::vector<Product> _bankProducts, _newBankProducts;   // in the order of their files
};
