#include "game/battle/towers/artifactChoice.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/SoundManager.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/sounds.h"
#include "game/player/SettingMng.h"
#include "game/ui/parts/ParcelOpening.h"

// Boxes open, and the artifacts that lay in them fly out. The player has them already.
class PanelArtiGiftOpenCtrl : public Component {
public:
    FIELDS(parcel, buttons)
    void init(bool isNormal, std::vector<std::string> artifacts);

private:
    void onDestroyed() override { SoundManager::Instance().StopMusic(sounds::drawMusic); }

    ParcelOpening* parcel = nullptr;
    Object* buttons = nullptr;  // they come last
};
COMPONENT(PanelArtiGiftOpenCtrl);
PANEL(panels::artifactBoxOpens, &PanelArtiGiftOpenCtrl::init);

void PanelArtiGiftOpenCtrl::init(bool isNormal, std::vector<std::string> artifacts) {
    SoundManager::Instance().PlayMusic(sounds::drawMusic);
    buttons->setActive(false);
    parcel->open(isNormal ? "brown" : "gold", artifacts, false, [this] { buttons->setActive(true); });
    const int last = SettingMng::Get(settings::lastArtifact), count = static_cast<int>(artifacts.size());
    for (int i = 0; i < count; ++i) {
        const SaveArtiTable* const artifact = ExcelDB::Instance().SaveArtiTable(last - count + 1 + i);
        if (artifact && artifactChoice::isWanted(*artifact)) parcel->markBetter(i);
    }
}
