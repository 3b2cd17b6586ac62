# A phone that is turned at any moment of a level: all that is touched stands where it is seen.
start with the save {"progressData": {"Hearts": 5, "Match3Level": 31}}
set the screen to 1920x1080
open level 31
wait until TaskPanel is shown
tap TaskPanel
wait 0.1 seconds                       # the buttons slide in
set the screen to 1080x1920
wait until Match3FUE is shown
wait 1 second
set the screen to 1920x1080
wait 0.1 seconds
tap Hammer/Button                      # the hole of the lesson lies over it
wait 1 second
set the screen to 1080x1920
wait 0.1 seconds
do as told
wait until the board rests
expect texts that do not fit are none
