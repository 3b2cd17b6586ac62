# On a phone that lies on its side everybody who speaks in the tale is seen, too.
set the screen to 1920x1080
start with a new save
enter the park and watch
live through the tale watching
