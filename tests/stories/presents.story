# The guests bring a box. What is in it is the player's when he takes it, and flies to its counter.

start with a new save
enter the park
remember coins
guests bring "chapter1Day1Reward"
wait 2.5 seconds
expect text of RewardPopup/Row/Coins/Count is "x50"
expect coins is what it was
tap RewardPopup/Take
expect coins is what it was plus 50
wait until RewardPopup is gone
wait 2 seconds
press back        # asks about leaving: nothing of the present is left
wait 1 second
expect QuitGamePopup is shown
tap QuitGamePopup/Close
wait 1 second

# Coins lead to the bank.
tap Currencies/Counter#2
wait 1 second
expect BankPopup is shown
press back
wait 1 second
expect LevelButton is shown

# Stars are asked for: the counter says where they come from.
tap Currencies/Counter#1
wait 1 second
tap ReceiveCurrencyPopup/Play
wait until TasksForLevel is shown

# What was taken is the player's, also when the phone ends the game a moment later.
start with a new save
enter the park
remember coins
guests bring "chapter1Day1Reward"
wait 2.5 seconds
tap RewardPopup/Take
wait 1 second
kill
start
enter the park
expect coins is what it was plus 50
