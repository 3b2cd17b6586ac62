# Without a heart nobody enters a level: the window says when the next one comes, and fills them up for coins.
start the game with save {"progressData": {"Hearts": 0, "Match3Level": 3, "NextHeartRecoveryTime": 1736936000}}
enter the park
expect coins are 300
tap LevelButton
wait 1 second
tap TasksForLevel/Panel/Play
wait until GetMoreLives is open
wait 1 second
take a picture "missing hearts"
buy with GetMoreLives/Buy

# Killed in the next moment: the price was paid, and the hearts are there.
wait 1 frame
kill
start
enter the park
expect coins are below 300
expect hearts are 5
