# somebody lands in the water, the drops come down one by one
loud -20
skin     0.00  -4  0.16  120
noise    0.00  -2  0.50  1400>3400 q=0.7 rise=0.02 fall=34
tone*9   0.18  -7  0.55  D5~E6   each=0.07 glide=1.6 rich=0.1
noise    0.10 -12  0.70  3200>2200 q=1.2 rise=0.10 fall=30
