# Who tests the game changes what he has, becomes another player, and goes into any level.
start with a new save
enter the park
the player is a tester
tap SettingsButton
wait until Settings is shown
wait 1 second
tap Settings/TestButton
wait 1 second
take a picture "panel"
tap TestPanel/Currency/Kind
wait 0.5 seconds
take a picture "list"
tap Lists/Currency/View/Choices/Choice#2
expect the text of TestPanel/Currency/Kind/Label is Coins
tap TestPanel/Currency/Amount
type "777"
tap TestPanel/Currency/Set

# Into any level.
tap TestPanel/Level/Type
tap Lists/Type/View/Choices/Choice#1
tap TestPanel/Level/Key
tap Lists/Key/View/Choices/Choice#1
tap TestPanel/Level/Number
type "42"
tap TestPanel/Level/Go
wait until TasksForLevel is shown
expect progressData.Match3Level of the save is 42
expect progressData.Currencys[1].value of the save is 777
wait 1 second
tap TasksForLevel/Close
wait 1 second

# As somebody else.
tap SettingsButton
wait until Settings is shown
wait 1 second
tap Settings/TestButton
tap TestPanel/Saves/Name
tap Lists/Saves/View/Choices/Choice#1
tap TestPanel/Saves/Load
wait 5 seconds
expect progressData.Match3Level of the save is 40
expect questData.currentChapter of the save is chapter1
take a picture "third day"

# The players who are always there.
start with a new save
enter the park
the player is a tester
tap SettingsButton
wait until Settings is shown
wait 1 second
tap Settings/TestButton
wait 1 second
tap Ready/Player#2
wait 5 seconds
expect progressData.Match3Level of the save is 110

# Clicks in the park drop waypoints.
start with a new save
enter the park
the player is a tester
tap SettingsButton
wait until Settings is shown
wait 1 second
tap Settings/TestButton
wait 1 second
tap TestPanel/Waypoints
wait 2 seconds
tap screen 400 900
tap screen 700 1100
expect number of Waypoints/Waypoint is 2

# Any lesson of the park, out of its time: what it points at opens first, and the park is free after it.
it is 2025-04-24 09:00
start with the save {"progressData": {"Match3Level": 45, "additionalMatch3Levels": [{"type": "Additional", "key": "Materials", "level": 2}]}, "questData": {"currentChapter": "chapter1", "currentDay": 1, "quests": [{"Name": "Tut1Gate", "State": 3}, {"Name": "Tut2Tickets", "State": 3}, {"Name": "Tut3Stable", "State": 3}, {"Name": "Tut4Juice", "State": 3}, {"Name": "Tut5Board", "State": 3}, {"Name": "Tut6Letter", "State": 3}, {"Name": "Tut7StartNewDay", "State": 3}, {"Name": "Tut8Vet", "State": 3}]}, "areaData": {"areas": [{"unlocked": true, "key": "zebras"}]}, "fueData": {"match3FUEs": ["animal_home"]}}
enter the park
the player is a tester
refuse every lesson with press back
tap SettingsButton
wait until Settings is shown
wait 1 second
tap Settings/TestButton
wait 1 second
tap TestPanel/Lessons/Stage
wait 0.5 seconds
tap Lists/Lessons/View/Choices/Choice#7
tap TestPanel/Lessons/Show
wait 1 second
expect GameFUE/open_shop is shown
press back
wait 1 second
for each lesson in animal_home, animal_levels, choose_again, open_businesses, open_journal, open_shop, open_training, sharing_fue, start_level, upgrade_business
    lesson {lesson} begins
    wait 1.5 seconds
    expect GameFUE/{lesson} is shown
    take a picture "{lesson}"
    press back
    wait 1 second
    expect the way to LevelButton is free
    expect the way to JournalButton is free
end
for each lesson in unlock_booster_lightning, unlock_booster_twobombs, unlock_booster_dynamiteandlightning, choose_look
    lesson {lesson} begins
    wait 1.5 seconds
    expect GameFUE/{lesson}/Spot1 is shown
    take a picture "{lesson}"
    press back
    wait 1 second
    press back
    wait 1 second
    expect GameFUE is hidden
end
