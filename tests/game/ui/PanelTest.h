/*
 * Sets up the packed tables, a temporary folder for the device and a world, then opens panels and
 * clicks their buttons by name. A test calls show() first, since the other helpers look for
 * controls in the scene it has filled.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/App.h"
#include "game/core/panels/Panel.h"
#include "game/rules/GameMng.h"

// The game's panels and tables as they are packed, for a player who owns nothing.
class PanelTest : public testing::Test {
protected:
    PanelTest() {
        // The 0 keeps a driver that is already set.
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        Settings::load("quillmarch.toml");
        Settings::put("phone.asks", "false");
        App::useFolders(device.path());
        // Read once for the whole run, while the next line loads the player's data for each test.
        [[maybe_unused]] static const bool isLoaded = db.LoadExcelDB(*Files::packagePath("excel.ldb"));
        db.LoadDataDB();
    }

    // Facts are deduced from the panel alone, so the arguments may convert to them.
    template <class... Facts>
    void show(const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
        open(panel, std::move(facts)...);
        world.run(0.1f);
        ASSERT_TRUE(GameMng::GetPanel(panel)) << panel.name;
    }
    static Object* seen(std::string_view name) {
        Object* const found = sceneRoot().descendant(name);
        return found && found->isActive() ? found : nullptr;
    }
    void tap(std::string_view name) {
        Object* const control = seen(name);
        ASSERT_TRUE(control) << name;
        control->find<Button>()->click();
    }
    // As quickly as fingers can, before a frame has passed.
    void tapTwice(std::string_view name) {
        Object* const control = seen(name);
        ASSERT_TRUE(control) << name;
        for (int times = 0; times < 2; ++times) control->find<Button>()->click();
    }

    // Declared before the world and so destroyed after it.
    const TemporaryFolder device;
    const Log::Catcher log;
    World world;
    ExcelDB& db = ExcelDB::Instance();
};
