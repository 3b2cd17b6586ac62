# Films are asked for, one a day; codes bring a present once; nobody leaves by accident.
start the game with save {"progressData": {"Hearts": 0, "Match3Level": 12, "NextHeartRecoveryTime": 1736936000}}
enter the park
tap LevelButton
wait 1 second
tap TasksForLevel/Panel/Play
wait until GetMoreLives is open
wait 1 second
remember coins
remember hearts
take a picture "films"

# Closed before its end it brings nothing, and can be watched again.
tap GetMoreLives/FreeCoins
wait 2 seconds
take a picture "film"
tap StandInFilm/Close
wait 1 second
expect coins is what it was
tap GetMoreLives/Video
wait 6 seconds
wait 1 second
expect hearts is what it was plus 1
expect GetMoreLives/FreeCoins is hidden
tap GetMoreLives/Close
wait 1 second

tap Top/SettingsButton
repeat 2 times
    wait 1 second
    tap Settings/ButtonRateUs
    wait 1 second
    type "Brambu"
    tap UserInput/Ok
    wait 1 second
end
expect coins is what it was plus 100
take a picture "code"
press back
wait 1 second

press back
wait 1 second
tap QuitGamePopup/Yes
wait 1 second
expect LevelButton is shown

# Tomorrow there is another film.
tap LevelButton
wait 1 second
expect TasksForLevel/FreeCoins/Look is hidden
tap TasksForLevel/Close
wait 1 second
set the clock forward 1 day
tap LevelButton
wait 1 second
expect TasksForLevel/FreeCoins/Look is shown

# A code that is typed in the last moment is worth as much as any other.
start with the save {"progressData": {"Match3Level": 12}}
enter the park
remember coins
tap Top/SettingsButton
wait 1 second
tap Settings/ButtonRateUs
wait 1 second
type "Brambu"
tap UserInput/Ok
wait 3 frames
kill
repeat 2 times
    start
    enter the park
    wait 3 seconds
    expect coins is what it was plus 100
    kill
end
