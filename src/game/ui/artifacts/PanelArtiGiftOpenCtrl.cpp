#include <algorithm>

#include "game/battle/towers/artifactChoice.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/SoundManager.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/sounds/music.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/ui/parts/offers/ParcelOpening.h"

// Boxes open, and the artifacts that lay in them fly out. The player has them already.
class PanelArtiGiftOpenCtrl : public Component {
public:
    FIELDS(parcel, buttons)
    void init(bool isNormal, std::vector<std::string> artifacts);

private:
    void onDestroyed() override { SoundManager::Instance().StopMusic(sounds::drawMusic); }
    void markWanted(const std::vector<std::string>& things);

    ParcelOpening* parcel = nullptr;
    Object* buttons = nullptr;  // they come last
};
COMPONENT(PanelArtiGiftOpenCtrl);
PANEL(panels::artifactBoxOpens, &PanelArtiGiftOpenCtrl::init);

void PanelArtiGiftOpenCtrl::init(bool isNormal, std::vector<std::string> artifacts) {
    SoundManager::Instance().PlayMusic(sounds::drawMusic);
    buttons->setActive(false);
    parcel->open(isNormal ? "brown" : "gold", artifacts, false, [this] { buttons->setActive(true); });
    markWanted(artifacts);
}

// Some may have been broken up at once: what is shown are the newest that are left, and the polish.
void PanelArtiGiftOpenCtrl::markWanted(const std::vector<std::string>& things) {
    auto left = std::ranges::count_if(
        things, [](const std::string& one) { return rewards::read(one).front().kind == rewards::Artifact; });
    for (int id = SettingMng::Get(settings::lastArtifact); left > 0 && id > 0; --id) {
        const SaveArtiTable* const artifact = ExcelDB::Instance().SaveArtiTable(id);
        if (!artifact) continue;
        --left;
        if (artifactChoice::isWanted(*artifact)) parcel->markBetter(left);
    }
}
