# it cannot hold any more: a wet crack, a big soft boom, and seeds rain on wood
loud -14.5
noise   0.00  -4  0.07  1600>600  q=1
skin    0.03  -3  0.45  100
tone    0.03  -2  0.40  400>80    rich=0.8
noise   0.04   1  0.36  2000>240  q=0.6
wood*12 0.14 -11  0.50  D4~E5     each=0.05
mix | overdrive 9 0 reverb 24 60 30 0
