/*
 * Looks for words that are too long for their place, in each language the game offers. The
 * constructor puts a piece of each kind into the save tables and gives pets and skins their stars,
 * so that there is something to open a panel for. Each read opens a panel, lets it lay itself out
 * and keeps the faults it finds. They are reported together at the end, so one run shows the whole
 * list.
 */
#include <set>

#include "game/configdb/artifactTables.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/gemTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/Config.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/city.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/panels/city.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/skins.h"
#include "game/core/tour/screenFaults.h"
#include "game/growth/Companion.h"
#include "game/player/SettingMng.h"
#include "game/ui/PanelTest.h"
#include "game/ui/parts/Tabs.h"

namespace {
// Whoever owns one of everything. A walk through the screens sees only some of it.
struct WordsTest : PanelTest {
    WordsTest() {
        for (const int setting : {settings::highestStage, settings::highestStageOrder})
            SettingMng::Set(setting, 300);
        for (const Companion pet : Companion::all(Companion::Pet))
            SettingMng::Set(settings::petStar(pet.id), 3);
        for (const Companion skin : Companion::all(Companion::Skin))
            SettingMng::Set(settings::skinStar(skin.id), 3);
        // The kind's number serves as the piece's own number, too, so there is exactly one of
        // each.
        for (const EquipTable& kind : db.EquipTable()) db.SaveEquipTable().Insert({kind.Id, kind.Id, 9, 0});
        // Part has to begin with a digit, which becomes the number of the part: '3' - '0' is 3.
        for (const GemTable& gem : db.GemTable())
            db.SaveGemTable().Insert({gem.Id, gem.Id, 6, gem.Part.front() - '0', 0});
        for (const ArtifactTable& kind : db.ArtifactTable())
            db.SaveArtiTable().Insert({kind.Id, kind.Id, 5, 12, 7, "10|5|-2.55,6|5|22.5,9|5|0.185", 0, 0, 0});
    }
    // The language outlives the test, so the first one is chosen again.
    ~WordsTest() override { LocalLanguage::choose(0); }

    void read() {
        world.run(0.04f);
        // Other faults of the screen are passed over. The set keeps a fault once, even if several
        // pieces show it.
        for (const std::string& fault : screenFaults())
            if (fault.ends_with("does not fit")) tooLong.insert(Config::Language + ": " + fault);
    }
    template <class... Facts>
    void read(const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
        open(panel, std::move(facts)...);
        read();
        GameMng::ClearPanels();
        // A step for the old panel to go, or the next read could find its words again.
        world.run(0.02f);
    }
    void readTowers() {
        GameMng::ShowPanelNoAdd(panels::buildings, {});
        world.run(0.1f);
        seen("tabs")->find<Tabs>()->open(1);
        for (const TowerInfoTable& tower : db.TowerInfoTable()) {
            fire(events::towerTouched, tower.Id);
            read();
        }
        // The panel stays open from tower to tower and is taken away by hand, or there would be
        // one more for each language.
        destroy(sceneRoot().descendant(panels::buildings.name));
    }

    std::set<std::string> tooLong;
};
}  // namespace

TEST_F(WordsTest, HaveRoomInEveryLanguage) {
    for (int language = 0; language < static_cast<int>(Config::SuppportLanguage.size()); ++language) {
        LocalLanguage::choose(language);
        for (const SaveEquipTable& piece : db.SaveEquipTable()) read(panels::equip, piece.Id, 0, 0);
        for (const SaveGemTable& gem : db.SaveGemTable()) read(panels::gem, gem.Id, 0);
        for (const SaveArtiTable& artifact : db.SaveArtiTable()) read(panels::artifactUpgrade, artifact.Id);
        for (const TowerTechTable& tech : db.TowerTechTable()) read(panels::tech, tech.Id);
        for (const DragonSkillInfoTable& skill : db.DragonSkillInfoTable())
            read(panels::dragonSkill, skill.Id);
        // Pets and skins share one panel, and the kind tells it whose number it is given.
        for (const Companion::Kind kind : {Companion::Pet, Companion::Skin})
            for (const Companion one : Companion::all(kind)) read(panels::petStar, one.id, kind);
        read(panels::pets);
        read(panels::challenges);
        readTowers();
    }
    for (const std::string& fault : tooLong) ADD_FAILURE() << fault;
}
