# Coming home to the park: look about, come nearer, open the settings, leave, and find everything as it was.
start with a new save
enter the park
expect text of Hearts/Count is 5
expect text of LevelButton/Number is 1
take a picture "park"

drag screen 800 900 to screen 200 900
wait 2 seconds
expect place.x of ParkCamera is above 20
spread screen 540 960
wait 2 seconds
expect Camera.size of ParkCamera is below 7
take a picture "nearer"

# The bay lies behind the meadow, and there the map ends, however far one pulls.
repeat 16 times
    drag screen 1000 900 to screen 100 900
    wait 1 second
end
expect place.x of ParkCamera is above 70
expect place.x of ParkCamera is below 80
take a picture "edge"

tap SettingsButton
wait until Settings is shown
wait 1 second
take a picture "settings"
press back
wait until Settings is hidden

quit
start
enter the park
expect place.x of ParkCamera is above 70

for each size in 1920x1080, 1080x2340, 1536x2048
    set the screen to {size}
    wait 1 second
    take a picture "park {size}"
end
