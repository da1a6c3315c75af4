#include "Service/Game/SoundService.h"

SoundService* SoundService::getInstance()
{
    static RefPtr<SoundService> service(new SoundService);
    return service;
}

int SoundService::playEffect(const std::string&, bool) { return -1; }
void SoundService::playBackgroundMusic(const std::string&, bool) { }
void SoundService::pauseBackGroundMuisc() { }
void SoundService::pauseSound() { }
void SoundService::resumeSound() { }
void SoundService::setMusicStatus(bool on) { m_isMuteOpen = on; }
void SoundService::setEffectStatus(bool on) { m_isEffectMuteOpen = on; }
