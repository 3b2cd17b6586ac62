#include "game/match3/input/AnimationAssistant.h"

#include <optional>
#include <stdexcept>

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/GeneralSettings.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/input/SwapAnswer.h"
#include "game/match3/powerups/BoostManager.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/ChipAnimations.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(AnimationAssistant) {
    type.Base<Component>();
    type.Fields<&AnimationAssistant::forceSwap, &AnimationAssistant::swapDuration,
                &AnimationAssistant::collectChipFlyCurve, &AnimationAssistant::rainbowXFlyCurve,
                &AnimationAssistant::rainbowYFlyCurve, &AnimationAssistant::collapseChipCurve>();
}

void AnimationAssistant::WhenCreated() { main = this; }

// --- names of clips

namespace {

struct SwapClips {
    std::string_view swap, opposite, fake;
    float turn;   // of an effect that points to the right
};

const SwapClips& ClipsOf(Side side) {
    using C = Constants;
    static constexpr SwapClips kUp{C::CHIP_MATCH_VERTICAL_ANIM_UP, C::CHIP_MATCH_VERTICAL_ANIM_DOWN,
                                   C::CHIP_FAKE_MATCH_UP_ANIM, 90};
    static constexpr SwapClips kDown{C::CHIP_MATCH_VERTICAL_ANIM_DOWN, C::CHIP_MATCH_VERTICAL_ANIM_UP,
                                     C::CHIP_FAKE_MATCH_DOWN_ANIM, -90};
    static constexpr SwapClips kRight{C::CHIP_MATCH_HORIZONTAL_ANIM_R, C::CHIP_MATCH_HORIZONTAL_ANIM_L,
                                      C::CHIP_FAKE_MATCH_RIGHT_ANIM, 0};
    static constexpr SwapClips kLeft{C::CHIP_MATCH_HORIZONTAL_ANIM_L, C::CHIP_MATCH_HORIZONTAL_ANIM_R,
                                     C::CHIP_FAKE_MATCH_LEFT_ANIM, 180};
    switch (side) {
        case Side::Top: return kUp;
        case Side::Bottom: return kDown;
        case Side::Right: return kRight;
        case Side::Left: return kLeft;
        default: throw std::out_of_range("Chips are swapped to a straight side only.");
    }
}

}   // namespace

std::string_view AnimationAssistant::GetSwapAnimation(Side side) { return ClipsOf(side).swap; }
std::string_view AnimationAssistant::GetSwapAnimationOposite(Side side) { return ClipsOf(side).opposite; }
std::string_view AnimationAssistant::GetFakeSwapAnimation(Side side) { return ClipsOf(side).fake; }

void AnimationAssistant::ShowSwapEffect(Vec3 swappedPosition, Side swapSide) {
    PoolManager* pool = SessionAssistant::main->Pool();
    if (pool)
        pool->Pop(Constants::SWAP_CHIP_EFFECT,
                  PoolManager::Memento{swappedPosition, Quat::AroundAxis(ClipsOf(swapSide).turn, {0, 0, 1})});
}

// --- swaps

void AnimationAssistant::SwapChipTo(Chip* swappedChip, Side swapSide) {
    const SwapAnswer answer = SwapAnswer::AskSwap(*swappedChip, swapSide);
    if (!answer.Begins()) DebugLog("{} is not swapped: {}", swappedChip->object->name, answer.ToString());
    if (answer.Tries()) return FakeSwapHandler(swappedChip, swapSide);
    if (!answer.Begins()) return;
    Slot* target = swappedChip->parentSlot->slot->GetNearSlot(swapSide);
    if (Chip* other = target->GetChip())
        SwapChipsHandler(swappedChip, other, swapSide);
    else
        Run(SwapOneItemRoutine(swappedChip, target, swapSide));
}

bool AnimationAssistant::IsTaught(Chip& swapped, Chip& target) const {
    return !SwapChecker || (SwapChecker(swapped, target) && SwapChecker(target, swapped));
}

void AnimationAssistant::SwapChipsHandler(Chip* swappedChip, Chip* targetChip, Side swapSide) {
    if (IsTaught(*swappedChip, *targetChip)) Run(SwapTwoItemRoutine(swappedChip, targetChip, swapSide));
}

// And then it stands as ever, although the clip before may have been cut short.
static void PlayOnce(const Chip& chip, std::string_view clip) {
    AnimationExtension::PlayAnimation(chip.animController, clip);
    if (chip.animations) chip.animations->PlayIdleAnimation(chip.animController, Start::Queued);
}

void AnimationAssistant::FakeSwapHandler(Chip* swappedChip, Side swapSide) {
    PlayOnce(*swappedChip, GetFakeSwapAnimation(swapSide));
    AudioAssistant::Shot(Constants::FAKE_MOVE_SOUND);
}

namespace {

// The chips and cells of a swap belong to it until it ends, whatever happens to them meanwhile.
class SwapMarks {
 public:
    SwapMarks(AnimationAssistant& animation, const std::vector<Ref<Chip>>& chips, const std::vector<Ref<Slot>>& slots) : animation(&animation) {
        animation.swaping = true;
        for (auto& chip : chips) holds.push_back(chip->swappingAnim.Hold());
        for (auto& slot : slots) holds.push_back(slot->waitChip.Hold());
    }
    ~SwapMarks() {
        if (animation) animation->swaping = false;
    }

 private:
    Ref<AnimationAssistant> animation;
    std::vector<BusyHold> holds;
};

void PutInto(SlotForChip& holder, Chip& chip) {
    chip.movementID = SessionAssistant::main->GetMovementID();
    holder.SetChip(&chip);
    chip.object->SetLocalPosition({});
}

void Match(const std::optional<Solution>& line) {
    if (line) SessionAssistant::main->MatchSolution(*line);
}

// A rainbow takes its partner's kind, also after the way back. A bomb waits for the line that its partner made.
void SetOff(const Ref<Chip>& chip, const Ref<Chip>& partner, const std::optional<Solution>& partnersLine) {
    if (!chip) return;
    if (chip->powerup == Chip::PowerupType::Rainbow && partner && partner->powerup == Chip::PowerupType::None) {
        chip->ActivatePowerupNow();
    } else if (chip->powerup == Chip::PowerupType::Bomb) {
        Match(partnersLine);
        chip->DestroyChip(true);
    }
}

void PlaySwapSound(bool stands) {
    AudioAssistant::Shot(stands ? Constants::SWAP_SUCCESS_SOUND : Constants::SWAP_FAILED_SOUND);
}
void CountSwap(bool stands) {
    SessionAssistant::SetMovesCount(SessionAssistant::MovesCount() - (stands ? 1 : 0));
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
}

}   // namespace

// From one cell to the other, and the one that it trades places with the opposite way. It ends early when one is gone.
Routine AnimationAssistant::Carry(Ref<Chip> chip, Vec3 from, Vec3 to, Ref<Chip> opposite) {
    for (float time = 0; time < swapDuration; time += FrameSeconds()) {
        chip->object->SetPosition(Lerp(from, to, time / swapDuration));
        if (opposite) opposite->object->SetPosition(Lerp(to, from, time / swapDuration));
        co_await NextFrame{};
        if (!chip || opposite.IsLost()) co_return;
    }
}

Routine AnimationAssistant::SwapTwoItemRoutine(Ref<Chip> swappedChip, Ref<Chip> targetChip, Side swapSide) {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Animate);
    Ref<SlotForChip> holderA = swappedChip->parentSlot, holderB = targetChip->parentSlot;
    const Vec3 posA = holderA->object->Position(), posB = holderB->object->Position();
    const bool areMixed = BoostManager::CanMix(*swappedChip, *targetChip);
    auto playClips = [&] {
        PlayOnce(*swappedChip, GetSwapAnimation(swapSide));
        PlayOnce(*targetChip, GetSwapAnimationOposite(swapSide));
    };
    std::optional<SwapMarks> marks(std::in_place, *this, std::vector{swappedChip, targetChip},
                                   std::vector{holderA->slot, holderB->slot});
    playClips();
    ShowSwapEffect(swappedChip->object->Position(), swapSide);
    co_await Carry(swappedChip, posA, posB, areMixed ? nullptr : targetChip);
    if (!swappedChip || !targetChip) co_return;

    if (areMixed) {
        swappedChip->object->SetPosition(posB);
        marks.reset();
        SessionAssistant::SetMovesCount(SessionAssistant::MovesCount() - 1);   // what goes off belongs to this move
        BoostManager::MixPowerups(swappedChip, targetChip);
        co_return;
    }
    PutInto(*holderB, *swappedChip);
    PutInto(*holderA, *targetChip);
    swappedChip->swapping = targetChip->swapping = true;
    SwapClaim atA = SwapClaim::Of(*holderA, swappedChip), atB = SwapClaim::Of(*holderB, targetChip);
    swappedChip->swapping = targetChip->swapping = false;

    const bool stands = atA.stands || atB.stands || forceSwap;
    PlaySwapSound(stands);
    if (!stands) {
        playClips();
        co_await Carry(swappedChip, posB, posA, targetChip);
        if (!swappedChip || !targetChip) co_return;
        PutInto(*holderB, *targetChip);
        PutInto(*holderA, *swappedChip);
    }
    marks.reset();
    CountSwap(stands);

    const bool arePlain = swappedChip && targetChip && swappedChip->powerup == Chip::PowerupType::None &&
                          targetChip->powerup == Chip::PowerupType::None;
    SetOff(swappedChip, targetChip, atA.line);
    SetOff(targetChip, swappedChip, atB.line);
    if (!arePlain) co_return;
    Match(atA.line);
    Match(atB.line);
}

Routine AnimationAssistant::SwapOneItemRoutine(Ref<Chip> swappedChip, Ref<Slot> targetSlot, Side swapSide) {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Animate);
    Ref<SlotForChip> holderA = swappedChip->parentSlot, holderB = targetSlot->slotForChip;
    const Vec3 posA = holderA->object->Position(), posB = holderB->object->Position();
    std::optional<SwapMarks> marks(std::in_place, *this, std::vector{swappedChip},
                                   std::vector{holderA->slot, targetSlot});
    PlayOnce(*swappedChip, GetSwapAnimation(swapSide));
    ShowSwapEffect(swappedChip->object->Position(), swapSide);
    co_await Carry(swappedChip, posA, posB, nullptr);
    if (!swappedChip) co_return;

    PutInto(*holderB, *swappedChip);
    swappedChip->swapping = true;
    const SwapClaim claim = SwapClaim::Of(*holderB, nullptr);
    swappedChip->swapping = false;
    const bool stands = claim.stands || forceSwap;
    PlaySwapSound(stands);
    if (!stands) {
        co_await Carry(swappedChip, posB, posA, nullptr);
        if (!swappedChip) co_return;
        PutInto(*holderA, *swappedChip);
    }
    marks.reset();
    CountSwap(stands);
    Match(claim.line);
    if (swappedChip && swappedChip->powerup == Chip::PowerupType::Bomb) swappedChip->DestroyChip(true);
}

void AnimationAssistant::SwapTwoItemNow(Chip* a, Chip* b) {
    if (!a || !b || a == b) return;
    Ref<SlotForChip> holderA = a->parentSlot, holderB = b->parentSlot;
    for (Chip* chip : {a, b}) chip->movementID = SessionAssistant::main->GetMovementID();
    holderB->SetChip(a);
    holderA->SetChip(b);
}

// --- a long line becomes a bomb

void AnimationAssistant::CollapseChipsToBomb(int radius, int x, int y, const std::vector<Chip*>& collapseChips,
                                             const std::vector<Chip*>& allChips) {
    std::vector<Ref<Slot>> slots;
    for (Chip* chip : allChips) slots.push_back(chip->parentSlot->slot);
    Run(CollapseRoutine(radius, FieldAssistant::main->GetSlot(x, y), {collapseChips.begin(), collapseChips.end()},
                        std::move(slots)));
}

Routine AnimationAssistant::CollapseRoutine(int radius, Ref<Slot> center, std::vector<Ref<Chip>> collapseChips,
                                            std::vector<Ref<Slot>> slots) {
    constexpr float kCollapse = 0.25f;
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate),
             matching = SessionAssistant::main->Hold(Busy::Matching);
    center->locked = true;
    const Vec3 target = center->object->Position();
    for (auto& chip : collapseChips) {
        chip->collapseToPowerup = true;
        chip->explosionStressEnable = false;
        Tween::Move(chip->object, target, kCollapse).Ease(collapseChipCurve);
        Tween::Scale(chip->object, {0.5f, 0.5f, 1}, kCollapse).Ease(collapseChipCurve);
    }
    if (PoolManager* pool = SessionAssistant::main->Pool())
        pool->Pop(Constants::COLLAPSE_BOMB_EFFECT, PoolManager::Memento{target});
    co_await Seconds(kCollapse / 2);
    if (!center) co_return;   // the level was left
    Ref<Chip> bomb = FieldAssistant::main->GetNewBombByRadius(target, radius);
    co_await Seconds(kCollapse / 2);
    if (!center) {
        if (bomb) bomb->HideChip();
        co_return;
    }
    center->locked = false;
    for (auto& slot : slots)
        if (slot) slot->ProcessMatch(true, true, false);
    for (auto& chip : collapseChips)   // one that something has saved goes back to its cell
        if (chip && !chip->destroing) chip->collapseToPowerup = false;
    if (!bomb) co_return;
    if (center->GetChip() && !center->GetChip()->destroing) {   // the cell is still taken
        bomb->HideChip();
        co_return;
    }
    center->SetChip(bomb);
    bomb->object->SetLocalPosition({});
}

// --- flights

float AnimationAssistant::CollectElemFlyTo(SceneObject* elem, Vec3 pos, const Flight& flight) {
    constexpr float kPunch = 0.4f, kSettle = 0.1f;
    Random& random = Utils::Chance();
    const Vec3 start = elem->Position();
    const float fly = Distance(start, pos) / flight.speed * random.Between(0.8f, 1.f);
    if (flight.startScale != 0) elem->SetLocalScale({flight.startScale, flight.startScale, flight.startScale});
    auto scale = [elem](float to, float seconds) { return Tween::Scale(elem, to, seconds); };

    Sequence way;
    way.Append(Tween::Move(elem, start + flight.punchVec, kPunch).Ease(Easing::OutCirc));
    way.Join(scale(flight.upScale, kPunch).Ease(Easing::OutCirc));
    if (flight.rotate != 0) way.Join(Tween::Rotate(elem, {0, 0, flight.rotate}, kPunch).Ease(Easing::OutCirc));
    way.Append(Tween::MoveX(elem, pos.x, fly).Ease(collectChipFlyCurve));
    way.Join(Tween::MoveY(elem, pos.y, fly * random.Between(0.85f, 1.f)).Ease(collectChipFlyCurve));
    way.Join(scale(flight.endScale, fly).Ease(Easing::Linear));
    way.Append(scale(flight.endScale, kSettle).Ease(Easing::Linear));
    auto* sprite = elem->Get<SpriteRenderer>();
    if (flight.fade && sprite) way.Join(Tween::Tint(sprite, {1, 1, 1, 0}, kSettle).Ease(Easing::Linear));
    way.After(0.1f);
    return way.Duration();
}

float AnimationAssistant::CollectCoinFlyTo(SceneObject* chip, Vec3 pos, Vec3 punchVec, float speed) {
    return CollectElemFlyTo(
        chip, pos, {.punchVec = punchVec, .startScale = 0.2f, .upScale = 0.5f, .endScale = 0.9f, .speed = speed});
}

float AnimationAssistant::NewRainbowFlyTo(SceneObject* elem, Vec3 pos, float startScale, float endScale,
                                          float flySpeed) {
    const float fly = Distance(elem->Position(), pos) / flySpeed;
    if (startScale != 0) elem->SetLocalScale({startScale, startScale, startScale});
    Sequence way;
    way.Append(Tween::MoveX(elem, pos.x, fly).Ease(rainbowXFlyCurve));
    way.Join(Tween::MoveY(elem, pos.y, fly).Ease(rainbowYFlyCurve));
    way.Join(Tween::Scale(elem, endScale, fly).Ease(Easing::Linear));
    return way.Duration();
}
