# Won: from the first moment of the show the level is the player's. Killed within it, only the coins of the moves that
# were left are lost.
start with a new save
enter the park
enter the level
99 moves are left
play until HUD/Cheer is shown
expect sounds contains YouWin
wait 0.5 seconds
take a picture "cheer"
wait 0.5 seconds
kill
start
enter the park
expect text of LevelButton/Number is 2
expect progressData.Currencys.0.value of the save is 1
expect coins are 320
expect hearts are 5

# To its end: the moves that are left turn into coins, and all of it flies to the counters.
enter the level
99 moves are left
play until LevelComplete is shown
wait 1 second
take a picture "won"
kill
start
enter the park
expect text of LevelButton/Number is 3
expect progressData.Currencys.0.value of the save is 2
expect coins are above 400

# A press before anything has flown gives the same.
enter the level
expect text of HUD/Ribbon/Title is "Level 3"
99 moves are left
play until LevelComplete is shown
wait 0.5 seconds
tap LevelComplete/Continue
kill within 200 ms
start
enter the park
expect text of LevelButton/Number is 4
expect progressData.Currencys.0.value of the save is 3

# A tablet is less high than a phone: there is room for the star and for Pim, too.
set the screen to 1536x2048
start with the save {"progressData": {"Match3Level": 3}}
open level 2
99 moves are left
play until LevelComplete is shown
wait 1 second
take a picture "tablet"
expect LevelComplete/Panel/Stage/Pim/Seat is shown
