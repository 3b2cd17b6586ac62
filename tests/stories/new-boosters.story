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

# All of them come along into another try, are paid with its first move, and do what they are for.
start with the save {"progressData": {"Match3Level": 41, "Boosters": [1, 0, 0, 0, 0, 1, 1, 0]}}
open level own-level.json with {"steps": 4}
wait until TaskPanel is shown
tap TaskPanel
play until OutOfMoves is shown
wait 1 second
tap OutOfMoves/Close
wait until TryLevelAgain is shown
wait 1 second
tap TryLevelAgain/Boosters/TwoBombs
tap TryLevelAgain/Boosters/Lightning
tap TryLevelAgain/Boosters/DynamiteAndLightning
set the seed to 3   # where the three land decides what can be played
tap TryLevelAgain/Retry
wait 4 seconds
wait until the board rests
take a picture "all"
expect progressData.Boosters of the save contains 1
drag SwapRocket up
wait 1 frame
expect progressData.Boosters of the save does not contain 1
wait 1 second
wait until the board rests
drag Rainbow#2 right   # the first one lies on the energy bar
wait 1 second
wait until the board rests
tap Bomb_R2
tap Bomb_R2
wait 1 second
wait until the board rests
expect text of Moves/Count is 1

kill
start
expect progressData.Boosters of the save does not contain 1
