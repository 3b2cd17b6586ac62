#pragma once

#include <vector>

#include "game/events/EventPart.h"

class LevelEventPart;
namespace Cutscene {
class QuestObject;
}

// A scene of the event, shown once.
class CutscenePart : public EventPart {
 public:
    bool Viewed = false;
    Ref<Cutscene::QuestObject> cutScene;

    virtual void PlayCutScene();
    virtual void OnComplete();

 protected:
    bool m_ShowBankAtFinish = false;   // it was open when the scene began
};

// The guests tell what is on; then the event's window opens. Until he has heard them, they do so at each start of the game.
class StartCutscenePart : public CutscenePart {
 public:
    bool comesWithWin = false;   // what a won level brings is told in the same visit, however much else there is to tell

    void OnInit() override;
    void StartEvent() override { Announce(); }
    void PlayCutScene() override;
    void OnComplete() override;
    void Save(EventData::SEvent& record) override { record.viewedStartCutscene = Viewed; }
    void Load(const EventData::SEvent& record) override { Viewed = record.viewedStartCutscene; }

 private:
    void Announce();
};

class EndCutscenePart : public CutscenePart {
 public:
    bool HasMoreToTell() const override { return cutScene && !Viewed; }
    void EndEvent() override;
    void Save(EventData::SEvent& record) override { record.viewedFinishCutscene = Viewed; }
    void Load(const EventData::SEvent& record) override { Viewed = record.viewedFinishCutscene; }
};

// Scenes on the way: each after so many levels of the event, one a visit. Spare: no event has them yet.
class CutscenesPart : public EventPart {
 public:
    struct CutSceneData {
        Ref<Cutscene::QuestObject> cutScene;
        int level = 0;
        bool Viewed = false;
    };
    std::vector<CutSceneData> cutScenesData;

    void OnInit() override;            // one that was missed
    void UpdateEvent() override;
    void Save(EventData::SEvent& record) override;
    void Load(const EventData::SEvent& record) override;

 private:
    void PlayFirstBelow(int level);
};
