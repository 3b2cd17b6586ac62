#pragma once

#include <exception>
#include <string>
#include <string_view>

// Says what an error was and where it left; the caller goes on with the next thing.
void LogError(std::exception_ptr error, std::string_view place);
std::string Describe(std::exception_ptr error);
std::string ReadableType(const char* compilersName);   // of std::type_info::name()

// Calls something that the game may have written, in the middle of work that must go on. `place` is asked after an error.
template <class Call, class Place>
void CallGuarded(Call&& call, Place&& place) {
    try {
        call();
    } catch (...) {
        LogError(std::current_exception(), place());
    }
}
