# The bot tells a designer what is wrong with a level that nobody wins.
set the screen to 1600x900
open the creator
wait 1 second
for each column in 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10
    paint Birth on cell {column} 8
end
tap Bar/Level
type "900"
tap Bar/Play
tap Modal/Panel/Ok
wait 15 seconds
tap TesterWindow/Bot
expect the text of Figures is "This level has no goal"

# Gooseberries, but none comes in.
tap TesterWindow/Back
wait 1 second
tap Goal 1/What/Input
type "5"
tap Goal 1/Count/Input
type "9"
tap Bar/Play
tap Modal/Panel/Ok
wait 15 seconds
tap TesterWindow/Bot
wait up to 20 minutes until the text of Figures contains "was lost"
take a picture "lost"
