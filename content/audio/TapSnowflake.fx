# finger on a snowflake: three tiny icicles answer
loud -26
ice    0.00   0  0.06  D6
glass  0.02  -5  0.22  B5
glass  0.07  -8  0.22  E6
glass  0.12 -11  0.25  G6
