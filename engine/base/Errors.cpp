/*
 * Turns caught errors and compiler type names into readable text, and passes errors on to the log.
 */
#include "engine/base/Errors.h"

#include <cxxabi.h>

#include <cstdlib>

#include "engine/base/Log.h"

std::string Describe(std::exception_ptr error) {
    try {
        // Only rethrowing reveals the type; the pointer must hold an error.
        std::rethrow_exception(error);
    } catch (const std::exception& e) {
        return e.what();
    } catch (...) {
        return "an error of unknown kind";
    }
}

void LogError(std::exception_ptr error, std::string_view place) {
    Log::Write(Log::Kind::Exception, Describe(error), std::string(place));
}

std::string ReadableType(const char* compilersName) {
    // Null if the name cannot be read; then the raw name serves. The buffer comes from malloc,
    // hence free, which accepts null.
    char* readable = abi::__cxa_demangle(compilersName, nullptr, nullptr, nullptr);
    std::string name = readable ? readable : compilersName;
    std::free(readable);
    return name;
}
