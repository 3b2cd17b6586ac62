#include "game/analytics/backoffice/Analytics.h"

#include "game/analytics/backoffice/BackofficeSender.h"

namespace Backoffice {

Analytics::Analytics() = default;
Analytics::~Analytics() = default;

std::string Analytics::Url() const { return sender ? sender->url : ""; }
void Analytics::SetUrl(const std::string& value) {
    if (sender) sender->url = value;
}
std::string Analytics::AuthorizationToken() const { return sender ? sender->authorizationToken : ""; }
void Analytics::SetAuthorizationToken(const std::string& value) {
    if (sender) sender->authorizationToken = value;
}

}   // namespace Backoffice
