#include "engine/base/Errors.h"

#include "engine/base/Log.h"

std::string Describe(std::exception_ptr error) {
    try {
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
