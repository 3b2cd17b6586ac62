# Two places: the bay waits behind the meadow from the first day, and its guests come with the story.
start with a new save
set preference nysnow to 0
enter the park
look at building lighthouse
wait 2 seconds
expect look of building lighthouse is ruined
expect number of parasol is 0
take a picture "bay before"

start with the save {"questData": {"currentChapter": "chapter2", "currentDay": 1, "quests": []}}
set preference nysnow to 0
enter the park
expect parasol is shown
for each house in tickets, stable, kiosk, Board, florist, fountain, ice-cream, windmill, huts, sun-deck, soup-pot, swim-school, boathouse, foam-bath, sea-post, lighthouse
    building {house} is finished
end
refuse every lesson with press back
look at building sun-deck
wait 2 seconds
expect look of building sun-deck is stripes
take a picture "bay"
look at building fountain
wait 2 seconds
take a picture "meadow"
set the screen to 1920x1080
wait 1 second
take a picture "meadow wide"
look at building sun-deck
wait 2 seconds
take a picture "bay wide"

# Lying on its side, the phone shows the windows beside the park.
tap JournalButton
wait until Journal is shown
refuse every lesson with press back
tap Tabs/Businesses
wait 1 second
take a picture "businesses wide"
tap BusinessSlot#3/Buy
wait until BuildWindow is shown
wait 1 second
take a picture "build mode wide"
press back
wait 1 second
press back
look at building kiosk
wait 1 second
hold building kiosk for 1.5 seconds
wait until CustomizeBuilding is shown
wait 1 second
take a picture "wardrobe wide"
