# Hearts between friends, as it is for who is signed in: he chooses, asks, and hears from them.
phone answers com.brambu.Friends.isLoggedIn with true
phone answers com.brambu.Friends.getToken with "token"
phone answers com.brambu.Friends.getUserId with "1"
phone answers com.brambu.Friends.getFriends with [{"id": "5", "name": "Anna"}, {"id": "6", "name": "Ben", "picture": "https://faces.test/6"}, {"id": "5", "name": "Anna"}]
phone answers com.brambu.Friends.appRequest with none
server answers GET https://faces.test/6 with status 404
server answers POST *gifts.list with {"data": [{"user": "6"}, {"user": "6"}, {"user": "99"}]}
server answers POST *gifts.send with {}
server answers POST *gifts.accept with {}
start with the save {"progressData": {"Match3Level": 40, "Hearts": 4}}
enter the park

tap Top/Hearts
wait 1 second
take a picture "no hearts"
tap GetMoreLives/Panel/Friends/Ask
wait 1 second
take a picture "ask"
expect number of Rows/FriendRow is 2
tap Rows/FriendRow#1
tap AskLivesPopup/Go
phone calls FriendsListener.onResult with false, "sent"
wait 1 second
expect window AskLivesPopup is closed
expect requests contains {"to":["6"],"requests":true}

open window LivesInboxPopup
wait 1 second
take a picture "inbox of friends"

# Ben's heart comes, and Ben gets one.
tap LivesInboxPopup/InboxRow#2/Do
wait 1 second
expect hearts are 5
expect progressData.Hearts of the save is 5
tap LivesInboxPopup/InboxRow/Do
expect isInteractable of LivesInboxPopup/InboxRow is false
phone calls FriendsListener.onResult with false, "sent"
wait 1 second
expect requests contains {"to":["6"]}
expect window LivesInboxPopup is closed

# Full hearts: he hears why he gets none.
open window LivesInboxPopup
wait 1 second
tap LivesInboxPopup/InboxRow#2/Do
wait 1 second
tap LivesFullPopup/Ok
wait 1 second
press back
wait 1 second

# When nobody answers, the game says so.
phone answers com.brambu.Friends.getInvitableFriends with none
open window InviteFriendsPopup
wait 1 second
take a picture "nobody answers"
expect InviteFriendsPopup/NobodyAnswers is shown

# One heart is missing and three friends have sent one. "Take all" takes what he can use; the others wait.
phone answers com.brambu.Friends.getFriends with [{"id": "5", "name": "Anna"}, {"id": "6", "name": "Ben"}, {"id": "7", "name": "Cem"}]
server answers POST *gifts.list with {"data": [{"user": "5"}, {"user": "6"}, {"user": "7"}]}
start with the save {"progressData": {"Match3Level": 40, "Hearts": 4}}
enter the park
open window LivesInboxPopup
wait 2 seconds
tap LivesInboxPopup/Panel/All
wait 2 seconds
expect hearts are 5
expect requests do not contain "from":["6"]

# The number at the inbox counts everything that waits there, the game's own presents too.
start with the save {"progressData": {"Match3Level": 40, "Hearts": 4}, "requestData": {"requests": [{"id": "0", "name": "ingameGift", "pictureURL": "ingameGiftImage", "requestType": 1, "index": 0, "pack": "DailyBonus2"}]}}
enter the park
open window AskLivesPopup
wait 1 second
press back
wait 1 second
tap Letters/Inbox
wait 1 second
expect text of Inbox/New/Value is 7
tap LivesInboxPopup/InboxRow#4/Do
wait 1 second
expect text of Inbox/New/Value is 6
press back
wait 1 second

# Whose face does not come has to wait. The next friend in that line does not.
phone answers com.brambu.Friends.getFriends with [{"id": "5", "name": "Anna", "picture": "https://faces.test/5"}]
open window AskLivesPopup
wait 1 second
expect isInteractable of AskLivesPopup/Go is false
press back
wait 1 second
phone answers com.brambu.Friends.getFriends with [{"id": "6", "name": "Ben"}]
open window AskLivesPopup
wait 1 second
expect isInteractable of AskLivesPopup/Go is true

# A heart is accepted, and the phone ends the game before the server has answered. It comes at the next start.
server answers POST *gifts.list with {"data": [{"user": "6"}]}
server answers POST *gifts.accept after 2 seconds with {}
start with the save {"progressData": {"Match3Level": 40, "Hearts": 2}}
enter the park
open window LivesInboxPopup
wait 2 seconds
tap LivesInboxPopup/Panel/All
wait 1 second
kill
server answers POST *gifts.list with {"data": []}
start
enter the park
wait 1 second
expect hearts are 3

# The server refuses the next one, and knows nothing of it at the next start: it does not come.
server answers POST *gifts.list with {"data": [{"user": "6"}]}
server answers POST *gifts.accept with status 404
start with the save {"progressData": {"Match3Level": 40, "Hearts": 2}}
enter the park
open window LivesInboxPopup
wait 2 seconds
tap LivesInboxPopup/Panel/All
wait 1 second
kill
server answers POST *gifts.list with {"data": []}
start
enter the park
wait 1 second
expect hearts are 2
