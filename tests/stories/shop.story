# A look from the park's shop: tried on in the park, paid when it stays, and the player's for good.
start with the save {"progressData": {"Currencys": [{"type": 0, "value": 0}, {"type": 1, "value": 1300}]}, "buildingData": {"buildings": [{"Name": "kiosk", "CurrentSkin": "cherry", "State": 5}, {"Name": "tickets", "CurrentSkin": "midnight", "State": 5}]}, "questData": {"currentChapter": "chapter1", "currentDay": 2, "quests": [{"Name": "Tut2Tickets", "State": 3}, {"Name": "Tut4Juice", "State": 3}, {"Name": "Ch1Florist", "State": 3}]}}
enter the park
expect look of building kiosk is cherry
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tabs/Shop
wait 1 second
take a picture "shop"
tap ShopTab#2
wait 1 second
expect ShopCell#4/Locked is shown

# He refuses: nothing was paid, the old look is back.
tap ShopCell#2/Sale/Price
wait until CustomizeBuildingShop is shown
wait 1 second
expect look of building kiosk is coconut
take a picture "tried on"
tap CustomizeBuildingShop/No
wait until CustomizeBuildingShop is hidden
wait 1 second
expect look of building kiosk is cherry
expect coins are 1300

# The phone ends the game while he looks: nothing was paid, nothing is his.
tap JournalButton
wait until Journal is shown
wait 1 second
tap ShopCell#2/Sale/Price
wait until CustomizeBuildingShop is shown
kill
start
enter the park
expect look of building kiosk is cherry
expect coins are 1300

# He keeps it. Price, look and the present that comes with it stay together, whenever the phone dies.
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tabs/Shop
wait 1 second
tap ShopTab#2
wait 1 second
tap ShopCell#2/Sale/Price
wait until CustomizeBuildingShop is shown
wait 1 second
tap CustomizeBuildingShop/Yes
wait 2 seconds
expect coins are 300
kill
start
enter the park
expect coins are 300
expect look of building kiosk is coconut

# Too few coins lead to the bank.
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tabs/Shop
wait 1 second
tap ShopTab#2
wait 1 second
expect ShopCell#2/Bought is shown
tap ShopCell#1/Sale/Price
wait until BankPopup is shown
expect coins are 300

# An animal comes for nothing, and stays.
wait 1 second
press back
wait until BankPopup is hidden
wait 1 second
tap ShopTab#1
wait 1 second
tap ShopCell#1/Sale/Price
wait 12 seconds
expect shopData.shopItems.0.status of the save is 2
kill
start
enter the park
expect coins are 300
tap JournalButton
wait until Journal is shown
wait 1 second
tap Tabs/Shop
wait 1 second
expect ShopCell#1/Bought is shown
expect pony/Drawing/Body is shown
