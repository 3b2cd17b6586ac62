#include <fmt/format.h>

#include <filesystem>

#include "engine/graphics/Camera.h"
#include "engine/platform/Files.h"
#include "engine/ui/UIScrollView.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/devtools/creator/OpenCreator.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// In the level creator, as "brambu --create" opens it: the game has not begun. It works on a copy of the project's levels,
// which lies with the player's files.

static void OpenTheCreator(StoryStage& stage, const Words& words) {
    if (!stage.IsRunning()) {
        stage.firstScene = "Sample";   // one without a window of the game
        stage.Start();
    }
    World& world = stage.Game();
    const std::string levels = Files::Join(world.Part<Folders>().persistent, "levels");
    if (CreatorFieldAssistant::projectLevels.Get() != levels) {
        std::error_code error;
        std::filesystem::copy(FindProjectLevels(), levels, std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing, error);
        if (error) throw StoryFailure("the project's levels cannot be copied: " + error.message());
        CreatorFieldAssistant::projectLevels = levels;
    }
    OpenCreator(words.Has("level") ? words.Whole("level") : -1);
}

// Scrolls to the brush, takes it and taps the cell.
static void Paint(StoryStage& stage, const Words& words) {
    SceneObject* palette = stage.Game().FindObject("Palette");
    SceneObject* brush = palette ? palette->FindBelow(words["brush"]) : nullptr;
    if (!brush) throw StoryFailure("the palette has no brush " + words["brush"]);
    auto* view = palette->Get<UIScrollView>();
    const float top = view->content->object->ToLocal(brush->Position()).y, room = view->content->Height() - view->viewport->Height();
    view->SetVerticalPosition(1 - std::clamp((-top - view->viewport->Height() / 2) / room, 0.f, 1.f));
    stage.Frame();
    StoryStep::Find(fmt::format("tap Palette/{}", words["brush"])).Do(stage);
    const CreatorSlot* cell = CreatorFieldAssistant::main->CellOf(words.Whole("x"), words.Whole("y"));
    if (!cell) throw StoryFailure("the board does not reach that far");
    const Vec3 place = Camera::Main()->ToScreen(cell->object->Position());
    StoryStep::Find(fmt::format("tap screen {} {}", place.x, place.y)).Do(stage);
}

static const StoryStep creatorSteps[] = {
    {"open creator [with level {level}]", OpenTheCreator},
    {"paint {brush} on cell {x} {y}", Paint},
};
