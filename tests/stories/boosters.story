allow errors with "no such asset"
# Boosters that come along into a level, and the trowel in it.
start with the save {"progressData": {"Match3Level": 14, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 400}], "Boosters": [1, 1, 0, 0, 0, 0, 0, 0]}}
enter the park
tap LevelButton
wait until TasksForLevel is shown
wait 1 second
tap TasksForLevel/Boosters/Lightning
tap TasksForLevel/Boosters/TwoBombs
wait until BuyBooster is shown
wait 1 second
take a picture "offer"
tap BuyBooster/Buy
wait 1 second
expect coins are 190
take a picture "chosen"
tap TasksForLevel/Play
wait until TaskPanel is shown
wait 1 second
tap TaskPanel
wait 1 second
wait until the board rests
take a picture "level"
print board
tap Hammer/Button
wait 1 second
take a picture "armed"
tap cell 3 3
wait until the board rests
take a picture "dug"
print board
make a move
wait until the board rests
wait 2 seconds
wait until the board rests
take a picture "bought"
print board
print progressData.Boosters of the save
print log
