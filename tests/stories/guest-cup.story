# The Guest Cup from its first day to the prize. No server is there: the park's guests take part.
it is 2027-03-03 10:00
start with the save {"progressData": {"Match3Level": 45, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 300}]}, "dailyBonusData": {"day": 2, "lastTime": 1804075200, "index": [0]}}
enter the park
open level 45
wait until TaskPanel is hidden
wait 3 seconds
expect the text of CupCounter/Value is "0"
99 moves are left
take a picture "counter"
play until LevelComplete is shown
wait 4 seconds
take a picture "won"
print fields of CupTotals
