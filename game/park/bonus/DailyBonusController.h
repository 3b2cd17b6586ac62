#pragma once

#include <optional>
#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/online/server/GameServerTimer.h"
#include "game/park/bonus/DailyBonusSettings.h"

class UIDailyBonusPopup;

// The guests' present on each day: a circle of days that begins anew after its last one, and after a day without a claim.
// Days are those of the player's own calendar.
class DailyBonusController : public MonoSingleton<DailyBonusController> {
 public:
    int day = 0;                     // whose present comes next; 0 before the player knows of them
    int lastTime = 0;                // midnight of the last claim's date
    int laterTime = 0;               // of a claim that is still to come: the clock was ahead then, or is behind now
    std::vector<int> index;          // for each day that was claimed, which thing of its pack it was
    bool isBegunAnew = false;        // until a present is taken, the save keeps the circle before: the clock may be ahead
    std::optional<bool> Received;    // none: there is nothing today. False: it waits
    int Days = 0;                    // since the last claim

    static inline WorldValue<Event<>> OnChanged;   // a present waits, or was claimed

    DailyBonusSettings& Settings() const { return *m_settings; }
    static int MidnightOf(int time);   // the first second of that day in the player's calendar
    bool RefreshBonusSystem();       // finds out what there is today, and tells; false while the player is too new or the day is unknown
    bool IsNewDay() const;           // since it was found out
    void ShowPopup();
    void ApplyReward(int giftIndex);

    void Init() override;

 private:
    GameServerTimerResult Now() const;
    void FollowClock(int today);
    void BeginAnew();
    bool TryShowCutscene();

    Ref<DailyBonusSettings> m_settings;
    int m_newTime = 0;
};
