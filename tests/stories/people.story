# People who live in the park answer when one taps them, go their ways, and are there again after a restart.
start with the save {"characterData": {"сharacters": [{"CharacterName": "vet", "IdleEnabled": true, "Position": {"x": 23.5, "y": 17}, "skin": ""}, {"CharacterName": "chick", "IdleEnabled": true, "Position": {"x": 17.5, "y": 12.6}, "skin": "budding"}]}}
enter the park
tap world 23.5 17.8
wait 1 second
expect text of Words/Text is "Say ah."
take a picture "answer"
wait 3 seconds
expect Words is hidden
tap world 17.5 13
wait 2 minutes
quit
start
enter the park
expect tuft-budding is shown
expect characterData.сharacters.1.skin of the save is budding

# Pim is in one place: while he speaks in a lesson or sits on a window, he is gone from the park.
lesson open_shop begins
wait until GameFUE is shown
wait 2 frames
expect enabled of chick/Drawing is false
press back
wait 2 frames                    # he is back before the words have faded
expect enabled of chick/Drawing is true
