# A guest learns something: one step paid, one won, one more paid; then everybody may see it, again and again.
start with the save third-day.json
enter the park
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tabs/Training
wait 1 second
take a picture "training"
expect number of TrainingRow is 3
tap TrainingRow#1/Learn/Pay
tap TrainingRow#1/Learn/Pay       # two quick taps buy once
expect text of TrainingRow#1/Steps/Value is "1 / 3"
expect coins are 70
tap TrainingRow#2/Learn/Pay
expect isInteractable of TrainingRow#1/Learn/Pay is false     # it costs 50

# Paid and learned at once, whenever the phone dies.
wait 1 second
kill
start
enter the park
expect coins are 20
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tabs/Training
wait 1 second
expect text of TrainingRow#1/Steps/Value is "1 / 3"
tap TrainingRow#1/Learn/Play
wait until TasksForLevel is shown
wait 1 second
take a picture "level"
tap TasksForLevel/Play
wait until TaskPanel is shown
99 moves are left
play until LevelComplete is shown
wait 3 seconds
tap LevelComplete/Continue
wait until Journal is shown                    # it shows the step
wait 1 second
expect progressData.Currencys.0.value of the save is 0     # no star for practising
expect text of TrainingRow#1/Steps/Value is "2 / 3"
tap TrainingRow#1/Learn/Pay
wait 0.5 seconds
expect TrainingRow#1/Learn is hidden
take a picture "learned"

# Who closes the game while she dances has seen her, and may see her again.
tap TrainingRow#1/Ready
wait until Journal is hidden
wait 4 seconds
take a picture "tango"
kill
start
enter the park
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tabs/Training
wait 1 second
expect TrainingRow#3/Done is shown
take a picture "done"
tap TrainingRow#3/Done/Again
wait until Journal is hidden
wait 2 seconds
wait until JournalButton is shown
