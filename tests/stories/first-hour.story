# One player from the first start to level 12, without a break. Each lesson comes when there is something to learn, and he
# does as told.
start with a new save
enter the park and watch
wait 6 seconds
tap Skip
skip the scene
take every lesson                        # the way into the first level
for each learned in Swap, Bomb, Moves, TapBomb, LargeBomb, TwoBombs, TwoBombs, Ice, Ice, Ice, Pinwheel
    wait until Match3Window is shown
    wait until TaskPanel is hidden
    wait 3 seconds
    take every lesson
    expect Match3FUE is not shown
    99 moves are left
    play until LevelComplete is shown
    wait 2 seconds
    tap LevelComplete/Continue
    wait 3 seconds
    take every lesson
    skip the scene
    take every lesson
    wait 2 seconds
    skip the scene                       # the day's first present
    wait 1 second
    expect GameFUE is not shown
    expect fueData.match3FUEs of the save contains lesson_{learned}
    tap LevelButton
    wait until TasksForLevel is shown
    wait 1 second
    take every lesson                    # a booster that is new
    tap TasksForLevel/Play
end
wait until Match3Window is shown
expect progressData.Match3Level of the save is 12
take a picture "level 12"

# Another one wants none of it, and his phone is as impatient: in each level it goes to the background, and then the game is
# killed while a lesson talks. He still comes to level 12, and nobody asks him twice.
start with a new save
enter the park and watch
wait 6 seconds
tap Skip
skip the scene
refuse every lesson with press back
for each refusal in press back, tap screen 30 30, press back, tap screen 30 30, press back, tap screen 30 30, press back, tap screen 30 30, press back, tap screen 30 30, press back
    tap LevelButton
    wait until TasksForLevel is shown
    wait 1 second
    refuse every lesson with {refusal}
    tap TasksForLevel/Play
    wait until Match3Window is shown
    wait until TaskPanel is hidden
    wait 1 second
    pause
    resume
    kill
    start
    enter the park and watch
    wait 3 seconds
    refuse every lesson with {refusal}
    expect QuitGamePopup is missing
    skip the scene
    wait 1 second
    tap LevelButton
    wait until TasksForLevel is shown
    wait 1 second
    refuse every lesson with {refusal}
    tap TasksForLevel/Play
    wait until Match3Window is shown
    wait until TaskPanel is hidden
    wait 3 seconds
    refuse every lesson with {refusal}
    expect Match3FUE is not shown
    99 moves are left
    play until LevelComplete is shown
    wait 2 seconds
    tap LevelComplete/Continue
    wait 3 seconds
    refuse every lesson with {refusal}
    skip the scene
    refuse every lesson with {refusal}
    wait 2 seconds
    skip the scene
    wait 1 second
    expect GameFUE is not shown
end
expect progressData.Match3Level of the save is 12
take a picture "nobody asks"
