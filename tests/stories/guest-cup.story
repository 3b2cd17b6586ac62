# The Guest Cup from its first day to the prize. No server is there: the park's guests take part.
it is 2027-03-03 10:00
start with the save {"progressData": {"Match3Level": 45, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 300}]}, "dailyBonusData": {"day": 2, "lastTime": 1804075200, "index": [0]}}
enter the park
set the seed to 5
open level 45
wait until TaskPanel is shown
wait 8 seconds
expect the text of CupCounter/Value is "0"
99 moves are left
repeat 14 times
    make a move
    wait until the board rests
end
take a picture "counter"
set screen size to 1920x1080
wait 1 second
take a picture "counter lying"
set screen size to 1080x1920
99 moves are left
play until LevelComplete is shown
wait 4 seconds
take a picture "won"
expect the text of CupTotals/Won is not "+0"
set screen size to 1920x1080
wait 1 second
take a picture "won lying"
set screen size to 1080x1920
wait 6 seconds
tap LevelComplete/Continue
wait 6 seconds
take a picture "park"
tap Tournaments
wait 2 seconds
take a picture "board"
expect the text of GuestCupTournaments/Self/Points is above 100
press back

# Who gives a level up loses its points.
open level two-bombs.json with {"steps": 1}
wait until TaskPanel is shown
wait 8 seconds
expect the text of CupCounter/Value is "0"   # each level begins with none
wait until Match3FUE is shown
refuse every lesson with press back
drag cell 3 4 to cell 4 4
wait until OutOfMoves is shown
wait 1 second
take a picture "out of moves"
expect CupAtStakeOutOfMoves is shown
buy with OutOfMoves/Buy
wait until the board rests
tap Pause/Toggle
wait 0.5 seconds
tap Menu/Quit
wait until QuitMatch3PopUp is shown
wait 1 second
take a picture "at stake"
set screen size to 1920x1080
wait 1 second
take a picture "at stake lying"
set screen size to 1080x1920
wait 1 second
tap QuitMatch3PopUp/Leave
wait 6 seconds

# The next morning the day's cup is over. A game that ends in the middle begins it anew.
kill
set the clock forward 1 day
start
enter the park
wait until DailyBonusPopup is shown
wait 1 second
tap DailyBonusPopup/Take
wait until TournamentResultPopup is shown
kill
start
enter the park
wait until TournamentResultPopup is shown
wait 1 second
take a picture "result"
expect the text of TournamentResultPopup/Points/Value is above 100
remember coins
tap TournamentResultPopup/Open
wait until RewardPopup is shown
wait 1 second
take a picture "prize"
tap RewardPopup/Take
wait 3 seconds
expect coins is what it was plus 30
take a picture "after the cup"

# Once is enough.
kill
start
enter the park
wait 6 seconds
expect TournamentResultPopup is missing
expect coins is what it was plus 30
tap Tournaments
wait 2 seconds
expect the text of GuestCupTournaments/Self/Points is "0"
press back
wait 1 second

# The next cup begins while he looks at the board of the last one.
set preference GuestBoard to {"day-20881": 700}
it is 2027-03-04 23:58
tap Tournaments
wait 2 seconds
expect the text of GuestCupTournaments/Self/Points is "700"
wait 125 seconds
expect the text of GuestCupTournaments/Self/Points is "0"
