# under the park's trees: many birds, bees in the clover, a woodpecker far away. Loops without a seam.
loop 32
loud -34
noise  0.0  -9  32  400   q=0.6 wob=0.09,0.6 pan=0.4
noise  0.0 -16  32  2800  q=0.7 wob=0.06,0.8 pan=-0.5
noise  0.0 -15  32  196   q=8 wob=0.12,0.9 pan=-0.6      # bees
tone   1.2 -7  0.08  3400>4100 rise=0.02 rich=0.03 pan=0.6
tone   1.32 -6 0.08  3400>4100 rise=0.02 rich=0.03 pan=0.6
tone   1.44 -6 0.20  4200>3000 rise=0.03 rich=0.03 pan=0.6
tone   4.6 -9  0.30  2350>2550 rise=0.05 rich=0.02 vib=24,0.6 pan=-0.3
tone   4.95 -8 0.34  2850>2650 rise=0.05 rich=0.02 vib=24,0.6 pan=-0.3
tone   5.35 -9 0.26  2500>2350 rise=0.05 rich=0.02 vib=24,0.6 pan=-0.3
wood   8.00 -13 0.05  D6  pan=0.8
wood   8.06 -12 0.05  D6  pan=0.8
wood   8.12 -12 0.05  D6  pan=0.8
wood   8.18 -13 0.05  D6  pan=0.8
wood   8.24 -14 0.05  D6  pan=0.8
wood   8.30 -16 0.05  D6  pan=0.8
tone  11.0 -7  0.07  3700>4400 rise=0.02 rich=0.03 pan=-0.7
tone  11.12 -7 0.07  3600>4300 rise=0.02 rich=0.03 pan=-0.7
tone  11.24 -7 0.07  3700>4400 rise=0.02 rich=0.03 pan=-0.7
tone  11.36 -8 0.18  3300>2600 rise=0.02 rich=0.03 pan=-0.7
tone  15.3 -9  0.35  1480>1320 rise=0.08 rich=0.05 pan=0.5                # a dove
tone  15.8 -10 0.45  1180>1120 rise=0.08 rich=0.05 pan=0.5
tone  16.4 -10 0.45  1180>1120 rise=0.08 rich=0.05 pan=0.5
tone  20.1 -8  0.28  2450>2600 rise=0.05 rich=0.02 vib=22,0.6 pan=0.2
tone  20.45 -8 0.30  2750>2950 rise=0.05 rich=0.02 vib=22,0.6 pan=0.2
tone  24.0 -7  0.10  3000>3900 rise=0.02 rich=0.03 pan=0.7
tone  24.14 -6 0.10  3000>3900 rise=0.02 rich=0.03 pan=0.7
tone  24.28 -6 0.24  4300>3000 rise=0.03 rich=0.03 pan=0.7
wood  28.00 -14 0.05  D6  pan=0.8
wood  28.06 -13 0.05  D6  pan=0.8
wood  28.12 -13 0.05  D6  pan=0.8
wood  28.18 -15 0.05  D6  pan=0.8
mix | reverb 25 40 60
