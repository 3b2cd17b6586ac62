# finger on a tied fruit: the rope creaks and holds
loud -26
wood       0.00  -1  0.08  B4
pizzicato  0.00  -7  0.14  G4
noise      0.02  -2  0.12  1100>1900 q=4 wob=55,0.8
