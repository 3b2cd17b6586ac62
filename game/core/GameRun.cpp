#include "game/core/GameRun.h"

#include <utility>

bool GameRun::GameStarted() { return gameStarted; }

void GameRun::GameStart() {
    gameStarted = true;
    m_OnGameReady->RaiseAndClear();
}

void GameRun::OnGameReady(std::function<void()> handler) {
    if (GameStarted()) return handler();
    m_OnGameReady->Add(std::move(handler));
}
void GameRun::OnGameReady(Object* owner, std::function<void()> handler) {
    if (GameStarted()) return handler();
    m_OnGameReady->Add(owner, std::move(handler));
}
