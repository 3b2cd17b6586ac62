# Every tenth level opens a booster and gives three of it. Killed before the gift was looked at, the player has three.
for each level in 10, 20, 30, 40
    start with the save {"progressData": {"Match3Level": {level}}}
    open level own-level.json with {"steps": 30, "goal1": {"colorId": 1, "count": 3}}
    wait until TaskPanel is shown
    tap TaskPanel
    play until LevelComplete is shown
    wait 1 second
    tap LevelComplete/Continue
    wait until BoosterUnlocked is shown
    wait 1 second
    take a picture "{level}"
    kill
    start
    expect progressData.Boosters of the save contains 3
    expect progressData.Boosters of the save does not contain 6
end

# The last of them comes along into another try, and is paid with its first move.
open level own-level.json with {"steps": 2}
wait until TaskPanel is shown
tap TaskPanel
play until OutOfMoves is shown
wait 1 second
tap OutOfMoves/Close
wait until TryLevelAgain is shown
wait 1 second
tap TryLevelAgain/Boosters/DynamiteAndLightning
tap TryLevelAgain/Retry
wait 4 seconds
wait until the board rests
expect board contains "*"
expect board contains "2"
expect progressData.Boosters.6 of the save is 3
make a move
wait 1 frame
kill
start
expect progressData.Boosters.6 of the save is 2
