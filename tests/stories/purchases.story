# What was paid for arrives once, and only once, whatever happens to the phone in between.
start with a new save
enter the park
wait until LevelButton is shown
remember coins
tap Currencies/Counter#2
wait 1 second
take a picture "coins"
tap FirstCoinsCard/Buy
wait 1 second
take a picture "question"
tap PayQuestion/No
wait 1 second
expect coins is what it was

# Paid, and the phone ends the game before the answer is there.
tap FirstCoinsCard/Buy
wait 1 second
tap PayQuestion/Yes
wait 1 frame
kill
start
enter the park
expect coins is what it was
wait until coins is what it was plus 600
wait 1 second
take a picture "afterwards"

# Arrived, and the game ends at once, twice.
repeat 2 times
    wait 2 seconds
    kill
    start
    enter the park
    wait 3 seconds
    expect coins is what it was plus 600
end
