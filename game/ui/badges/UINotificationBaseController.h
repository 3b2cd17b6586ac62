#pragma once

#include <list>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "game/core/OneInGame.h"
#include "game/ui/badges/UINotificationNames.h"

class UINotification;

// A tree of counters: what is added to one counts for all above it.
class UINotificationBaseController : public OneInGame<UINotificationBaseController> {
 public:
    using Names = UINotificationNames::Names;

    struct Notifier {
        Names name;
        std::string specialID;          // which one of several: an area's key, a business's name
        Notifier* parent = nullptr;
        int value = 0;
    };

    virtual ~UINotificationBaseController();
    virtual void Init() {}
    virtual void UpdateNotifications();                 // all badges show what there is now
    virtual void AddNotifier(Names name, int value, std::string_view specialID);
    virtual void RemoveNotifier(Names name, std::string_view specialID);   // the player has looked

    void AddNotificationObject(UINotification* badge);
    void ClearNotificationObjects() { _objectsList.clear(); }   // spare

 protected:
    Notifier* Find(Names name, std::string_view specialID);

    std::list<Notifier> _notificationsList;
    std::vector<Ref<UINotification>> _objectsList;
};
