# The sample scene: every widget does what a finger tells it.
begin in the scene Sample
start with a new save

tap Wave
expect the state of Keeper is Wave
wait 3 seconds
expect the state of Keeper is Idle

tap Hop
expect sounds contain SwapSuccess_1
wait 0.3 seconds
expect place.y of Ball is above 0

tap Music
expect sounds are "Menu 0.6"
tap Music
expect sounds are nothing

tap Spotlight
expect UIImage.enabled of Shade is yes
tap Spotlight
expect UIImage.enabled of Shade is no

tap Night
expect isOn of Morning is no
expect UIImage.enabled of Evening is yes

drag Volume to screen 1000 560
expect value of Volume is 1
expect value of Progress is 1

tap Panel/Name
type "Anna"
press key Return
expect text of Name is Anna
expect UIText.enabled of Name/Hint is no

expect Rows/Row#5 is shown
drag List up
wait until position.y of Rows is above 200

expect isInteractable of Closed is no
