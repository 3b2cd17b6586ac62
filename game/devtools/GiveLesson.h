#pragma once

#include <string>

// A lesson of the park out of its time, for testers and stories. What it points at opens first. Returns why it can't be
// given, or nothing.
std::string GiveLesson(const std::string& name);
