# something in the box answers: a hollow knock, a question
loud -22
wood     0.00  0  0.11  G4
skin     0.00 -7  0.12  130
marimba  0.08 -6  0.22  A4   vel=80
marimba  0.17 -6  0.30  D5   vel=80
mix | reverb 10 70 15 0
