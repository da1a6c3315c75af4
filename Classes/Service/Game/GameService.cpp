#include "Service/Game/GameService.h"

GameService* GameService::getInstance()
{
    static RefPtr<GameService> service(new GameService);
    return service;
}
