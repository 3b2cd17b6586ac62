# A house from ruin to its first look, with restarts in each state. Once begun it goes on by itself, however often the
# player looks in; what he has paid for stays paid, and is paid for once.
it is 2025-05-04 09:00
start with a new save
enter the park
live through the tale until Tut10Print skipping
quit
start
enter the park
expect the look of the building florist is ruined
the quest Ch1Florist begins
wait 8 seconds
skip the scene
wait until UnderWay is shown
expect the look of the building florist is building
take a picture "under way"
set the clock forward 4 minutes

# Twice into the park and out again, the second time with the phone's clock a day too late.
quit
start
enter the park
expect the look of the building florist is building
wait 3 seconds
quit
start
enter the park
set the clock back 1 day
wait until UnderWay is shown
wait 3 seconds
refuse every lesson with press back
tap building florist
wait until SpeedUpPopup is shown
wait 1 second
expect text of SpeedUpPopup/Finish/Price is 5
take a picture "in a hurry"

# Two quick taps pay once.
remember coins
tap SpeedUpPopup/Finish
tap SpeedUpPopup/Finish
wait until Ready is shown
expect coins are what they were minus 5
quit
set the clock back 1 hour       # what is done stays done
start
enter the park
wait 2 seconds
quit
start
enter the park
wait until Ready is shown
expect the look of the building florist is building
take a picture "ready"
wait 1 second
tap Ready
live through the tale until Ch1Florist skipping
expect the look of the building florist is rose
quit
start
enter the park
expect the look of the building florist is rose
