/*
 * Ties three toggles to the settings for effects, music and vibration. onCreated first sets each
 * toggle from what is stored and then adds the handlers, which write a change back.
 */
#include "engine/ui/Toggle.h"
#include "game/core/SoundManager.h"
#include "game/core/names/settings/account.h"
#include "game/player/SettingMng.h"

// What can be heard and felt. Each switch counts at once.
class SwitchesView : public Component {
public:
    FIELDS(togSound, togMusic, togShake)

private:
    void onCreated() override;

    Toggle* togSound = nullptr;
    Toggle* togMusic = nullptr;
    Toggle* togShake = nullptr;
};
COMPONENT(SwitchesView);

void SwitchesView::onCreated() {
    SoundManager& sound = SoundManager::Instance();
    togSound->setOnQuietly(!sound.isMute(SoundManager::Effects));
    togMusic->setOnQuietly(!sound.isMute(SoundManager::Music));
    // The setting holds the opposite of the toggle: 0 means that it vibrates, and switching the
    // toggle off stores true.
    togShake->setOnQuietly(SettingMng::Get(settings::vibrationOff) == 0);
    togSound->onChange([&sound](bool isOn) { sound.setMute(SoundManager::Effects, !isOn); });
    togMusic->onChange([&sound](bool isOn) { sound.setMute(SoundManager::Music, !isOn); });
    togShake->onChange([](bool isOn) { SettingMng::Set(settings::vibrationOff, !isOn); });
}
