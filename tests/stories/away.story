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
