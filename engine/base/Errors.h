#pragma once

#include <exception>
#include <string>
#include <string_view>

// Says what an error was and where it left; the caller goes on with the next thing.
void LogError(std::exception_ptr error, std::string_view place);
std::string Describe(std::exception_ptr error);
