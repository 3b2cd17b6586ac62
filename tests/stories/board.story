# Fingers on the board: over its edge nothing is to be had, two bombs mix, and the phone can be turned meanwhile.
start with a new save
enter the park
open level two-bombs.json with {"steps": 50}
wait until TaskPanel is shown
tap TaskPanel
wait until the board rests
wait 2 seconds
50 moves are left
take a picture "rest"

drag cell 0 0 left
expect text of Moves/Count is 50
expect cell 3 4 contains Bomb
drag cell 3 4 to cell 4 4
take a picture "two bombs"
expect text of Moves/Count is 49
wait until the board rests

set the screen to 1920x1080
wait 1 second
repeat 3 times
    make a move
    wait until the board rests
end
take a picture "turned"
expect text of Moves/Count is 46
