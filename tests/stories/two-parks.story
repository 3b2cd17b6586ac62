# The game server has another park of the same player. He chooses, and goes on with that one.
server answers POST *link.login with {"status": "ok", "data": {"id": "7", "token": "t", "session": "s"}}
server answers POST *state.load with {"status": "ok", "data": {"date": "50", "state": {"progressData": {"Match3Level": 9, "SaveTime": 1710000000, "Currencys": [{"type": 1, "value": 77}]}}}}
server answers POST *state.save with {"status": "ok", "data": {"date": "60"}}
start with the save {"progressData": {"Match3Level": 4}}
game has a server
wait 2 seconds
tap StartButton
wait until GameUI is shown
wait until window SavesResolverWindow is open
wait 1 second
expect the text of Device/Level is 4
expect the text of Server/Level is 9
expect the text of Server/Coins is 77
take a picture "two parks"

# He is asked about the one that he has chosen.
tap Both/Device/Choose
wait 1 second
take a picture "sure"
expect the text of Ask/Panel/Device/Level is 4
expect Ask/Panel/Server is hidden
tap Ask/Panel/No
wait 1 second
tap Both/Server/Choose
wait 1 second
tap Ask/Panel/Yes
wait 3 seconds
wait until GameUI is shown
wait 2 seconds
take a picture "other park"
expect window SavesResolverWindow is closed
expect progressData.Match3Level of the save is 9

# The day's present of this phone's park waits behind the question. It doesn't come in the chosen one, whose inbox has its own.
it is 2030-06-17 10:00
server answers POST *link.login with {"status": "ok", "data": {"id": "7", "token": "t", "session": "s"}}
server answers POST *state.check with {"status": "ok", "data": {"ts": 1907920800000}}
server answers POST *state.load with {"status": "ok", "data": {"date": "50", "state": {"progressData": {"Match3Level": 4}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}]}, "requestData": {"requests": [{"id": "0", "name": "ingameGift", "pictureURL": "ingameGiftImage", "requestType": 1, "index": 0, "pack": "DailyBonus2"}]}}}}
server answers POST *state.save with {"status": "ok", "data": {"date": "60"}}
start with the save {"progressData": {"Match3Level": 19}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}]}, "dailyBonusData": {"day": 2, "lastTime": 1907798400, "index": [0]}}
game has a server
enter the park
wait until window SavesResolverWindow is open
wait 4 seconds
tap Both/Server/Choose
wait 1 second
tap Ask/Panel/Yes
wait 8 seconds
expect window DailyBonusPopup is closed
expect Letters/Inbox is shown

# This phone got last week's files back from a backup, its id among them, and he has played on with them. The server has
# today's park, which that id wrote: the old one does not take its place without a question.
start with the save {"progressData": {"Match3Level": 12, "syncValue": "99", "SavesSent": 40}}
write phone-1 to file device-id
enter the park
wait 2 seconds
quit
server answers POST *link.login with {"status": "ok", "data": {"id": "7", "token": "t", "session": "s"}}
server answers POST *state.load with {"status": "ok", "data": {"date": "60", "state": {"progressData": {"Match3Level": 50, "did": "phone-1", "syncValue": "98", "SavesSent": 900, "SaveTime": 1736000000}}}}
server answers POST *state.save with {"status": "ok", "data": {"date": "70"}}
start
game has a server
enter the park
wait until window SavesResolverWindow is open
expect requests do not contain "Match3Level":12
