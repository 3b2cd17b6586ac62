# at the park's brook: water over pebbles, reeds in the wind, a frog and a duck now and then. Loops without a seam.
loop 32
loud -34
noise  0.0 -10  32  460   q=0.6 wob=0.06,0.6 pan=-0.4
noise  0.0 -12  32  2400  q=0.7 wob=0.09,0.7 pan=0.5
noise  0.0 -13  32  900   q=0.9 wob=0.12,0.4 pan=0.2
tone*900 0.0 -11 32 G4~G6 each=0.045 glide=1.5 rich=0 pan=-0.2
tone*500 0.0 -14 32 D4~B5 each=0.07 glide=1.4 rich=0 pan=0.4
tone   4.1 -9  0.10  430>520 rise=0.02 rich=0.4 wob=48,0.8 pan=0.7    # the frog
tone   4.3 -9  0.16  470>400 rise=0.02 rich=0.4 wob=48,0.8 pan=0.7
tone  11.6 -8  0.24  2450>2600 rise=0.05 rich=0.02 vib=22,0.6 pan=-0.6
tone  11.95 -8 0.30  2900>2700 rise=0.05 rich=0.02 vib=22,0.6 pan=-0.6
tone  18.0 -11 0.12  620>500 rise=0.02 rich=0.9 pan=0.1               # the duck
tone  18.2 -10 0.13  640>500 rise=0.02 rich=0.9 pan=0.1
tone  18.42 -12 0.12 600>480 rise=0.02 rich=0.9 pan=0.1
tone  24.9 -9  0.10  430>520 rise=0.02 rich=0.4 wob=48,0.8 pan=0.7
tone  25.1 -9  0.10  450>530 rise=0.02 rich=0.4 wob=48,0.8 pan=0.7
tone  25.3 -10 0.18  470>390 rise=0.02 rich=0.4 wob=48,0.8 pan=0.7
mix | reverb 25 40 60
