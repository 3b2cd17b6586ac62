# What the back office would hear of a player, if one listened: his start, a level that is won, lost, broken off, and a
# purchase.
the back office listens
start with a new save
enter the park
expect events heard are "CONNECT LOGIN USER_PROFILE"
expect main_level of event LOGIN is 1

# The level is there, is looked at and begins: one attempt, with one number.
enter the level
expect progress_type of event PROGRESS_START#3 is 2
expect progress_type of event PROGRESS_START#2 is 1
expect progress_type of event PROGRESS_START is 3
expect keyname of event PROGRESS_START is 1
remember keyid of event PROGRESS_START
expect keyid of event PROGRESS_START#3 is the same as keyid of event PROGRESS_START
99 moves are left
play until LevelComplete is shown
expect progress_type of event PROGRESS_FINISH#2 is 4
expect progress_type of event PROGRESS_FINISH is 5
expect state of event PROGRESS_FINISH is 1
expect finish_rate of event PROGRESS_FINISH is "100.00%"
expect attribute_value1 of event PROGRESS_FINISH is below 60
expect keyid of event PROGRESS_FINISH is the same as keyid of event PROGRESS_START#2
expect level_id of event SET_LEVEL is 2
kill
start
enter the park
expect events heard are "CONNECT LOGIN USER_PROFILE"

# Broken off: the next start tells of it, and when that was.
enter the level
make a move
wait until the board rests
remember keyid of event PROGRESS_START
pause
kill
start
enter the park
expect session of event DISCONNECT is before
expect session of event PROGRESS_FINISH is before
expect state of event PROGRESS_FINISH is 3
expect keyname of event PROGRESS_FINISH is 2
expect attribute_value9 of event PROGRESS_FINISH is 0

# Lost: the next try is another attempt.
enter the level
make a move
wait until the board rests
1 move is left
make a move
wait until OutOfMoves is shown
wait 1 second
tap OutOfMoves/Close
wait until TryLevelAgain is shown
expect state of event PROGRESS_FINISH is 2
expect progress_type of event PROGRESS_FINISH is 4
expect attribute_value9 of event PROGRESS_FINISH is 2
wait 1 second
tap TryLevelAgain/Retry
wait until the board rests
expect keyname of event PROGRESS_START is 2
expect keyid of event PROGRESS_START is not the same as keyid of event PROGRESS_FINISH

# A purchase, from the press to the goods.
kill
start
enter the park
wait until LevelButton is shown
tap Currencies/Counter#2
wait 1 second
tap FirstCoinsCard/Buy
wait 1 second
tap PayQuestion/Yes
wait 3 seconds
expect events heard contains "DEPOSIT_TRIGGER SEND_TRANSACTION PRODUCT_MOVEMENTS TRANSACTION_RESULT TRANSACTION_RESULT"
expect item_name of event DEPOSIT_TRIGGER is Coins_600
expect receive_amount_1 of event SEND_TRANSACTION is 600
expect internal_transaction_id of event TRANSACTION_RESULT is the same as internal_transaction_id of event SEND_TRANSACTION
expect product_action_id of event PRODUCT_MOVEMENTS is 15
expect product_count of event PRODUCT_MOVEMENTS is 600
expect transaction_status_id of event TRANSACTION_RESULT#2 is 1
expect transaction_status_id of event TRANSACTION_RESULT is 4

# Its milestones are remembered, and nothing of all this left the phone.
expect adjustData.events of the save contains bank_opened
expect adjustData.events of the save contains purchases_1
expect requests do not contain track
expect requests do not contain PROGRESS
expect phone calls do not contain backoffice
