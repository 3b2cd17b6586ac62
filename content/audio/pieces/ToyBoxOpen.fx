# a layer of card comes off: paper tears, the lid pops
loud -20
noise*8  0.00 -4  0.12  E6~E7   each=0.025 q=1.2
wood     0.07  0  0.09  D5
tone     0.07 -7  0.08  500>1100
mix | reverb 10 70 15 0
