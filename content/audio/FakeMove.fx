# there is no way that way: a short wobble in place
loud -26
wood   0.00   0  0.08  D5
wood   0.08  -4  0.08  B4
noise  0.00 -12  0.06  1200>900 q=1
