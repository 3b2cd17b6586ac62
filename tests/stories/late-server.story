# The server is reached only in the middle of a visit: an old friend stays one.
start with the save {"progressData": {"Match3Level": 12}, "adjustData": {"adjustStats": {"firstEntryTime": 1600000000}}}
game has a server
enter the park
server answers POST *link.login with {"status": "ok", "data": {"id": "7", "token": "t", "session": "s"}}
server answers POST *state.load with {"status": "error", "code": 5}
server answers POST *state.save with {"status": "ok", "data": {"date": "60"}}
pause
resume
wait 2 seconds
quit
expect adjustData.adjustStats.firstEntryTime of the save is 1600000000

# Its clock decides on the day. Whoever comes back the next morning has his present, without a new start.
it is 2030-06-17 10:00
server answers POST *state.check with {"status": "ok", "data": {"ts": 1907920800000}}
start with the save {"progressData": {"Match3Level": 30}, "dailyBonusData": {"day": 2, "lastTime": 1907884800, "index": [0]}}
game has a server
enter the park
wait 3 seconds
expect window DailyBonusPopup is closed
pause
set the clock forward 1 day
server answers POST *state.check with {"status": "ok", "data": {"ts": 1908007200000}}
resume
wait 3 seconds
expect window DailyBonusPopup is open

# It takes its time to say what day it is. The present waits for it.
it is 2030-06-18 10:00
server answers POST *link.login after 1 second with {"status": "ok", "data": {"id": "7", "token": "t", "session": "s"}}
server answers POST *state.check after 2 seconds with {"status": "ok", "data": {"ts": 1908007200000}}
start with the save {"progressData": {"Match3Level": 30}, "dailyBonusData": {"day": 2, "lastTime": 1907884800, "index": [0]}}
game has a server
enter the park
wait until window DailyBonusPopup is open

# It was away when the park opened. The present comes as soon as it is back, and the player too.
it is 2030-06-18 10:00
server answers POST *link.login with {"status": "ok", "data": {"id": "7", "token": "t", "session": "s"}}
server answers POST *state.check with status 503
start with the save {"progressData": {"Match3Level": 30}, "dailyBonusData": {"day": 2, "lastTime": 1907884800, "index": [0]}}
game has a server
enter the park
wait 12 seconds
expect window DailyBonusPopup is closed
pause
server answers POST *state.check with {"status": "ok", "data": {"ts": 1908007220000}}
resume
wait until window DailyBonusPopup is open

# Its list of events comes when he looks at his next level. The fair begins when he is back, and what he has won is his.
it is 2030-06-18 10:00
server answers POST *events.list* after 3 seconds with {"data": [{"id": "SongFair", "start": "2030-06-15", "end": "2030-06-25"}]}
start with the save {"progressData": {"Match3Level": 29}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}, {"Name": "Tut2Tickets", "State": 3}]}, "dailyBonusData": {"day": 2, "lastTime": 1907971200, "index": [0]}}
game has a server
enter the park and watch
tap LevelButton
wait until TasksForLevel is shown
wait 3 seconds
tap TasksForLevel/Play
wait until TaskPanel is shown
99 moves are left
play until LevelComplete is shown
wait 5 seconds
expect progressData.Match3Level of the save is 30
tap LevelComplete/Continue
wait until CharacterDialogue is shown
