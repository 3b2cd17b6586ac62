# five petals turn over, one after the other
loud -21
marimba  0.00 -2  0.20  G4   vel=80
marimba  0.05 -2  0.20  A4   vel=80
marimba  0.10 -1  0.20  B4   vel=85
marimba  0.15 -1  0.25  D5   vel=90
marimba  0.20  0  0.40  E5   vel=95
noise*5  0.00 -14 0.22  E6~G7  each=0.03 q=2
mix | reverb 12 70 20 0
