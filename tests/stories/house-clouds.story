# Over a few finished houses a cloud says what is pleasant there; a touch sends somebody.
start with the save {"questData": {"currentChapter": "chapter2", "currentDay": 1, "quests": []}}
enter the park
wait until number of HouseCloud is 2
look at building fountain
wait 2 seconds
tap HouseCloud#1
wait 8 seconds
take a picture "somebody comes"
drag screen 900 500 to screen 900 1350 in 1 second
wait 2 seconds
expect position.y of HouseCloud#1 is below 1720   # it comes down onto the house, and not behind the counters
work begins on building fountain
wait until number of HouseCloud is 1
