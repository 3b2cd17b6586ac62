# A present for everybody, once, and boosters that are a little cheaper together.
it is 2026-12-28 10:00
start with the save {"progressData": {"Match3Level": 7}}
enter the park
wait 3 seconds
take a picture "park"
remember coins
enter the level
99 moves are left
play until LevelComplete is shown
wait 5 seconds
tap LevelComplete/Continue
wait 6 seconds
take a picture "basket"
remember text of Currencies/Counter#2/Value
remember coins
tap GiftOfferWelcomeBasket/Take
wait 0.4 seconds
take a picture "flies"
expect coins is what it was plus 100
expect text of Currencies/Counter#2/Value is what it was               # they are still flying
wait 2 seconds
expect text of Currencies/Counter#2/Value is what it was plus 100
expect GiftOfferWelcomeBasket is hidden
kill
start
enter the park
wait 3 seconds
expect coins is what it was plus 100

# In the bank: four boosters for less than they cost alone.
tap Currencies/Counter#2
wait 1 second
take a picture "bank"
tap Coins/Offer/CoinsStripMixedBasket/Buy
tap Coins/Offer/CoinsStripMixedBasket/Buy     # two quick taps buy once
wait 1 second
take a picture "bought"
expect coins is what it was minus 110
tap Coins/Offer/CoinsStripMixedBasket/Buy
wait 1 second
expect coins are below 210
tap Coins/Offer/CoinsStripMixedBasket/Buy
press back
wait 1 second
tap Currencies/Counter#2
wait 1 second
expect Coins/Offer/CoinsStripMixedBasket is shown     # too dear today, and there tomorrow
expect Tabs/Tab2 is hidden                            # a page of offers comes with the second one

# Neither hearts nor boosters: the guests help.
start the game with save {"progressData": {"Hearts": 1, "Match3Level": 3, "NextHeartRecoveryTime": 1803900000}}
it is 2027-03-01 10:00
enter the park
enter the level
10 moves are left
make a move
tap Pause/Toggle
wait 0.5 seconds
tap Menu/Quit
wait until QuitMatch3PopUp is shown
wait 1 second
tap QuitMatch3PopUp/Leave
wait until LevelButton is shown
wait 4 seconds
take a picture "second wind"
press back
wait 2 seconds
expect hearts are 5
expect BankPopup is hidden
set the screen to 1920x1080
wait 1 second
tap Currencies/Counter#2
wait 1 second
take a picture "landscape"
