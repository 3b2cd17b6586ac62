#include "game/core/MonoSingleton.h"

#include "engine/base/Log.h"
#include "engine/base/TypeInfo.h"

void ReportSeveralInstances(const std::type_info& type, const char* tag) {
    Log::Error("{} Something went really wrong - there should never be more than 1 {}! Reopening the scene might fix it. ",
               tag, FindType(type)->name);
}

void ReportExistingInstance(const std::type_info& type, const SceneObject& object) {
    Log::Write(Log::Kind::Warning,
               fmt::format("[MonoSingleton]: You trying to create instance of {}, but it is already existing!", FindType(type)->name),
               object.Path());
}

std::string ShortTypeName(const std::type_info& type) { return std::string(FindType(type)->ShortName()); }
