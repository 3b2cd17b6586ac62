#pragma once

#include <array>
#include <memory>
#include <string>

// An identity that the player's requests can be signed with.
class UserAccount {
 public:
    virtual ~UserAccount() = default;
    virtual bool IsActive() const { return true; }
    virtual std::string GetServerAuthType() const { return "Device"; }
    virtual std::string GetToken() const = 0;
    virtual std::string GetUserId() const = 0;
};

class FacebookUserAccount : public UserAccount {
 public:
    bool IsActive() const override;
    std::string GetServerAuthType() const override { return "Facebook"; }
    std::string GetToken() const override;
    std::string GetUserId() const override;
};

// Of the phone's own game service.
class SocialServicesUserAccount : public UserAccount {
 public:
    bool IsActive() const override;
    std::string GetToken() const override { return GetUserId(); }
    std::string GetUserId() const override;
};

class DefaultUserAccount : public UserAccount {
 public:
    std::string GetToken() const override { return GetUserId(); }
    std::string GetUserId() const override;
};

// Chooses the first identity that can be used, and stays with it while the game runs.
class UserAccountController {
 public:
    UserAccountController();
    static UserAccountController& Instance();

    bool UpdateUserAccount();   // true when it is another one than before
    UserAccount* GetActualAccount() const;
    const std::string& GetActualUserToken() const { return _currentToken; }
    std::string GetServerAuthType() const { return _currentAccount->GetServerAuthType(); }

 private:
    std::array<std::unique_ptr<UserAccount>, 3> _accounts;   // the dearest first
    UserAccount* _currentAccount = nullptr;
    std::string _currentToken;
};
