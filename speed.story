play as on a phone
start with the save tests/stories/third-day.json
wait 1 second
tap StartScreen/StartButton
enter the park
wait 1 second
print longest frame since "tap StartScreen"
print memory
open level 40
wait 1 second
print longest frame since "open level"
print memory
