# Stands earn while the player is away; the clock set back makes nobody wait for days, and what is placed stands again.
it is 2025-05-04 09:00
start with the save {"businessData": {"available": true, "business": [{"name": "HotDogBus", "state": 3, "buildZoneID": 2, "startTime": 1746349200}, {"name": "TeaHouse", "state": 3, "buildZoneID": 1, "level": 2}]}}
enter the park
expect HotDogBus is shown
expect TeaHouse/Level3 is shown
take a picture "placed"
quit
set the clock forward 7 days
start
enter the park
expect HotDogBus is shown
expect businessData.available of the save is true
