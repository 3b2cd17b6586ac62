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
