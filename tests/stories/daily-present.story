# The guests leave a present on the notice board each day. It is the player's when he takes it, once.
it is 2025-05-04 09:00
start with the save {"progressData": {"Match3Level": 8}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}]}}
enter the park and watch
wait until DailyBonusPopup is shown      # the first time, the park shows where
wait 3 seconds
expect the text of DailyBonusPopup/Title is "For today"
remember coins
tap DailyBonusPopup/Take
expect coins is what it was plus 40
kill
start
enter the park
expect coins is what it was plus 40
wait 3 seconds
expect DailyBonusPopup is missing        # there is nothing more today
take a picture "presents park"
tap Presents/Look
wait 2 seconds
expect the text of DailyBonusPopup/Take/Label is "Until tomorrow"
tap DailyBonusPopup/Take
wait 2 seconds
expect coins is what it was plus 40

# A second day, then one that is missed: the circle begins again.
quit
set the clock forward 1 day
start
enter the park
wait until DailyBonusPopup is shown
wait 3 seconds
take a picture "second day"
tap DailyBonusPopup/Take
quit
set the clock forward 2 days
start
enter the park
wait until DailyBonusPopup is shown
wait 3 seconds
remember coins
tap DailyBonusPopup/Take
expect coins is what it was plus 40

# A booster waits in the inbox until he takes it.
it is 2027-03-03 10:00
start with the save {"progressData": {"Match3Level": 45}, "dailyBonusData": {"day": 7, "lastTime": 1803945600, "index": [0, 0, 0, 0, 0, 0]}}
set the seed to 2
enter the park
wait until DailyBonusPopup is shown
wait 3 seconds
tap DailyBonusPopup/Take
kill
start
enter the park
expect text of Inbox/New/Value is 1
tap Letters/Inbox
wait 1 second
tap Rows/InboxGift/Do
wait 2 seconds
expect progressData.Boosters[6] of the save is 2

# Who comes back on another day in the middle of something has the present when he is free again.
quit
it is 2027-03-04 10:00
start with the save {"progressData": {"Match3Level": 45}, "dailyBonusData": {"day": 2, "lastTime": 1804118400, "index": [0]}}
enter the park
tap JournalButton
wait until Journal is shown
pause
set the clock forward 1 day
resume
wait 2 seconds
expect DailyBonusPopup is missing
press back
wait until DailyBonusPopup is shown
