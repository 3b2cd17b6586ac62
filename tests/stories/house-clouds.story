# Over a few finished houses a cloud says what is pleasant there; a touch sends somebody.
start with the save {"questData": {"currentChapter": "chapter2", "currentDay": 1, "quests": []}}
enter the park
wait until number of HouseCloud is 2
look at building fountain
wait 2 seconds
tap HouseCloud#1
wait 8 seconds
take a picture "somebody comes"
work begins on building fountain
wait until number of HouseCloud is 1
