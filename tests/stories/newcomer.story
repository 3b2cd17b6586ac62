# The first twenty minutes of a new player who does what he is told: from the gate to level 12.
start with a new save
enter the park and watch
wait 6 seconds
tap Skip
skip the scene
wait until GameFUE is shown
wait 1 second
take a picture "1 first level"
do as told
wait until TasksForLevel is shown
expect TasksForLevel/Panel/Pim/Seat is hidden    # he speaks in the lesson, and goes on in a moment
wait 1.5 seconds
expect TasksForLevel/Panel/Pim/Seat is hidden
do as told
wait until TaskPanel is shown
wait 1 second
tap TaskPanel
wait until Match3FUE is shown
wait 1 second
do as told
wait until text of Match3FUE/Box/Words contains Collect
wait 1 second
do as told
wait until Match3FUE is hidden
99 moves are left
play until LevelComplete is shown
wait 2 seconds
tap LevelComplete/Continue
wait until GameFUE is shown
wait 1.5 seconds
take a picture "2 first star"
do as told
wait 2 seconds
take a picture "3 first quest"
do as told
wait 1 second
skip the scene
wait 5 seconds
expect GiftOfferWelcomeBasket is missing   # first the story, then presents
expect Tut2Tickets is hidden

for each level in 2, 3, 4, 5
    tap LevelButton
    wait until TasksForLevel is shown
    wait 1 second
    tap TasksForLevel/Play
    wait until TaskPanel is shown
    wait 1 second
    tap TaskPanel
    wait until Match3FUE is shown
    wait 1 second
    do as told
    wait until Match3FUE is hidden
    99 moves are left
    play until LevelComplete is shown
    wait 2 seconds
    tap LevelComplete/Continue
    wait 4 seconds
end
expect Journal is shown              # there is much to choose from by now
take a picture "4 after five levels"

# A booster that is new comes along into its first level.
start with the save {"progressData": {"Match3Level": 10}}
enter the park
enter the level
99 moves are left
play until LevelComplete is shown
wait 2 seconds
tap LevelComplete/Continue
wait until BoosterUnlocked is shown
wait 2 seconds
press back
wait 3 seconds
tap GiftOfferWelcomeBasket/Take
wait 3 seconds
tap LevelButton
wait until GameFUE is shown
wait 1.5 seconds
take a picture "5 new booster"
do as told
wait 1 second
take a picture "6 it comes along"

# The keeper waits far away, and yet the lesson about looks shows the house that it speaks of.
start with the save {"progressData": {"Match3Level": 9}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}, {"Name": "Tut2Tickets", "State": 3}]}, "characterData": {"сharacters": [{"CharacterName": "keeper", "Position": {"x": 40, "y": 14, "z": 0}}]}}
enter the park
enter the level
99 moves are left
play until LevelComplete is shown
wait 2 seconds
tap LevelComplete/Continue
wait until GameFUE is shown
wait 3 seconds
take a picture "7 looks"
expect place.x of ParkCamera is below 10      # the house stands at 7.3
hold the building tickets for 1.5 seconds
wait until CustomizeBuilding is shown

# The first stall is a present, and shows a film for another one. Then the journal opens where the stars are spent.
start with the save {"progressData": {"Match3Level": 9, "Currencys": [{"type": 0, "value": 2}, {"type": 1, "value": 300}, {"type": 2, "value": 0}]}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}, {"Name": "Tut2Tickets", "State": 3}, {"Name": "Tut3Stable", "State": 3}, {"Name": "Tut4Juice", "State": 3}, {"Name": "Tut5Board", "State": 3}, {"Name": "Tut6Letter", "State": 3}]}}
enter the park
tap JournalButton
wait 2 seconds
tap Tut7StartNewDay/Start
wait 3 seconds
skip the scene
take every lesson
wait until AdvertisementPopup is shown
wait 3 seconds
tap AdvertisementPopup/Middle
wait 4 seconds
tap JournalButton
wait 2 seconds
expect Tut8Vet is shown
take a picture "8 first stall"

# Refused, at the gate and after the first star, by a touch beside the hole or the back key: the park is as free as ever.
for each refusal in tap screen 540 1500, press back
    start with a new save
    enter the park and watch
    wait 6 seconds
    tap Skip
    skip the scene
    wait until GameFUE is shown
    wait 1 second
    {refusal}
    wait 1 second
    expect GameFUE is hidden
    expect QuitGamePopup is missing
    enter the level
    99 moves are left
    play until LevelComplete is shown
    kill                                 # the star is his, and nobody has told him yet what it is for
    start
    enter the park and watch
    wait until GameFUE is shown
    wait 1 second
    {refusal}
    wait 1 second
    expect GameFUE is hidden
    quit
    start
    enter the park and watch
    wait 3 seconds
    expect GameFUE is missing            # never again
end

# The chest tells of itself when it first stands in the park, however long that takes.
it is 2027-01-10 10:00
start with the save {"progressData": {"Match3Level": 12}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}]}, "dailyBonusData": {"day": 2, "lastTime": 1800316800, "index": [0]}}
enter the park
wait 3 seconds
expect Chests is missing
it is 2027-01-19 10:00
kill
start
enter the park and watch
wait until ChestsChests is shown
wait 2 seconds
take a picture "8 chest"

# The first level for the animals is won: the next one is a touch away.
start with the save {"progressData": {"Match3Level": 17, "additionalMatch3Levels": [{"type": "Additional", "key": "Materials", "level": 2}], "ScheduledFUEs": ["animal_levels"]}, "questData": {"quests": [{"Name": "Tut1Gate", "State": 3}, {"Name": "Tut2Tickets", "State": 3}]}, "areaData": {"areas": [{"unlocked": true, "key": "zebras"}]}}
enter the park and watch
wait until GameFUE is shown
wait 2 seconds
take a picture "9 materials"
do as told
wait until TasksForLevel is shown
wait 1 second
expect GameFUE is hidden
take a picture "10 materials"
