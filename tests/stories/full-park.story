# With every house finished, six stands of the last level and their clouds, a frame still takes a few milliseconds, and
# there is memory left for others. The limits leave room for a busy machine.
it is 2025-05-04 09:00
start with the save {"questData": {"currentChapter": "chapter2", "currentDay": 1, "quests": []}, "businessData": {"available": true, "business": [{"name": "HotDogBus", "state": 3, "buildZoneID": 2, "level": 2, "startTime": 1}, {"name": "FilmTent", "state": 3, "buildZoneID": 1, "level": 2, "startTime": 1}, {"name": "TeaHouse", "state": 3, "buildZoneID": 3, "level": 2, "startTime": 1}, {"name": "BalloonCart", "state": 3, "buildZoneID": 5, "level": 2, "startTime": 1}, {"name": "PhotoWall", "state": 3, "buildZoneID": 4, "level": 2, "startTime": 1}, {"name": "HatShop", "state": 3, "buildZoneID": 6, "level": 2, "startTime": 1}]}}
enter the park
for each house in tickets, stable, kiosk, Board, florist, fountain, ice-cream, windmill, huts, sun-deck, soup-pot, swim-school, boathouse, foam-bath, sea-post, lighthouse
    building {house} is finished
end
refuse every lesson with press back
wait 2 seconds
quit

play as on a phone
start
enter the park
wait until number of BusinessCloud is 6
for each house in fountain, sun-deck
    look at building {house}
    wait 1 second
    wait 2 seconds
    expect average frame since "wait 2" is below 6
end
expect memory at its peak is below 190
