# Something of the game got lost on the phone: the player is told and can try again.
allow errors with "does not load"
allow errors with "缺少"
for each bundle in audio, ui_main, settings, loc1rep
    start with a new save
    the package lacks the bundle {bundle}
    wait 2 seconds
    tap StartButton
    wait until Failed/Retry is shown
    tap Failed/Retry
    wait 2 seconds
    expect Failed/Retry is shown
    take a picture "failed"
    the package has the bundle {bundle} again
    tap Failed/Retry
    enter the park
    expect window GameUI is open
    expect sounds contain ParkDay
end
