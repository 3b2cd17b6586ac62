# What is on changes with the days. Each kind of event is played for a level.

# A trail of feathers: the third win brings the first chest.
it is 2027-01-03 10:00
start with the save {"progressData": {"Match3Level": 17, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 300}]}, "eventData": {"items": [{"typeInfo": {"fullName": "EventData+SEvent"}, "JSONnodeData": "{\"id\": \"FeatherTrail\", \"started\": true, \"endDate\": 1799452800, \"progress\": 2}"}]}}
enter the park
tap FeatherTrail
wait 1 second
take a picture "feather trail"
expect the text of FeatherTrailFeatherTrail/Walker/Steps/Value is "2"
tap FeatherTrailFeatherTrail/Play
wait until TasksForLevel is shown
wait 1 second
take a picture "feather trail before a level"
tap TasksForLevel/Play
wait until TaskPanel is shown
99 moves are left
play until LevelComplete is shown
remember coins
wait 3 seconds
take a picture "feather trail chest"
kill
start
enter the park
tap FeatherTrail
wait 1 second
expect the text of FeatherTrailFeatherTrail/Walker/Steps/Value is "3"
expect coins is above 339
