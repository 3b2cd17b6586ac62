# What the player has and how he set the game is there again after each start.
start with the save {"progressData": {"Hearts": 5, "Match3Level": 12, "Currencys": [{"type": 0, "value": 7}, {"type": 1, "value": 1250}]}}
enter the park
expect coins are 1250
expect the text of LevelButton/Number is 12
tap Top/SettingsButton
wait 1 second
tap Music/Toggle
expect sounds do not contain ParkDay
tap Settings/Panel/Close
wait 1 second
quit

start
enter the park
expect coins are 1250
expect sounds do not contain ParkDay
tap Top/SettingsButton
expect isOn of Music/Toggle is no
kill

start
enter the park
expect coins are 1250
expect progressData.Match3Level of the save is 12
