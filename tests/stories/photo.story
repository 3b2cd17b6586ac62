# A photo of the park, with its name on it.
start with the save {"progressData": {"Match3Level": 12}}
enter the park
open window BrambuShareWindow
wait 1 second
take a picture "smile"
tap Ask/Take
wait 2 seconds
take a picture "photo"
expect Photo/Share is hidden
tap Photo/Close
wait 2 seconds
expect window BrambuShareWindow is closed
take a picture "park again"

# Who leaves while it is taken finds the windows where they were.
open window BrambuShareWindow
wait 1 second
tap Ask/Take
press back
wait 1 second
expect mode of UIRoot is Screen

open window RateUsPopup
wait 1 second
take a picture "rate"
tap RateUsPopup/Yes
wait 1 second
open window FollowUsPopup
wait 1 second
take a picture "follow"
tap FollowUsPopup/Yes
wait 1 second
open window CopyIDPopup
wait 1 second
take a picture "number"
wait 4 seconds
expect window CopyIDPopup is closed
open window Match3FBSharingWindow
wait 1 second
take a picture "won"
tap Match3FBSharingWindow/Ok
wait 1 second
open window InviteFriendsFBSharingWindow
wait 1 second
take a picture "invite"

quit                                     # by then the photo is written
expect files contains park.png
