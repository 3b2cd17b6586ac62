# A present for everybody, once, and boosters that are a little cheaper together.
it is 2026-12-28 10:00
start with a new save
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
remember coins
tap GiftOfferWelcomeBasket/Take
wait 0.4 seconds
take a picture "flies"
wait 2 seconds
expect coins is what it was plus 100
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
wait 1 second
take a picture "bought"
expect coins is what it was minus 110
tap Tabs/Tab2
wait 1 second
take a picture "offers"
