# Things that meet on the park's screen: a stand that floats, a wardrobe, a work that ends, the journal with the bank over it.
it is 2025-05-04 09:00
set preference nysnow to 0
start with the save {"progressData": {"Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 310}]}, "businessData": {"available": true, "business": [{"name": "HotDogBus", "state": 3, "buildZoneID": 2, "startTime": 1746349200}]}, "questData": {"currentChapter": "chapter1", "quests": [{"Name": "Tut4Juice", "State": 3}]}}
enter the park
the quest Ch1Florist works on the building florist
wait 1 second

# While a stand floats nothing else can be opened, and the work that ends meanwhile doesn't take the player away.
tap JournalButton
wait until Journal is shown
wait 1 second
expect the way to LevelButton is closed
tap Tabs/Businesses
wait 1 second
tap BusinessSlot#3/Buy
wait until BuildWindow is shown
wait 3 seconds
for each button in Top/SettingsButton, Top/Currencies/Counter#1, JournalButton, LevelButton, UnderWay
    expect the way to {button} is closed
end
remember place.x of ParkCamera
it is 2025-05-04 09:11
wait 2 seconds
expect place.x of ParkCamera is what it was
look at the building kiosk
wait 1 second
hold the building kiosk for 1.5 seconds
expect CustomizeBuilding is missing
press back
wait until Journal is shown
expect coins are 310
expect TeaHouse is missing
press back
wait until Ready is shown
wait 1 second
expect the way to LevelButton is free

# The same with a wardrobe.
look at the building kiosk
wait 1 second
hold the building kiosk for 1.5 seconds
wait until CustomizeBuilding is shown
wait 1 second
expect the way to Ready is closed
expect the way to Top/SettingsButton is closed
tap Looks/Look#2
press back
wait until Ready is shown
expect the look of the building kiosk is cherry

# What lies under the bank stays as it was.
wait until the way to JournalButton is free
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tabs/Businesses
wait 1 second
drag screen 540 700 to screen 540 1900
wait 1 second
tap BusinessSlot#6/Buy         # too dear
wait until BankPopup is shown
wait 1 second
press back
wait until BankPopup is hidden
wait 1 second
expect the way to LevelButton is closed
press back
wait until the way to LevelButton is free

# A finger rests on a house when the guests' present comes: the present is seen.
look at the building kiosk
wait 1 second
put a finger on the building kiosk
wait 0.4 seconds
guests bring "chapter1Day1Reward"
wait 2 seconds
expect RewardPopup is shown
expect CustomizeBuilding is hidden
lift the finger

# Two lessons wait at one start: each comes, with a start of its own, and none comes back without words.
start with the save {"progressData": {"Match3Level": 17, "additionalMatch3Levels": [{"type": "Additional", "key": "Materials", "level": 2}], "ScheduledFUEs": ["animal_levels"]}, "questData": {"currentChapter": "chapter1", "currentDay": 1, "quests": [{"Name": "Tut1Gate", "State": 3}, {"Name": "Tut2Tickets", "State": 3}, {"Name": "Tut3Stable", "State": 3}, {"Name": "Tut4Juice", "State": 3}, {"Name": "Tut5Board", "State": 3}, {"Name": "Tut6Letter", "State": 3}, {"Name": "Tut7StartNewDay", "State": 3}, {"Name": "Tut8Vet", "State": 3}, {"Name": "Ch1Pipes", "State": 3}, {"Name": "Ch1Florist", "State": 3}]}, "areaData": {"areas": [{"unlocked": true, "key": "zebras"}]}, "fueData": {"match3FUEs": ["animal_home"]}}
enter the park and watch
wait until GameFUE is shown
expect GameFUE/animal_levels is shown
expect GameFUE/open_shop is missing
press back
wait 3 seconds
expect GameFUE is hidden
quit
start
enter the park and watch
wait until GameFUE is shown
expect GameFUE/open_shop is shown

# The first guest from the shop moves in, and the journal is back where the stars are spent.
take every lesson
skip the scene
wait 2 seconds
wait until the way to JournalButton is free
tap JournalButton
wait until Journal is shown
wait 1 second
expect Pages/Quests is shown

# An event begins on the morning on which the guests give a cup away: first the one, then the other.
it is 2027-01-10 10:00
start with the save {"progressData": {"Match3Level": 45}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}]}, "dailyBonusData": {"day": 2, "lastTime": 1799539200, "index": [0]}}
set preference GuestBoard to {"day-20827": 5000}
enter the park and watch
wait until TournamentResultPopup is shown
wait 1 second
tap TournamentResultPopup/Open
wait until RewardPopup is shown
wait 1 second
tap RewardPopup/Take
wait until PicnicBasketsPicnicBaskets is shown

# The phone ends the game while the event still waits for its turn. It comes after the next start, and only once.
it is 2027-01-10 10:00
start with the save {"progressData": {"Match3Level": 45}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}]}, "dailyBonusData": {"day": 2, "lastTime": 1799452800, "index": [0]}}
enter the park and watch
wait until DailyBonusPopup is shown
quit
start
enter the park and watch
wait until DailyBonusPopup is shown
wait 1 second
tap DailyBonusPopup/Take
wait until PicnicBasketsPicnicBaskets is shown
quit
start
enter the park and watch
wait 3 seconds
expect PicnicBasketsPicnicBaskets is missing

# The chest is full, the day's present comes first, and meanwhile the event ends: what was in the chest is his, and no window
# of what is over opens.
it is 2027-01-25 23:58
start with the save {"progressData": {"Match3Level": 15}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}]}, "dailyBonusData": {"day": 2, "lastTime": 1800748800, "index": [0]}, "eventData": {"items": [{"typeInfo": {"fullName": "SChestEvent"}, "JSONnodeData": "{\"id\": \"Chests\", \"started\": true, \"viewedStartCutscene\": true, \"endDate\": 1800921600}"}]}}
enter the park
wait until DailyBonusPopup is shown
wait 1 second
press back
wait 1 second
enter the level
99 moves are left
play until LevelComplete is shown
wait 5 seconds
tap LevelComplete/Continue
wait until DailyBonusPopup is shown
wait 1 second
expect Chests is shown
set the clock forward 10 minutes
wait 2 seconds
tap DailyBonusPopup/Take
wait 2 seconds
expect ChestsChests is missing

# An event is over, and its present is his. The word about it waits behind the day's present, where the phone ends the game:
# it comes after the next start, once.
it is 2027-01-18 10:00
start with the save {"progressData": {"Match3Level": 45, "additionalMatch3Levels": [{"type": 3, "key": "LampClimb", "level": 5}]}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}]}, "dailyBonusData": {"day": 2, "lastTime": 1800144000, "index": [0]}, "eventData": {"items": [{"typeInfo": {"fullName": "EventData+SEvent"}, "JSONnodeData": "{\"id\": \"LampClimb\", \"started\": true, \"endDate\": 1800144000, \"progress\": 4}"}]}}
enter the park and watch
wait until DailyBonusPopup is shown
remember coins
kill
start
enter the park and watch
wait until DailyBonusPopup is shown
expect coins are what they were
wait 1 second
tap DailyBonusPopup/Take
wait until the text of Banners/Words contains "your presents are here"
kill
start
enter the park and watch
wait 3 seconds
expect Banners/Words is missing

# Whoever comes back on another day, with the game still in memory, gets the day's present, and then the cup's.
it is 2027-01-14 20:00
start with the save {"progressData": {"Match3Level": 45}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}]}, "dailyBonusData": {"day": 2, "lastTime": 1799884800, "index": [0]}}
enter the park
set preference GuestBoard to {"day-20832": 5000}
pause
set the clock forward 16 hours
resume
wait until DailyBonusPopup is shown
wait 2 seconds
expect TournamentResultPopup is not shown
tap DailyBonusPopup/Take
wait until the way to TournamentResultPopup/Open is free

# The journal was left with the quests, and then the bun bus gets its first step. A lesson comes first, and not the one of the
# story's last level once more. Then the journal shows the stalls, and only these.
start with the save {"progressData": {"Match3Level": 10, "additionalMatch3Levels": [{"type": "Additional", "key": "Materials", "level": 2}], "Currencys": [{"type": 0, "value": 1}, {"type": 1, "value": 300}, {"type": 2, "value": 0}]}, "questData": {"currentChapter": "training", "currentDay": 2, "quests": [{"Name": "Tut1Gate", "State": 3}, {"Name": "Tut2Tickets", "State": 3}, {"Name": "Tut3Stable", "State": 3}, {"Name": "Tut4Juice", "State": 3}, {"Name": "Tut5Board", "State": 3}, {"Name": "Tut6Letter", "State": 3}, {"Name": "Tut7StartNewDay", "State": 3}, {"Name": "Tut8Vet", "State": 3}]}, "businessData": {"available": true}, "areaData": {"areas": [{"unlocked": true, "key": "zebras"}]}}
enter the park
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tut9Bus/Start
wait 3 seconds
skip the scene
take every lesson
wait until TasksForLevel is shown
wait 1 second
tap TasksForLevel/Play
wait until TaskPanel is shown
99 moves are left
play until LevelComplete is shown
wait 3 seconds
tap LevelComplete/Continue
wait until GameFUE is shown
wait 2 seconds
expect GameFUE/animal_levels is shown
press back
wait until Journal is shown
wait 1 second
expect Pages/Businesses is shown
expect Pages/Quests is hidden
