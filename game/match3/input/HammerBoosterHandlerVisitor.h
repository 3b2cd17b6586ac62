#pragma once

#include <functional>
#include <map>

#include "game/match3/input/PieceHandlerVisitor.h"

enum class BoosterType;

// The hammer is armed: the next tap digs out a cell, without a move. It is used up only when something took the blow.
class HammerBoosterHandlerVisitor : public PieceHandlerVisitor {
 public:
    static constexpr float HammerEfffectDuration = 0.9f, PostEfffectDuration = 0.5f;   // seconds, before and after

    static HammerBoosterHandlerVisitor& GetInstance() { return World::Current().Part<HammerBoosterHandlerVisitor>(); }

    void ApplyHammerBoost(Slot& slot, std::function<bool()> itemAction, std::function<void()> callback);
    bool CoolDown(BoosterType type) const;
    void SetCoolDown(BoosterType type, float coolDownSec);   // of real time
    static bool HammeredSlot(const Slot& slot);              // there is something that it can hit
    static bool RainbowAttack(Rainbow& rainbow);             // it takes the commonest fruit

    void OnDeactivate() override;                            // laid down, whoever takes it from the player

    using PieceHandlerVisitor::OnClick;
    void OnClick(Slot* slot) override;
    void OnClick(ColoredItem* item) override;
    void OnClick(Rainbow* rainbow) override;
    void OnClick(Chip* piece) override;
    void OnClick(SwapRocket* piece) override;
    void OnClick(Lawnmower* piece) override;
    void OnClick(Juice* piece) override;
    void OnClick(Panther* piece) override;

 protected:
    void OnTap(Slot& slot, Component&, const Answer&) override { OnClick(&slot); }

 private:
    void Refuse(const Slot& slot);   // what lies there shakes its head
    static void ShakeHead(const Slot& slot);
    static Routine HammerRoutine(Ref<Slot> slot, std::function<bool()> itemAction, std::function<void()> callback);

    std::map<BoosterType, double> _coolDownList;   // until when
};
