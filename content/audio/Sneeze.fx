# ah, ah … and then all at once
loud -21
tone    0.00  -7  0.20  G4>A4    rise=0.10 fall=12 rich=0.5
tone    0.28  -5  0.22  A4>B4    rise=0.10 fall=12 rich=0.5
noise   0.58   0  0.20  2600>1100 q=0.8 rise=0.01 fall=36
tone    0.58  -4  0.16  E5>G4    rise=0.01 fall=26 rich=0.7
