# somebody grown up laughs, a little rusty
loud -25
steps A3 C4
tone 0.00 -3 0.10 $+10>$+5 rise=0.02 fall=14 rich=0.9
tone 0.16 0 0.10 $+7>$+3 rise=0.02 fall=14 rich=0.9
tone 0.32 -1 0.10 $+5>$+2 rise=0.02 fall=14 rich=0.9
tone 0.48 -3 0.18 $+3>$-2 rise=0.02 fall=20 rich=0.9
noise 0.00 -18 0.60 1100>600 q=0.8
