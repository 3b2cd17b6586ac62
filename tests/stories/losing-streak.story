# Who loses a hard level three times in a row is helped: three pinwheels for their price, and one comes along at once.
start with the save {"progressData": {"Match3Level": 20, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 200}]}}
enter the park
enter the level
repeat 2 times
    make a move
    wait until the board rests
    1 move is left
    make a move
    wait until OutOfMoves is shown
    wait 1 second
    tap OutOfMoves/Close
    wait until TryLevelAgain is shown
    wait 1 second
    expect window NoobHelp is closed
    tap TryLevelAgain/Retry
    wait until the board rests
end
make a move
wait until the board rests
1 move is left
make a move
wait until OutOfMoves is shown
wait 1 second
tap OutOfMoves/Close
wait until NoobHelp is shown
wait 1 second
take a picture "help"
buy with NoobHelp/Buy/Button
wait 1 second
take a picture "taken"
expect coins are 20
tap TryLevelAgain/Retry
wait 3 seconds
wait until the board rests
expect board contains "*"

# Killed before the first move: the pinwheels are still there, all three.
kill
start
expect progressData.Boosters.0 of the save is 3
enter the park
expect coins are 20
expect hearts are 2

# Too few coins, and a film brings some: whoever buys pinwheels with them in that window is not offered any more.
nothing is sold for money
start with the save {"progressData": {"Match3Level": 20, "LosingStreak": 2, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 20}]}}
enter the park
enter the level
1 move is left
make a move
wait until OutOfMoves is shown
wait 1 second
tap OutOfMoves/Close
wait until NoobHelp is shown
wait 1 second
tap NoobHelp/Buy/Button
wait until CoinsPopup is shown
wait 1 second
tap CoinsPopup/Film/Do
wait 8 seconds
buy with CoinsPopup/Lightning/Buy
tap CoinsPopup/WayOn
wait 1 second
expect NoobHelp/Buy is hidden
