# The game is killed in the midst of a hundred saves. It always starts again with its last one or the one before.
start with a new save
enter the park
repeat 25 times
    the game earns a coin and saves in every frame
    kill within 150 ms
    start
    expect files do not contain unreadable
    enter the park
end
expect coins are above 300
