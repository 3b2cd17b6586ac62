# A house from ruin to its first look, with a restart in each state. What the player has paid for stays paid, and the time
# that the work has taken counts, but its scene begins again.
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
quit

start
enter the park
expect the look of the building florist is ruined
remember coins
tap JournalButton
wait until Journal is shown
wait 1 second
tap Ch1Florist/Start
wait 8 seconds
skip the scene
wait until UnderWay is shown
expect coins are what they were
set the clock forward 7 minutes
wait until Ready is shown
expect the look of the building florist is building
take a picture "ready"
quit

start
enter the park
tap JournalButton
wait until Journal is shown
wait 1 second
tap Ch1Florist/Start
wait 8 seconds
skip the scene
wait until Ready is shown
tap Ready
live through the tale until Ch1Florist skipping
expect the look of the building florist is rose
quit
start
enter the park
expect the look of the building florist is rose
