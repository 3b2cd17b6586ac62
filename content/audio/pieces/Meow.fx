# a small panther says what it thinks: mi-au
loud -23
tone    0.00  -3  0.16  D5>B5  rise=0.03 fall=30 rich=0.6
tone    0.13   0  0.36  B5>E5  rise=0.02 fall=26 rich=0.7 vib=6,0.2
