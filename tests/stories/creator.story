# A designer paints a level with every brush, saves it, and plays it at once.
set the screen to 1280x1024   # as narrow as a desk gets: the whole board lies between the panels
open the creator
wait 1 second
paint Cell on cell 0 0
paint Cell on cell 0 0
paint Water on cell 10 1
paint Basket on cell 5 0
paint WallRight on cell 4 6
paint WallTop on cell 6 6
for each column in 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10
    paint Birth on cell {column} 8
end
paint AnyFruit on cell 0 8
paint Cherry on cell 0 7
paint Apple on cell 1 7
paint Bilberry on cell 2 7
paint Lemon on cell 3 7
paint Grape on cell 4 7
paint Raspberry on cell 5 7
paint Drop on cell 6 7
paint Acorn on cell 7 7
paint Jam on cell 5 6
paint Cap on cell 8 7
paint CapMoves on cell 8 7
paint Bomb0 on cell 0 5
paint Bomb1 on cell 1 5
paint Bomb2 on cell 2 5
paint Bomb3 on cell 3 5
paint Rainbow on cell 4 5
paint Crate on cell 0 3
paint Crate on cell 0 3
paint Stone on cell 1 3
paint Stone on cell 2 3
paint NoBlock on cell 2 3
paint Grass on cell 2 5   # the bombs will clear it
paint Grass on cell 3 5
paint Earth on cell 3 3
paint EarthCoins on cell 3 3
paint Honey on cell 9 5
paint Rope on cell 9 5
paint Ice on cell 9 5
paint Mower on cell 9 5
paint Picture0 on cell 2 5
paint Picture1 on cell 9 3
paint NoPicture on cell 9 3
paint BedLemon on cell 10 4
paint LizardAny on cell 8 0
paint Cherry on cell 9 7
paint Empty on cell 9 7
for each column in 2, 3, 4, 5
    paint Belt on cell {column} 1
end
paint Line1 on cell 2 1
paint Line1 on cell 5 1
paint LineLock on cell 3 1
paint Portal on cell 10 7
paint Portal on cell 10 2
paint Portal on cell 10 2
paint PortalPair on cell 10 7
paint PortalPair on cell 10 2
take a picture "painted"

tap Goal 1/What/Input
type "0"
tap Goal 1/Count/Input
type "9"
tap Bar/Level
type "900"
tap Bar/Save
expect the text of Modal/Panel/Question is "Save this board as level 900?"
tap Modal/Panel/Ok
tap Bar/New
tap Bar/Load
tap Modal/Panel/Ok
wait 1 second
expect Ischanged of Board is false
expect portalsKey of Board is 1
take a picture "loaded"
set the screen to 1600x900

tap Bar/Play
wait until TaskPanel is shown
wait 1 second
tap TaskPanel
wait until the board rests
take a picture "played"
100 moves are left
play until LevelComplete is shown
wait 5 seconds
tap TesterWindow/Back
wait 1 second
expect the text of Bar/Level is 900

# The bot tells how hard it is.
tap Bar/Play
wait until TaskPanel is shown
wait 1 second
tap TaskPanel
wait until the board rests
tap TesterWindow/Bot
wait up to 3 minutes until the text of Figures contains "20 games"
take a picture "bot"

# From there into any other level, and back to the desk with it.
tap TesterWindow/Levels
wait until SelectLevel is shown
wait 1 second
take a picture "levels"
tap Levels/Level#13
wait until SelectLevel is hidden
wait until the board rests
take a picture "twelve"
tap TesterWindow/Back
wait 1 second
expect the text of Bar/Level is 12
