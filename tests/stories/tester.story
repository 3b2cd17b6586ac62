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
