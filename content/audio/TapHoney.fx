# finger on honey: a soft smack that clings, then lets go
loud -27
tone   0.00   0  0.08  720>440  rich=0.4
noise  0.00 -10  0.05  1400>900 q=1
wood   0.06  -5  0.06  D5
tone   0.07  -5  0.05  600>1150
