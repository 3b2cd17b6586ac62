# On a phone that lies on its side, on a long one and on a tablet everybody who speaks in the tale is seen, too.
for each shape in 1920x1080, 2400x1080, 1536x2048
    set the screen to {shape}
    start with a new save
    enter the park and watch
    live through the tale watching
end
