#pragma once

// A player who knows the game turns a lesson away. True when there was one.
bool TurnLessonAway();       // of the level
bool TurnParkLessonAway();
