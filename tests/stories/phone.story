# As on a phone, at a player's pace: no press is answered by a picture that stands still, and there is memory left for
# others. The limits leave room for a busy machine, where the same work takes up to twice the processor time; what was measured stands in engine/README.md.
play as on a phone
start with a new save
wait 1 second
tap StartScreen/StartButton
enter the park
wait 1 second
expect longest frame since "tap StartScreen" is below 100
expect memory is below 180

tap LevelButton
wait 1 second
expect longest frame since "tap LevelButton" is below 66
tap TasksForLevel/Play
wait until TaskPanel is shown
wait 1 second
expect longest frame since "tap TasksForLevel" is below 100
expect memory is below 200

# The next day the gate opens within two seconds.
kill
start
wait 1 second
tap StartScreen/StartButton
wait up to 2 seconds until LevelButton is shown
