# a small motor sputters, then runs through the greens
loud -19
tone     0.00   0  0.75  98>196   rise=0.04 fall=25 rich=0.9 wob=26,0.8
wood*10  0.00  -7  0.60  G4~B4    each=0.05
noise    0.05  -9  0.75  700>2600 q=0.7 rise=0.1 fall=30
