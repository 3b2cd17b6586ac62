# The first evening where the phone sells nothing: nobody asks for money, nothing comes from nowhere, and what was won is
# there.
nothing is sold for money
set the seed to 2                # a player who wins
start with a new save
enter the park
expect coins are 300
expect Side/FirstBuy is hidden
expect Side/GiftPacks is hidden
tap Top/Hearts
wait 1 second
expect LivesPopup/Panel/Bottom/Pack is hidden
expect LivesPopup/FreeCoins/Look is hidden
press back
wait 1 second
tap Currencies/Counter#2
wait 1 second
take a picture "no stands yet"
expect window CoinsPopup is open
expect texts that do not fit are none
expect text of WonLevel/Amount/Note is 20
expect From/Stands is hidden
expect From/Film is hidden
tap CoinsPopup/WayOn
wait 1 second
expect TasksForLevel is shown
press back
wait 1 second

# Five levels pay 20 coins each, and some for the moves that are left.
for each number in 1, 2, 3, 4, 5
    enter the level
    play until LevelComplete is shown
    wait 2 seconds
    tap LevelComplete/Continue
    wait 3 seconds
    refuse every lesson with press back
    skip the scene
    refuse every lesson with press back
end
print coins
expect coins are at least 400
expect coins are below 700

# Coins that are missing in a level: the same window, and the level goes on.
start with the save {"progressData": {"Match3Level": 40, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 130}], "Boosters": [0, 0, 0, 0, 0, 0, 0, 0]}, "businessData": {"available": true, "business": [{"name": "HotDogBus", "state": 3, "buildZoneID": 2, "startTime": 1}]}}
enter the park
enter the level
tap Hammer/Button
wait until BuyBooster is shown
wait 1 second
tap BuyBooster/Buy
wait until CoinsPopup is shown
wait 1 second
take a picture "in a level"
remember coins
tap CoinsPopup/Stands/Do
wait 1 second
expect coins are above what they were
expect text of Counter/Value is the same as coins
tap CoinsPopup/WayOn
wait 1 second
remember text of Moves/Count
make a move
wait until the board rests
expect text of Moves/Count is what it was minus 1

# From the journal the same window shows the day's present at once. Hearts that have come back meanwhile are not sold.
it is 2025-05-07 09:00
start with the save {"progressData": {"Match3Level": 40, "Hearts": 4, "Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 100}]}, "businessData": {"available": true}, "dailyBonusData": {"day": 2, "lastTime": 1746489600, "index": [0]}}
enter the park
wait until DailyBonusPopup is shown
wait 1 second
press back
wait 1 second
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tabs/Businesses
wait 1 second
tap BusinessSlot#3/Buy
wait until CoinsPopup is shown
wait 1 second
expect CoinsPopup/Hearts/Buy is shown
set the clock forward 2 hours
wait 1 second
expect hearts are 5
expect CoinsPopup/Hearts/Buy is hidden
tap CoinsPopup/NoticeBoard/Do
wait 2 seconds
expect the way to DailyBonusPopup/Take is free
