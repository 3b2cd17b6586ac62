# finger on a stone: a dry knock, nothing moves
loud -27
stone  0.00   0  0.06  E5
wood   0.00  -3  0.08  G4
noise  0.01 -14  0.05  2600>1500 q=1
