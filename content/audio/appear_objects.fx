# something new stands in the park: it drops in, bounces once, and a bell greets it
loud -20
tone    0.00  -8  0.10  900>380
wood    0.09  -1  0.12  G4
skin    0.09  -6  0.10  150
wood    0.24  -7  0.09  B4
marimba 0.24  -2  0.30  G5
bell    0.32  -7  0.60  D6
mix | reverb 14 60 25 0
