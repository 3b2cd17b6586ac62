# Something of the game got lost on the phone: the player is told and can try again.
allow errors with "audio"
start with a new save
the package lacks the bundle audio
wait 2 seconds
tap StartButton
wait until Failed/Retry is shown
take a picture "failed"
tap Failed/Retry
wait 2 seconds
expect Failed/Retry is shown
the package has the bundle audio again
tap Failed/Retry
wait until window GameUI is open
wait until window SceneLoadingScreen is closed
wait 1 second
expect sounds contain ParkDay
