#include "game/quests/journal/UIQuestsContainer.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"
#include "game/quests/QuestSystem.h"
#include "game/quests/journal/UIBaseJournalWindow.h"
#include "game/quests/journal/UIQuestJournal.h"

DESCRIBE(UIQuestPackElement) {
    type.Base<Component>();
    type.Fields<&UIQuestPackElement::groupTitle, &UIQuestPackElement::groupTitleText>();
}
DESCRIBE(UIQuestsContainer) {
    type.Base<Component>();
    type.Fields<&UIQuestsContainer::elementTemplate, &UIQuestsContainer::packTemplate,
                &UIQuestsContainer::elementsRoot>();
}
DESCRIBE(UIAnimalQuestsContainer) { type.Base<UIQuestsContainer>(); }

using Quests::QuestGroup;
using Quests::QuestSystem;

void UIQuestPackElement::SetQuestGroup(const std::string& packName) {
    _questPack = packName;
    UpdateTexts();
}

void UIQuestPackElement::UpdateTexts() {
    if (!groupTitle) return;
    groupTitle->SetActive(!rows.empty());
    const std::string key = _questPack.empty() ? "Chapter." + QuestSystem::Instance()->CurrentChaperId : "Day." + _questPack;
    groupTitleText->text = Language::Get(key, "Quests");
}

// --- what there is to do

std::vector<QuestGroup*> UIQuestsContainer::GetCurrentDayQuestGroups() const {
    auto* chapter = QuestSystem::Instance()->GetCurrentChapter();
    auto* day = chapter ? chapter->GetCurrentDay() : nullptr;
    return day ? day->GetAvailableQuestGroups() : std::vector<QuestGroup*>();
}

std::vector<QuestGroup*> UIQuestsContainer::GetAvailableAnimalsQuestGroups() const {
    std::vector<QuestGroup*> all;
    for (auto& pack : QuestSystem::Instance()->AnimalAreaPacks)
        for (QuestGroup* group : pack->GetAvailableQuestGroups()) all.push_back(group);
    return all;
}

std::vector<QuestGroup*> UIQuestsContainer::GetAvailableEventsQuestGroups() const {
    std::vector<QuestGroup*> all;
    for (auto* pack : QuestSystem::Instance()->GetCurrentEventPacks())
        for (QuestGroup* group : pack->GetAvailableQuestGroups())
            if (group->GetAvalailableEventsQuest()) all.push_back(group);
    return all;
}

void UIQuestsContainer::Init(UIQuestJournal* journal) {
    ParentJournal = journal;
    elementsPool = std::make_unique<ObjectsPool<UIQuestElement>>(elementTemplate);
    groupsPool = std::make_unique<ObjectsPool<UIQuestPackElement>>(packTemplate);
}

void UIQuestsContainer::UpdateContent(bool needAnimation) {
    AddAvalailableQuests(needAnimation);
    RemoveCompletedQuests();
    for (auto& [name, header] : activePacks.All()) header->UpdateTexts();
}

void UIQuestsContainer::AddAvalailableQuests(bool needAnimation) {
    AddQuestElements(GetCurrentDayQuestGroups(), needAnimation);
    AddQuestElements(GetAvailableEventsQuestGroups(), needAnimation);
    AddQuestElements(GetAvailableAnimalsQuestGroups(), needAnimation);
}

void UIQuestsContainer::AddQuestElements(const std::vector<QuestGroup*>& groups, bool needAnimation) {
    for (QuestGroup* group : groups) AddQuestElement(*group, needAnimation);
    SortHeaders(groups);
}

// What comes later than the others may belong above them.
void UIQuestsContainer::SortHeaders(const std::vector<QuestGroup*>& groups) {
    for (const QuestGroup* group : groups) activePacks.At(group->PackId)->object->SetAsLastSibling();
}

// --- rows and headings

UIBaseJournalWindow* UIQuestsContainer::Window() const { return ParentJournal ? ParentJournal->parentWindow.Get() : nullptr; }

void UIQuestsContainer::AddQuestElement(const QuestGroup& group, bool needAnimation) {
    UIQuestPackElement* header = AddQuestGroupElement(group.PackId);
    if (_list.Contains(group.GroupId)) return _list.At(group.GroupId)->UpdateCurrentQuest();

    UIQuestElement* row = elementsPool->Pop();
    header->rows.push_back(row);
    row->object->SetParent(header->object, Keep::LocalPlace);
    row->object->SetAsLastSibling();
    row->object->SetActive(true);
    row->SetGroupId(group.GroupId);
    row->UpdateCurrentQuest();
    row->ParentWindow = ParentJournal;
    _list.Add(group.GroupId, row);
    if (!needAnimation) return;
    row->PlaySpawn().Then(this, [this] {
        if (Window()) Window()->UnlockInput();
    });
}

UIQuestPackElement* UIQuestsContainer::AddQuestGroupElement(const std::string& packName) {
    if (activePacks.Contains(packName)) return activePacks.At(packName);
    UIQuestPackElement* header = groupsPool->Pop();
    header->object->SetParent(elementsRoot, Keep::LocalPlace);
    header->object->SetAsLastSibling();
    header->SetQuestGroup(packName);
    activePacks.Add(packName, header);
    header->object->SetActive(true);
    return header;
}

void UIQuestsContainer::RemoveHeader(UIQuestPackElement* header) {
    activePacks.Remove(header->PackName());
    header->object->SetActive(false);
    groupsPool->Push(header);
}

void UIQuestsContainer::RemoveQuestElement(const std::string& groupId, bool needAnimation) {
    if (!_list.Contains(groupId)) return;
    UIQuestElement* row = _list.At(groupId);
    _list.Remove(groupId);
    if (auto* header = row->object->Parent()->Get<UIQuestPackElement>()) {
        std::erase(header->rows, row);
        if (header->rows.empty() && !header->PackName().empty()) RemoveHeader(header);
    }
    if (needAnimation) DestroyItem(row);
    else PutBack(row);
}

// The row has left the list, and is seen for a moment longer.
void UIQuestsContainer::DestroyItem(UIQuestElement* row) {
    if (Window()) Window()->BlockInput();
    row->PlayRemoval().Then(this, [this, row = Ref(row)] {
        if (row) PutBack(row);
        if (Window()) Window()->UnlockInput();
    });
}

void UIQuestsContainer::PutBack(UIQuestElement* row) {
    row->object->SetActive(false);
    row->Straighten();
    elementsPool->Push(row);
}

void UIQuestsContainer::RemoveCompletedQuests() {
    for (QuestGroup* group : QuestSystem::Instance()->AllQuestGroups)
        if (!group->GetAvalailableQuest()) RemoveQuestElement(group->GroupId, true);
}

void UIQuestsContainer::RemoveAllQuests() {
    for (auto& [groupId, row] : _list.All()) RemoveQuestElement(groupId, false);
    for (auto& [name, header] : activePacks.All()) RemoveHeader(header);
}

void UIQuestsContainer::UpdateAllTexts() {
    for (auto& [groupId, row] : _list.All()) row->UpdateTexts();
}

UIQuestElement* UIQuestsContainer::GetFirstQuestElement() const {
    auto rows = _list.All();
    return rows.empty() ? nullptr : rows.front().second.Get();
}

UIQuestElement* UIQuestsContainer::GetQuestElement(const std::string& groupId) const { return _list.Contains(groupId) ? _list.At(groupId).Get() : nullptr; }

// From the top down, as the player reads.
UIQuestElement* UIQuestsContainer::GetNextQuestElement() const {
    for (const auto* header : elementsRoot->GetAllBelow<UIQuestPackElement>())
        for (const auto& row : header->rows)
            if (row->CanGoOn()) return row;
    return nullptr;
}

bool UIQuestsContainer::ShowWhatToDo() const {
    const UIQuestElement* next = GetNextQuestElement();
    for (auto& [groupId, row] : _list.All()) row->SetMain(row == next);
    return next;
}

// --- of one pack

void UIAnimalQuestsContainer::SetQuestPack(Quests::BaseQuestPack* pack) {
    if (pack != QuestPack) RemoveAllQuests();
    QuestPack = pack;
}

void UIAnimalQuestsContainer::AddAvalailableQuests(bool needAnimation) {
    if (QuestPack) AddQuestElements(QuestPack->GetAvailableQuestGroups(), needAnimation);
}
