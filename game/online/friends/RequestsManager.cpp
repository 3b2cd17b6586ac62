/*
 * Keeps the game's own presents in two lists: records in requestsToSave, which go into the save,
 * and entries in requests, which are shown. Adding and removing change both and then tell the new
 * count. Loading replaces the records and builds the entries anew from them.
 */
#include "game/online/friends/RequestsManager.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/economy/products/ProductsPackStorage.h"
#include "game/online/friends/MessagesManager.h"
#include "game/online/windows/UIRequestItem.h"

using SRequest = RequestData::SRequest;

DESCRIBE(RequestsManager) { type.Base<Component>(); }

static SRequest RecordOf(const RequestInfo& request) {
    const auto& sender = request.Sender;
    // A present without a sender gets the id "0" and the name by which IsInGameGift knows it. Its
    // entry, turned into a record again, gives the same values, and RemoveRequest relies on that
    // to find it.
    if (sender.Id.empty()) return {"0", RequestInfo::IN_GAME_GIFT, "ingameGiftImage", request.Type, request.Index, request.Pack};
    return {sender.Id, sender.Name, sender.PictureUrl, request.Type, request.Index, request.Pack};
}
static RequestPtr EntryOf(const SRequest& record) {
    return std::make_shared<RequestInfo>(RequestInfo{{record.id, record.name, record.pictureURL}, record.requestType, record.index, record.pack, {}});
}

void RequestsManager::AddRequest(const RequestInfo* request) {
    if (!request) return;
    requestsToSave.push_back(RecordOf(*request));
    requests.push_back(EntryOf(requestsToSave.back()));
    TellCount();
}

void RequestsManager::RemoveRequest(const RequestPtr& request) {
    if (!request) return;
    // Records are compared by their content, so of two equal presents the first record goes, which
    // makes no difference. The shown entry is found by its pointer, so exactly the one that was
    // taken disappears.
    auto saved = std::find(requestsToSave.begin(), requestsToSave.end(), RecordOf(*request));
    if (saved != requestsToSave.end()) requestsToSave.erase(saved);
    std::erase(requests, request);
    TellCount();
}

int RequestsManager::Count() {
    const RequestsManager* inbox = Instance();
    return inbox ? static_cast<int>(inbox->requests.size()) : 0;
}

void RequestsManager::TellCount() {
    const size_t fromFriends = FacebookActions::IsFacebookLoggedIn() ? MessagesManager::Instance()->AllIncomingRequests().size() : 0;
    OnAddRequest(static_cast<int>(requests.size() + fromFriends));
}

// A present that only a newer game knows waits for it in the save.
void RequestsManager::FillRequests() {
    requests.clear();
    for (const SRequest& record : requestsToSave) requests.push_back(EntryOf(record));
    // Just the shown entry is dropped while its record stays, so requests can be shorter than
    // requestsToSave. As long as there is no pack storage, nothing can be looked up and the
    // entries stay.
    std::erase_if(requests, [](auto& request) { return ProductsPackStorage::Instance() && !UIGiftRequestItem::GiftOf(*request); });
    isFilled = true;
    TellCount();
}

// --- the part of the save

void RequestData::Update() {
    // Without an inbox the presents last loaded are kept, so saving then does not wipe them.
    if (RequestsManager* inbox = RequestsManager::Instance()) requests = inbox->requestsToSave;
}

void RequestData::Apply() {
    RequestsManager* inbox = RequestsManager::Instance();
    if (!inbox) return;
    // The records must be in place first, because FillRequests builds the entries from them.
    inbox->requestsToSave = requests;
    inbox->FillRequests();   // whoever takes another park finds that one's presents
}
