# Who is not signed in to Facebook gets coins for a film instead: once, and only when it was watched to its end.
start with the save {"progressData": {"Match3Level": 12}}
enter the park
open window FacebookSignIn
wait 1 second
take a picture "offer"
remember coins
tap FacebookSignIn/Film
wait 1 second
tap StandInFilm/Close
wait 1 second
expect coins is what it was
tap FacebookSignIn/Film
wait 8 seconds
expect coins is what it was plus 50
expect window FacebookSignIn is closed
start with the save {"progressData": {"Match3Level": 12}}
enter the park
open window FacebookSignIn
wait 1 second
remember coins
tap FacebookSignIn/Film
wait until the log since "tap FacebookSignIn/Film" contains "HandleRewardVideoRewarded"
wait 3 frames
press back                          # at once: it was watched all the same
wait 1 second
expect coins is what it was plus 50

# What a film brought stays, though the phone ends the game a moment later.
start with the save {"progressData": {"Hearts": 1, "Match3Level": 12, "WaitingForNextHeart": true, "NextHeartRecoveryTime": 1803900000}}
enter the park
open window GetMoreLives
wait 1 second
remember coins
tap GetMoreLives/FreeCoins
wait 7 seconds
kill
start
enter the park
expect coins are above what they were

start with the save {"progressData": {"Hearts": 1, "Match3Level": 12, "WaitingForNextHeart": true, "NextHeartRecoveryTime": 1803900000}}
enter the park
open window GetMoreLives
wait 1 second
remember hearts
tap GetMoreLives/Video
wait 7 seconds
kill
start
enter the park
expect hearts is what it was plus 1
