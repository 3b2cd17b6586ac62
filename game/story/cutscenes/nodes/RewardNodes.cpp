#include "game/story/cutscenes/nodes/RewardNodes.h"

#include "engine/base/Describe.h"
#include "game/economy/gifts/UIChapterCompletedRewardPopup.h"
#include "game/economy/gifts/UIDayCompletedRewardPopup.h"
#include "game/quests/Chapter.h"
#include "game/ui/windows/UIMainController.h"

using namespace Cutscene;

DESCRIBE(GiftActionNode) {
    type.Base<ActionNode>();
    type.Field<&GiftActionNode::gift>();
}
DESCRIBE(DailyRewardNode) { type.Base<ActionNode>(); }
DESCRIBE(ChapterRewardNode) { type.Base<ActionNode>(); }

static UIPopupWindow::Callback Finishes(ActionNode& node) {
    return [node = Ref(&node)](const PopupCallbackParameters&) {
        if (node) node->Finish();
    };
}
static const Quests::Day* DayOf(const ActionNode& node) {
    const Quests::Quest* quest = node.ParentQuest();
    return quest && quest->ParentDay && quest->ParentDay->ParentChapter ? quest->ParentDay : nullptr;
}

void GiftActionNode::Do() {
    if (!gift || !gift->Source()) return;
    gift->Use();
    gift->Track(Products::kGranted);
}

void DailyRewardNode::Start() {
    ActionNode::Start();
    ShowReward();
}
void DailyRewardNode::ForceFinish() {
    ActionNode::ForceFinish();
    ShowReward();
}
void DailyRewardNode::ShowReward() {
    const Quests::Day* day = DayOf(*this);
    auto* popup = FindWindow<UIDayCompletedRewardPopup>();
    if (!day || !popup) return Finish();
    popup->chapter = day->ParentChapter->Id;
    popup->day = day->Id;
    popup->OpenPopup(Finishes(*this), false);
}

void ChapterRewardNode::Start() {
    ActionNode::Start();
    ShowReward();
}
void ChapterRewardNode::ForceFinish() {
    ActionNode::ForceFinish();
    ShowReward();
}
void ChapterRewardNode::ShowReward() {
    const Quests::Day* day = DayOf(*this);
    auto* popup = FindWindow<UIChapterCompletedRewardPopup>();
    if (!day || !popup) return Finish();
    popup->chapter = day->ParentChapter->Id;
    popup->OpenPopup(Finishes(*this), false);
}
