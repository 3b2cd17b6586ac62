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
