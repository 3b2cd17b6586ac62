# A full disk costs the player a message: the last save stays, and what came since is saved when there is room.
allow errors with "Cannot write"
start with the save {"progressData": {"Currencys": [{"type": 1, "value": 900}]}}
enter the park
the disk is full
tap Top/SettingsButton
wait 1 second
tap Rows/Name
wait 1 second
tap Field
type "Anna"
tap UserInput/Panel/Ok
wait 1 second
expect window ServicePopup is open
take a picture "full"
tap ServicePopup/Buttons/Yes
wait 1 second

pause
resume
wait 1 second
expect window ServicePopup is closed
expect the log since "the disk is full" contains "Cannot write"
the disk has room again
pause
expect userData.userInputs of the save contains Anna

# The prize of a cup is owed until it stands on the disk: taken while that is full, it comes again.
it is 2027-03-03 10:00
start with the save {"progressData": {"Match3Level": 45, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 300}]}, "dailyBonusData": {"day": 2, "lastTime": 1804075200, "index": [0]}}
set preference GuestBoard to {"day-20000": 5900}
enter the park
wait until TournamentResultPopup is shown
wait 1 second
the disk is full
tap TournamentResultPopup/Open
wait until RewardPopup is shown
wait 1 second
tap RewardPopup/Take
wait 3 seconds
kill
the disk has room again
start
enter the park
expect coins are 300
wait up to 10 seconds until TournamentResultPopup is shown
