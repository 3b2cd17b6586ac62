/*
 * Leads a bottle through its list of wanted colours. For each colour it asks for a collecting task
 * as big as its capacity, and each update of the task pours in what is new. The liquid's events
 * drive the rest: full reports to the goal and starts the draining, empty ends the task and brings
 * the next colour or the end. ReadCell has to run before Initialize, which checks the colours.
 */
#include "game/match3/pieces/bottles/ColorBottle.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/goals/CollectingTask.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/bottles/ColorBottleResource.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(ColorBottle) {
    type.Base<Block>();
    type.Fields<&ColorBottle::bottleImpl, &ColorBottle::luquidRenderer, &ColorBottle::luquidTopRenderer,
                &ColorBottle::luquidScaleCurve, &ColorBottle::topBottleopRenderer, &ColorBottle::labelChip,
                &ColorBottle::_filledParamName>();
}

void ColorBottle::ReadCell(const CellData& cell) {
    colorEnumeration = ReadColourList(cell.bottleTargetColors);
    // At least 1, because the fill is divided by the capacity, and at 0 the bottle would be full
    // and empty at once.
    bottleImpl->SetCapacity(static_cast<float>(std::max(cell.bottleCapacity, 1)));
}

void ColorBottle::Initialize() {
    slot->gravity = false;
    looks = ResourceManager::GetResource<ColorBottleResource>(Constants::PATH_TO_COLOR_BOTTLE_BUILD_SETTINGS);
    // An empty list would pass all_of, hence the test of its own. The check stands before the
    // first use of looks, which may be null.
    if (colorEnumeration.empty() || !std::ranges::all_of(colorEnumeration, [this](int colour) { return IsDrawn(colour); })) {
        Log::Error("{},{}: a bottle cannot want these colours", slot->x, slot->y);
        return Leave();
    }
    // The colour comes before the fill, because ShowFill measures the liquid's sprite.
    ShowColor(0);
    ShowFill(0);
    bottleImpl->OnProccessingStart.Add(this, &ColorBottle::WhenLiquidMoves);
    bottleImpl->OnProccesing.Add(this, &ColorBottle::WhenLiquidFlows);
    bottleImpl->OnProccessingFinish.Add(this, &ColorBottle::WhenLiquidRests);
    bottleImpl->OnFilled.Add(this, &ColorBottle::WhenFull);
    bottleImpl->OnEmptied.Add(this, &ColorBottle::WhenEmpty);
    SessionAssistant::OnSessionStart->Add(this, &ColorBottle::CreateTask);
}
bool ColorBottle::IsDrawn(int colour) const { return looks && looks->GetLabel(colour); }

// --- what it wants

void ColorBottle::CreateTask() {
    // The session start serves the first colour only; for later ones WhenEmpty calls this
    // directly.
    SessionAssistant::OnSessionStart->Remove(this, &ColorBottle::CreateTask);
    CollectingTask* task = charge.Ask(TargetColor, static_cast<int>(bottleImpl->Capacity()), *object);
    if (task) task->OnUpdate.Add(this, &ColorBottle::Drink);
}
void ColorBottle::Drink(CollectingTask* task) {
    // The task tells a total, and the limit is what has been poured so far. With 5 collected and a
    // limit of 3, 2 more flow in.
    bottleImpl->FillIn(static_cast<float>(task->Collected()) - bottleImpl->FillingProgressLimit());
}

void ColorBottle::WhenFull() {
    bottleImpl->SetProccesSpeed(Constants::COLOR_BOTTLE_UNFILLING_SPEED);
    // Takes out everything: at a capacity of 10 the limit goes from 10 to 0. The liquid's last
    // routine has already let go of its handle, so this starts a new one, which ends in WhenEmpty.
    bottleImpl->FillIn(-bottleImpl->Capacity());
    AudioAssistant::Shot(Constants::FLASK_FILL_SOUND);
    ReportGoal(Constants::ColorBottle, Constants::COLOR_BOTTLE_COLLECT_EFFECT);
}

void ColorBottle::WhenEmpty() {
    charge.End();
    // With two colours, the first emptying makes the index 1 and shows the second colour; the next
    // makes it 2, and the bottle leaves.
    if (++_targetColorIndex < colorEnumeration.size()) {
        bottleImpl->SetProccesSpeed(Constants::COLOR_BOTTLE_FILLING_SPEED);
        // The reserve can only be changed by an amount, so its own negative brings it to 0.
        bottleImpl->ReserveCapacity(-bottleImpl->ReservedCapacity());
        ShowColor(_targetColorIndex);
        return CreateTask();
    }
    Leave();
    EventManager::Notify<IColorBottleDestroyHandler>([this](auto& handler) { handler.OnBottleDestroy(slot); });
}

void ColorBottle::WhenDestroyed() {
    Block::WhenDestroyed();
    // Needed for a bottle that goes before the session has started.
    SessionAssistant::OnSessionStart->Remove(this, &ColorBottle::CreateTask);
    charge.End();
}

// --- how it looks

void ColorBottle::ShowColor(size_t index) {
    TargetColor = colorEnumeration[index];
    luquidRenderer->sprite = looks->GetLiquid(TargetColor);
    luquidTopRenderer->sprite = looks->GetLiquidTop(TargetColor);
    topBottleopRenderer->sprite = looks->GetBottleTop(TargetColor);
    labelChip->sprite = looks->GetLabel(TargetColor);
}

void ColorBottle::ShowFill(float part) {
    luquidRenderer->OwnMaterial().SetFloat(_filledParamName, part);
    const SceneObject& liquid = *luquidRenderer->object;
    const float height = luquidRenderer->sprite->Size().y * liquid.LocalScale().y;
    SceneObject& surface = *luquidTopRenderer->object;
    // The liquid is placed by its middle. At a height of 2 the surface lies 1 below that middle
    // when empty, level with it at half, and 1 above when full.
    surface.SetLocalPosition(Utils::SetY(surface.LocalPosition(), liquid.LocalPosition().y + height * (part - 0.5f)));
    const float width = luquidScaleCurve.At(part);
    surface.SetLocalScale({width, width, width});
}

// The hold is kept in a member, since it has to outlast this call. It is let go when the liquid
// rests and taken again when the draining starts.
void ColorBottle::WhenLiquidMoves() { busy = SessionAssistant::main->Hold(Busy::Processing); }
void ColorBottle::WhenLiquidFlows() { ShowFill(bottleImpl->FillingProgress() / bottleImpl->Capacity()); }
void ColorBottle::WhenLiquidRests() { busy.Release(); }

// --- touches

bool ColorBottle::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
void ColorBottle::OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) { visitor.OnSwap(this, swapSide); }
