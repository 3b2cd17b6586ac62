allow errors with "no such asset"
# Won: the moves that are left turn into coins, all of it flies to the counters, and the next level opens.
start with a new save
enter the park
enter the level
99 moves are left
play until LevelComplete is shown
wait 1 second
take a picture "won"
wait 6 seconds
expect progressData.Match3Level of the save is 2

# Killed right after: all of it is there, and once.
print coins
kill
start
enter the park
expect text of LevelButton/Number is 2
expect progressData.Currencys of the save contains "\"value\": 1"
print coins
expect hearts are 5

# A press before anything has flown gives the same.
enter the level
expect text of HUD/Ribbon/Number is 2
99 moves are left
play until LevelComplete is shown
wait 0.5 seconds
tap LevelComplete/Continue
wait until LevelButton is shown
wait 2 seconds
expect text of LevelButton/Number is 3
kill
start
enter the park
expect text of LevelButton/Number is 3
print coins
