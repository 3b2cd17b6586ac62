#include "game/start/BaseLoadingMode.h"

#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/park/location/LocationController.h"
#include "game/start/SceneLoader.h"

static std::string Text(const char* key) { return Language::Get(key, Constants::LOCALIZATION_SHEET_COMMON); }
static std::string Percentage(float value) { return FormatText("\t{0:P0}", value); }

std::string DefaultLoadingMode::GetLoadingStartAnimationText() const { return Text("LoadingScreen.Loading..."); }
std::string DefaultLoadingMode::GetLoadingEndAnimationText() const { return Text("LoadingScreen.Loading"); }
float DefaultLoadingMode::GetProgressValue() const { return SceneLoader::GetSceneLoadingProgressValue(); }

std::string ResourcesLoadingMode::GetLoadingStartAnimationText() const { return Text("LoadingScreen.ResourcesLoading..."); }
std::string ResourcesLoadingMode::GetLoadingEndAnimationText() const { return Text("LoadingScreen.ResourcesLoading"); }
float ResourcesLoadingMode::GetProgressValue() const { return SceneLoader::Instance()->InitialBundlesLoader.GetProgressValue(); }
std::string ResourcesLoadingMode::GetProgressText() const { return Percentage(GetProgressValue()); }

std::string LocationsLoadingMode::GetLoadingStartAnimationText() const { return Text("LoadingScreen.LocationsLoading..."); }
std::string LocationsLoadingMode::GetLoadingEndAnimationText() const { return Text("LoadingScreen.LocationsLoading"); }
float LocationsLoadingMode::GetProgressValue() const {
    LocationController* park = LocationController::Instance();
    return park ? park->GetLoadingProgressValue() : 0;
}
std::string LocationsLoadingMode::GetProgressText() const { return Percentage(GetProgressValue()); }
