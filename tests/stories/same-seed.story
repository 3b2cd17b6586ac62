# The same seed gives the same game. Whoever lingers in the park meets the same board afterwards, and the same fruit falls.
start with the save {"progressData": {"Match3Level": 30}}
enter the park
enter the level
make a move
wait until the board rests
make a move
wait until the board rests
remember the board

start with the save {"progressData": {"Match3Level": 30}}
enter the park
wait 40 seconds
enter the level
make a move
wait until the board rests
make a move
wait until the board rests
expect the board is what it was

# Who skips a scene does so at the same moment, and all goes on from there.
it is 2027-01-20 10:00
start with a new save
enter the park and watch
skip the scene
remember the clock

it is 2027-01-20 10:00
start with a new save
enter the park and watch
skip the scene
expect the clock is what it was
