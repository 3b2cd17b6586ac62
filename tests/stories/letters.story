# What comes back from the park: letters, presents for a day and for a chapter, and banners that tell what is new.
start with a new save
enter the park
letter QuintRules comes
letter FennaBill comes
letter LakeLine comes
tap Letters/Mail
wait 1 second
take a picture "words"
tap MailPopup/Do
wait 1 second

# A present is the player's when he takes it, once, and until then the letter waits.
remember coins
tap Letters/Mail
wait 1 second
take a picture "present"
pause
resume
expect mailData.mails of the save contain FennaBill
kill
start
enter the park
tap Letters/Mail
wait 1 second
press back
wait 1 second
kill
start
enter the park
expect coins is what it was plus 30
tap Letters/Mail
wait 1 second
take a picture "photo"
tap MailPopup/Do
wait 1 second
expect Letters/Mail is hidden

remember coins
day 1 of chapter1 ends
wait 2 seconds
take a picture "day"
tap DayCompletedRewardPopup/Take
expect coins is what it was plus 50
wait 2 seconds
remember coins
chapter chapter1 ends
wait 2 seconds
take a picture "chapter"
press back
expect coins is what it was plus 300
wait 3 seconds

banner tells about quest Ch1Pipes
banner tells about quest Ch1Florist
banner tells about quest Ch1IceCream
wait 1 second
take a picture "banners"
wait 5 seconds
expect Banners/Banner is hidden
