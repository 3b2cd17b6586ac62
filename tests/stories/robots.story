# Robots play the game at fifty times its speed: level after level. Then one hurries through the first days of the story.
start with a new save
enter the park
the robot plays levels
wait up to 5 minutes until progressData.Match3Level of the save is above 30
the robot stops

start with a new save
enter the park
the robot plays quests
wait up to 5 minutes until questData.currentChapter of the save is chapter1

# And one takes a picture of each board.
the robot stops
start with a new save
the robot takes pictures of levels 11 to 12
expect the text of Ribbon/Title contains 12
