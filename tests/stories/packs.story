# The packs for beginners, for every day, and the hours in which no heart is lost.
it is 2027-03-01 10:00    # no present comes between
start with the save {"progressData": {"Match3Level": 8}}
enter the park
wait 2 seconds
remember coins
tap Side/FirstBuy
wait 1 second
tap FirstBuyPackPopup/Tab2
wait 0.5 seconds
tap Pack2/Buy
wait 1 second
tap PayQuestion/Yes
wait 2 seconds
expect FirstBuyPackPopup is hidden
expect coins is what it was plus 900
expect Side/FirstBuy is hidden
tap Side/GiftPacks
wait 1 second
tap SpecialGiftPackPopup/Buy
wait 1 second
tap PayQuestion/Yes
wait 1 second
expect Panel/Bought is shown
expect number of Taken is 1
take a picture "bought today"
expect coins is what it was plus 1500
press back
wait 1 second
it is 2027-03-02 10:00
tap Side/GiftPacks
wait 1 second
take a picture "next day"
press back
wait 1 second
tap Top/Hearts
wait 1 second
tap LivesPopup/Panel/Bottom/Pack/Buy
wait 1 second
tap PayQuestion/Yes
wait 1 second
take a picture "endless"
expect LivesPopup/Panel/Bottom/Pack is hidden

# Paid, and the phone ends the game before the answer is there: they are his, and they count.
it is 2027-03-01 10:00
start with the save {"progressData": {"Match3Level": 8}}
enter the park
wait 2 seconds
remember coins
for each pack in FirstBuy, GiftPacks
    tap Side/{pack}
    wait 1 second
    tap Panel/Buy
    wait 1 second
    tap PayQuestion/Yes
    wait 1 frame
    kill
    start
    enter the park
    wait 3 seconds
end
expect Side/FirstBuy is hidden
tap Side/GiftPacks
wait 1 second
expect Panel/Bought is shown
set the screen to 1920x1080
wait 1 second
take a picture "landscape packs"
