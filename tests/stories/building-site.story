# Work on a house takes its time, and the player opens what is done.
it is 2025-05-04 09:00
start with the save {"questData": {"currentChapter": "chapter1"}}
enter the park
look at the building florist
wait 1 second
the quest Ch1Florist works on the building florist
wait 1 second
expect the look of the building florist is building
expect UnderWay is shown
it is 2025-05-04 09:06
wait 1 second
take a picture "under way"

it is 2025-05-04 09:11
wait until Ready is shown
expect UnderWay is hidden
wait 1 second
take a picture "done"
drag screen 800 500 to screen 800 1200 in 1 second
wait 2 seconds
expect position.y of Ready is below 1700   # it comes down onto the house, and not behind the counters
tap Ready
wait 1 second
the building florist is finished
wait 0.5 seconds
expect Ready is hidden
take a picture "opened"

# A house that the save does not know of follows from the quest behind it.
start with the save {"questData": {"currentChapter": "chapter1", "quests": [{"Name": "Tut4Juice", "State": 3}]}}
enter the park
expect the look of the building kiosk is cherry
expect the look of the building ice-cream is ruined
