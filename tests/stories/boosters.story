# Boosters that come along into a level, and the trowel in it. Whenever the game is killed, what was paid for is there.
start with the save {"progressData": {"Match3Level": 40, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 400}], "Boosters": [1, 1, 0, 0, 0, 0, 0, 0]}}
enter the park
tap LevelButton
wait until TasksForLevel is shown
wait 1 second
tap TasksForLevel/Boosters/TwoBombs
wait until BuyBooster is shown
wait 1 second
take a picture "offer"
buy with BuyBooster/Buy
wait 1 frame
kill
start
expect progressData.Boosters.5 of the save is 3
enter the park
expect coins are 190

tap LevelButton
wait until TasksForLevel is shown
wait 1 second
tap TasksForLevel/Boosters/Lightning
tap TasksForLevel/Boosters/TwoBombs
take a picture "chosen"
set the seed to 2   # a fruit in the corner, no rocket
tap TasksForLevel/Play
wait until TaskPanel is shown
wait 1 second
tap TaskPanel
wait 1 second
wait until the board rests
take a picture "level"
expect board contains "*"
expect board contains ">"

tap Hammer/Button
wait 1 second
take a picture "armed"
tap cell 0 0
wait 1 second
take a picture "dug"
wait until the board rests
wait 1 second
expect Hammer/Button/Plus is shown
expect Carpet is hidden
tap Hammer/Button
wait until BuyBooster is shown
wait 1 second
buy with BuyBooster/Buy
wait 1 second
expect Hammer/Button/Plus is hidden

# They are paid with the first move, all of them, also when the game is killed in the next moment.
make a move
wait 1 frame
kill
start
expect progressData.Boosters.0 of the save is 0
expect progressData.Boosters.1 of the save is 3
expect progressData.Boosters.5 of the save is 2
enter the park
expect coins are 40

# What comes with a pack of the bank is there on the way back: in the window before a level, and in the level.
start with the save {"progressData": {"Match3Level": 40, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 20}], "Boosters": [0, 0, 0, 0, 0, 0, 0, 0]}}
enter the park
tap LevelButton
wait until TasksForLevel is shown
wait 1 second
tap TasksForLevel/Boosters/Lightning
wait until BuyBooster is shown
wait 1 second
tap BuyBooster/Buy
wait until BankPopup is shown
wait 1 second
tap Tabs/Tab1
wait 1 second
tap PackCard#1/Buy
wait 1 second
tap PayQuestion/Yes
wait 2 seconds
tap BankPopup/Close
wait 1 second
expect Boosters/Lightning/State/Plus is hidden
start with the save {"progressData": {"Match3Level": 40, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 20}], "Boosters": [0, 0, 0, 0, 0, 0, 0, 0]}}
enter the park
enter the level
1 move is left
make a move
wait until OutOfMoves is shown
wait 1 second
tap OutOfMoves/Buy
wait until BankPopup is shown
wait 1 second
tap Tabs/Tab1
wait 1 second
tap PackCard#1/Buy
wait 1 second
tap PayQuestion/Yes
wait 2 seconds
tap BankPopup/Close
wait 1 second
expect Hammer/Button/Plus is hidden

start with the save {"progressData": {"Match3Level": 40, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 20}], "Boosters": [0, 0, 0, 0, 0, 0, 0, 0]}}
enter the park
enter the level
1 move is left
make a move
wait until OutOfMoves is shown
wait 1 second
tap OutOfMoves/Close
wait until TryLevelAgain is shown
wait 1 second
tap TryLevelAgain/Boosters/Lightning
wait until BuyBooster is shown
wait 1 second
tap BuyBooster/Buy
wait until BankPopup is shown
wait 1 second
tap Tabs/Tab1
wait 1 second
tap PackCard#1/Buy
wait 1 second
tap PayQuestion/Yes
wait 2 seconds
tap BankPopup/Close
wait 1 second
expect Boosters/Lightning/State/Plus is hidden

# Too few coins for trowels: whoever buys them in the bank, after a film, does not pay for them once more on his way back.
nothing is sold for money
start with the save {"progressData": {"Match3Level": 40, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 100}], "Boosters": [0, 0, 0, 0, 0, 0, 0, 0]}}
enter the park
open level 40
wait until TaskPanel is shown
wait 1 second
tap TaskPanel
wait 1 second
refuse every lesson with press back
make a move
wait until the board rests
tap Hammer/Button
wait until BuyBooster is shown
wait 1 second
tap BuyBooster/Buy
wait until CoinsPopup is shown
wait 1 second
tap CoinsPopup/Film/Do
wait 8 seconds
buy with CoinsPopup/Hammer/Buy
remember coins
tap CoinsPopup/WayOn
wait 2 seconds
expect coins are what they were
expect text of Hammer/Button/Value is 3

# The basket's things are counted beside what else coins buy.
start with the save {"progressData": {"Match3Level": 45, "Boosters": [0, 0, 0, 0, 0, 0, 0, 0]}}
enter the park
wait 3 seconds
tap Currencies/Counter#2
wait 1 second
tap CoinsStripMixedBasket/Buy
expect text of CoinsPopup/Hammer/Has/Value is 1
