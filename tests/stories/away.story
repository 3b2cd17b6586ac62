# Hearts grow while the player is away; a clock that is set back takes nothing and gives nothing.
it is 2025-05-04 09:00
start with the save {"progressData": {"Hearts": 1, "WaitingForNextHeart": true, "NextHeartRecoveryTime": 1746351000}}
enter the park
expect hearts are 1
quit
set the clock forward 65 minutes
start
enter the park
expect hearts are 3

set the clock back 1 day
wait 10 seconds
expect hearts are 3
quit
start
enter the park
expect hearts are 3
set the clock forward 2 days
wait 1 second
expect hearts are 5

# After some days the guests have presents, too: one of them is for the player. They wait until he has chosen.
it is 2027-03-01 10:00
start with the save {"progressData": {"Match3Level": 9, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 100}]}}
enter the park
quit
it is 2027-03-09 10:00
start
enter the park
wait until MissingForNDaysPopup is shown
kill
start
enter the park
wait until MissingForNDaysPopup is shown
wait 1 second
take a picture "presents"
tap MissingForNDaysPopup/Middle
wait 1 frame
kill
start
enter the park
expect coins are 300
wait 3 seconds
take a picture "afterwards"
expect MissingForNDaysPopup is missing

# The same days bring no second one to who sets his clock back and ahead again, and an old date no first one.
for each change in back, forward
    pause
    set the clock {change} 8 days
    quit
    start
    enter the park
    wait 3 seconds
    expect MissingForNDaysPopup is missing
end
quit
set the clock back 700 days
start
enter the park
quit
set the clock forward 700 days
start
enter the park
wait 3 seconds
expect MissingForNDaysPopup is missing

# Five days away, over the end of a fair and of all three cups: the park is his after four answers. The rest comes with his next
# returns, the dearest first, also when the phone ends the game meanwhile.
it is 2027-02-26 20:30
start with the save {"progressData": {"Match3Level": 45, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 300}]}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}, {"Name": "Tut2Tickets", "State": 3}]}, "dailyBonusData": {"day": 2, "lastTime": 1803600000, "index": [0]}, "eventData": {"items": [{"typeInfo": {"fullName": "EventData+SEvent"}, "JSONnodeData": "{\"id\": \"SongFair\", \"started\": true, \"viewedStartCutscene\": true, \"endDate\": 1803945600}"}]}}
enter the park
set preference GuestBoard to {"day-20876": 9000, "week-2981": 9000, "month-695": 30000}
quit
it is 2027-03-03 12:30
start
enter the park and watch
expect answers before the park are at most 4
expect preference GuestBoard has no month
expect preference GuestBoard has week
kill
start
enter the park and watch
expect answers before the park are at most 4
expect preference GuestBoard is {}
enter the level
99 moves are left
play until LevelComplete is shown
wait 5 seconds
tap LevelComplete/Continue
wait until CharacterDialogue is shown        # and that the fair is over
expect answers before the park are 3
kill
start
enter the park and watch
expect answers before the park are 0
