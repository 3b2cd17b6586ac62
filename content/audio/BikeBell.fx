# a thumb on a bicycle's bell, twice
loud -22
bell    0.00   0  0.30  E6
bell    0.00  -8  0.20  B6
bell    0.16  -2  0.70  E6
bell    0.16  -9  0.50  B6
mix | reverb 14 70 20 0
