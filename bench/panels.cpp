// How long the game works before each of its panels is seen: read, made and laid out, all but the drawing
// itself. The second figure is for all times after the first. The player has kept all that he ever got.
//     panels                  all but the choices of cards, which need a battle
//     panels Panel_DressUp    one
#include <algorithm>
#include <array>
#include <cstdio>
#include <filesystem>

#include "engine/base/workedMilliseconds.h"
#include "engine/platform/Settings.h"
#include "engine/render/Stage.h"
#include "engine/storage/Files.h"
#include "engine/text/Fonts.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/sounds/panels.h"
#include "game/core/panels/PanelMng.h"

namespace {
double openingTime(const std::string& name) {
    World& world = World::current();
    name == panels::artifacts.name ? open(panels::artifacts, 1, 1) : PanelMng::ShowPanel(name);
    const double before = workedMilliseconds();
    world.advance(World::stepSeconds);
    const double worked = workedMilliseconds() - before;
    PanelMng::ClearPanels();
    world.run(0.1f);
    return worked;
}

void fillBags() {
    constexpr int pieces = 3000;
    ExcelDB& db = ExcelDB::Instance();
    db.LoadDataDB();
    for (int i = 1; i <= pieces; ++i) {
        db.SaveEquipTable().Insert({i, i % 36 + 1, i % 9 + 1, 0});
        db.SaveGemTable().Insert({i, i % 2 + 1, i % 7, i % 6 + 1, 0});
        db.SaveArtiTable().Insert({i, i % 15 + 1, i % 5 + 1, i % 16, 4, "1|2|3.5", 0, 0, 0});
    }
}

bool isOfBattle(const std::string& name) {
    constexpr std::array parts{"SkillUpgrade", "Scroll"};
    return std::ranges::any_of(parts, [&](const char* part) { return name.find(part) != name.npos; });
}
}  // namespace

int main(int count, char** arguments) {
    namespace fs = std::filesystem;
    const fs::path package = fs::canonical("/proc/self/exe").parent_path() / "../package";
    Settings::load("quillmarch.toml");
    Files::setPackageFolder(package.string());
    ExcelDB::Instance().LoadExcelDB((package / "excel.ldb").string());
    World world;
    fillBags();
    Stage::current();
    SoundManager::Instance().PlaySound(sounds::button);  // the first scenes have opened the device ...
    LocalLanguage::ResetLanguage();
    while (Fonts::warmUp(1.0f)) {  // ... and drawn the letters
    }
    for (const fs::directory_entry& file : fs::directory_iterator(package / "Assets/prefabs/UIPanel")) {
        if (file.path().extension() != ".prefab") continue;
        const std::string name = file.path().stem().string();
        if (count > 1 ? name != arguments[1] : isOfBattle(name)) continue;
        const double first = openingTime(name);
        std::printf("%s %.2f ms, %.2f ms\n", name.c_str(), first, openingTime(name));
    }
}
