# A lizard that nobody catches runs away. Called back, it climbs again.
start the game
open level lizards.json with {"steps": 30}
wait until TaskPanel is shown
tap TaskPanel
play until LizardRunAway is shown
wait 1 second
take a picture "away"
buy with LizardRunAway/Buy
wait until LizardRunAway is gone
wait until the board rests
make a move
play until LizardRunAway is shown
wait 1 second
tap LizardRunAway/Close
wait until TryLevelAgain is shown
