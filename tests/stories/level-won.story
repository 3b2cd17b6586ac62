# Won: the moves that are left turn into coins, all of it flies to the counters, and the next level opens.
start with a new save
enter the park
enter the level
99 moves are left
play until LevelComplete is shown
wait 1 second
take a picture "won"

# Killed right after: all of it is there, and once.
kill
start
enter the park
expect text of LevelButton/Number is 2
expect progressData.Currencys.0.value of the save is 1
expect coins are above 350
expect hearts are 5

# A press before anything has flown gives the same.
enter the level
expect text of HUD/Ribbon/Number is 2
99 moves are left
play until LevelComplete is shown
wait 0.5 seconds
tap LevelComplete/Continue
kill within 200 ms
start
enter the park
expect text of LevelButton/Number is 3
expect progressData.Currencys.0.value of the save is 2
