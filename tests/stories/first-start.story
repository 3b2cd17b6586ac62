# A new player comes from the first picture into the park, leaves, and finds it again.
start with a new save
wait 0.2 seconds
take a picture "1 splash"
wait 1 second
take a picture "2 gate"
expect sounds contain ParkDay
press back
expect StartButton is shown
expect preference IsPrivacyPolicyShown is missing
tap StartButton
take a picture "3 loading"
enter the park
take a picture "4 park"

expect preference IsPrivacyPolicyShown is 1
expect window GameUI is open
expect JournalButton is shown
expect ShopButton is hidden
expect scenes do not contain SplashScreen
expect coins are 300
expect hearts are 5
expect sounds contain ParkDay

pause
resume
expect hearts are 5
quit
start
enter the park
expect coins are 300
