# the same two notes, from far away and from something large
loud -23
tone    0.00   0  1.10  D4>E4    rise=0.20 fall=14 rich=1 vib=5,0.25
horns   0.05  -9  1.00  E4       vel=60
tone    1.40  -1  1.50  B3>G3    rise=0.18 fall=22 rich=1 vib=4.5,0.25
horns   1.45  -9  1.40  G3       vel=60
mix | reverb 80 30 100 0
