# A save that cannot be read is kept aside, the player is told, and the park opens.
allow errors with "Cant decrypt saves"
for each damage in "cut file data.json to 100 bytes", "write '' to file data.json", "write 'a letter to my aunt' to file data.json"
    start with the save {"progressData": {"Currencys": [{"type": 1, "value": 900}]}}
    quit
    {damage}
    start
    enter the park
    expect coins are 300
    expect window ServicePopup is open
    wait 1 second
    press back
    wait 1 second
    expect window ServicePopup is not open
    expect window QuitGamePopup is not open
    pause
    resume
    expect files contain "data.unreadable"
    quit
    start
    enter the park
    expect coins are 300
    expect window ServicePopup is not open
end

# When the newest save is damaged, the one before it counts, and there is nothing to tell.
start with the save {"progressData": {"Currencys": [{"type": 1, "value": 900}]}}
enter the park
repeat 2 times
    pause
    resume
end
write "a letter to my aunt" to file data.json
kill
start
enter the park
expect coins are 900
expect window ServicePopup is not open

# A disk that does not give the save just now: the park waits for it, and nothing is lost.
allow errors with "Cannot read"
start with the save {"progressData": {"Currencys": [{"type": 1, "value": 900}]}}
quit
the disk withholds file data.json
start
wait 3 seconds
tap StartScreen/StartButton
wait until Failed/Retry is shown
wait 1 second
take a picture "withheld"
tap Failed/Retry
wait 1 second
the disk gives file data.json again
tap Failed/Retry
enter the park
expect coins are 900

# One of a newer game opens with all that this one knows, and the newer file stays.
start with the save {"progressData": {"BuildNumber": 99, "Currencys": [{"type": 1, "value": 55}, {"type": 4711, "value": 3}]}, "moonData": {"craters": 2}}
enter the park
expect coins are 55
expect files contain "data.build99.json"
pause
expect progressData.Currencys of the save contains 4711

# A cup of a kind that nobody knows.
it is 2025-05-04 09:30
start with the save {"progressData": {"Match3Level": 45}, "eventData": {"items": [{"typeInfo": {"fullName": "EventData+STournamentEvent"}, "JSONnodeData": "{\"id\": \"Tournaments\", \"started\": true, \"startDate\": 1746316800, \"endDate\": 2145830400, \"ps\": [{\"id\": \"year-2025\", \"t\": -1, \"st\": 0, \"et\": 1767225600, \"pos\": 1, \"s\": 10, \"prevScores\": 10}]}"}]}}
enter the park
expect coins are 300
