# The phone ends the game in the middle of a scene. What it cost is paid once, and what it changes is in the park whole or
# not at all.
start with the save {"progressData": {"Currencys": [{"type": 0, "value": 5}, {"type": 1, "value": 300}, {"type": 2, "value": 0}]}}
enter the park
tap JournalButton
wait 1 second
tap Tut2Tickets/Start
for each moment in 1, 6, 15
    wait {moment} seconds
    kill
    start
    enter the park
    expect text of Currencies/Counter#1/Value is 4
    expect the look of the building tickets is ruined
    tap JournalButton
    wait 1 second
    tap Tut2Tickets/Start           # for nothing now
end
live through the tale until Tut2Tickets watching
expect text of Currencies/Counter#1/Value is 4
remember state of the park
kill
start
enter the park
expect state of the park is what it was

# The present at the end of a day comes once, too.
live through the tale until Tut6Letter skipping
remember coins
the quest Tut7StartNewDay begins
live through the tale until Tut7StartNewDay watching
expect coins are above what they were
remember coins
remember state of the park
kill
start
enter the park
expect coins are what they were
expect state of the park is what it was

# And so it is with every other scene: with letters, stands, areas, work that takes its time, the end of a chapter.
for each quest in Tut8Vet, Tut9Bus, Tut10Print, Ch1Pipes, Ch1Florist, Ch1IceCream, Ch1Chick, Ch1Fountain, Ch1Flamingos, Ch1Thief, Ch1Panda, Ch1Mill, Ch1Visit, Ch1Patient, Ch1Signs, Ch1Feast, Ch1Storm, Ch1Ticket
    remember state of the park
    the quest {quest} begins
    wait 7 seconds
    kill
    start
    enter the park and watch
    wait 1 second
    expect state of the park is what it was
    live through the tale until {quest} skipping
end

# What was watched to its end has happened, also when the game ends right after: nobody sees it twice.
start with a new save
enter the park and watch
live through the tale until Ch1Chick watching
wait 1 frame
remember state of the park
kill
start
enter the park
expect state of the park is what it was
expect Nest is shown                # Pim still lives in Ivo's cap
watch scene Ch1IceCream             # where he has a seat of his own, if he is free
expect Nest is shown
expect chick is missing
