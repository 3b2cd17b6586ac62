# a rubber stamp: ink, paper, table
loud -21
skin    0.00  -6  0.05  260
skin    0.09  -5  0.16  150
wood    0.09   0  0.14  D5
noise   0.09 -12  0.07  1800>900 q=0.8
