# Windows open over each other, and the back key closes them from the top down to the question whether to leave.
start with a new save
wait 2 seconds
tap StartButton
wait until GameUI is shown
skip the scene

tap Top/SettingsButton
wait 1 second
tap Rows/Name
wait 1 second
expect Settings/Panel/Close is hidden         # what lies below makes way, so there is one cross
type "  Anna  Lee"
expect the text of UserInput/Field is "Anna Lee"
tap UserInput/Ok
wait 1 second
expect window UserInput is closed
expect window Settings is open
expect Settings/Panel/Close is shown

press back
wait 1 second
expect window Settings is closed
press back
wait 1 second
expect window QuitGamePopup is open
tap QuitGamePopup/Yes
wait 1 second
expect window QuitGamePopup is closed
expect window GameUI is open
