# Presents wait in the inbox until the player takes them; one that only a newer game knows waits for that, unseen.
start with the save {"progressData": {"Match3Level": 40, "Hearts": 5}, "requestData": {"requests": [{"id": "0", "name": "ingameGift", "pictureURL": "ingameGiftImage", "requestType": 1, "index": 0, "pack": "DailyBonus2"}, {"id": "0", "name": "ingameGift", "pictureURL": "ingameGiftImage", "requestType": 1, "index": 0, "pack": "WinterBonus1"}, {"id": "0", "name": "ingameGift", "pictureURL": "ingameGiftImage", "requestType": 1, "index": 0, "pack": "DailyBonus4"}]}}
enter the park
expect text of Inbox/New/Value is 2
tap Letters/Inbox
wait 1 second
take a picture "inbox"
tap Rows/InboxGift/Do
wait 2 seconds
expect text of Inbox/New/Value is 1
expect progressData.Boosters[1] of the save is 1
kill
start
enter the park
tap Letters/Inbox
wait 1 second
tap LivesInboxPopup/Panel/All
wait 2 seconds
expect window LivesInboxPopup is closed
expect Letters/Inbox is hidden
expect requestData of the save contains WinterBonus1
