# one more ladle into the pumpkin: a hollow knock, then a glug
loud -22
wood    0.00   0  0.08  D4
tone    0.05  -1  0.17  300>640   rich=0.3
noise   0.05 -14  0.14  900>1800  q=3
