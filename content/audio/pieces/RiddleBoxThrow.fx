# the lid jumps up, sparks run up the scale and things fly out
loud -19
wood     0.00 -2  0.10  G4
tone     0.00 -8  0.16  300>1200
harp     0.05 -2  0.40  G4
harp     0.11 -2  0.40  B4
harp     0.17 -1  0.50  D5
harp     0.23  0  0.60  G5
glass*8  0.10 -12 0.40  D6~E7   each=0.10
mix | reverb 16 60 25 0
