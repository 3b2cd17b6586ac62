# Out of moves: the first offer is bought, the second refused. That costs a heart, and the level begins anew.
start with the save {"progressData": {"Hearts": 2, "Match3Level": 12, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 100}]}}
enter the park
enter the level
make a move
wait until the board rests
1 move is left
make a move
wait until OutOfMoves is shown
wait 1 second
take a picture "out of moves"
expect enabled of Animal/Pim/body is false      # he sits on the window, and is gone from the farm
buy with OutOfMoves/Buy
expect text of Moves/Count is 5
wait until the board rests

play until OutOfMoves is shown
wait 1 second
take a picture "out of moves again"
tap OutOfMoves/Buy
wait until BankPopup is shown
wait 1 second
tap BankPopup/Close
wait 1 second
expect hearts are 2
tap OutOfMoves/Close
wait until TryLevelAgain is shown
wait 1 second
take a picture "again"
expect hearts are 1
tap TryLevelAgain/Retry
wait until the board rests
take a picture "anew"

# Killed before the first move of the new try: the lost one is paid, this one has not begun.
kill
start
enter the park
expect hearts are 1
