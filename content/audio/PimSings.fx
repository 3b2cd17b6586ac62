# Bram … bu: two notes from a very small chest
loud -21
tone    0.00   0  0.55  D6>E6    rise=0.06 fall=16 rich=0.35 vib=7,0.35
flute   0.02 -10  0.50  E6       vel=80
tone    0.85  -1  0.75  B5>G5    rise=0.05 fall=24 rich=0.35 vib=6,0.3
flute   0.87 -10  0.70  G5       vel=80
mix | reverb 30 60 50 0
