# A child gets hold of the phone of somebody who has played for weeks. Whatever it touches, the game goes on.
for each day in 2027-01-12 10:00, 2027-01-31 23:00
    it is {day}
    start with the save third-day.json
    enter the park
    a child touches 300 things
end
