# a path is laid: five flat stones, one beside the other, then sand in the joints
loud -21
stone    0.00  0  0.07  G5
wood     0.00 -4  0.10  G4
stone    0.11  0  0.07  A5
wood     0.11 -4  0.10  A4
stone    0.22  0  0.07  B5
wood     0.22 -4  0.10  B4
stone    0.33  0  0.07  D6
wood     0.33 -4  0.10  D5
marimba  0.44 -1  0.35  G5
noise*16 0.44 -8  0.40  E6~E7   each=0.02 q=1.5
mix | reverb 12 60 20 0
