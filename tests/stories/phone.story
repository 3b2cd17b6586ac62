# As on a phone, at a player's pace: no press is answered by a picture that stands still, and there is memory left for
# others at every moment. Asked for a new player, and on the third day, when many people live in the park. The limits leave
# room for a busy machine, where the same work takes up to twice the processor time; what was measured stands in engine/README.md.
play as on a phone
for each save in {}, third-day.json
    start with the save {save}
    wait 1 second
    tap StartScreen/StartButton
    enter the park
    wait 1 second
    expect longest frame since "tap StartScreen" is below 40
    expect memory at its peak is below 190

    tap LevelButton
    wait 1 second
    expect longest frame since "tap LevelButton" is below 33
    tap TasksForLevel/Play
    wait until TaskPanel is shown
    wait 1 second
    expect longest frame since "tap TasksForLevel" is below 40
    expect memory at its peak is below 190
    press back
end

# The next day the gate opens within two seconds.
kill
start
wait 1 second
tap StartScreen/StartButton
wait up to 2 seconds until LevelButton is shown
