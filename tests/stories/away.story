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
