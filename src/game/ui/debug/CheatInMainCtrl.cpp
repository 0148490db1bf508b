/*
 * Builds a testers' panel from two tables: wishes, which are typed as numbers into a field, and
 * deeds, which are buttons that act at once. Both mostly hand their work to the functions in
 * cheats, which check the typed text and answer whether it made sense. Adding a row to a table is
 * enough to get another field or button. The panel closes itself when testing is off.
 */
#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/template/Template.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/sources.h"
#include "game/player/ItemMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/city/CombatPanelCtrl.h"
#include "game/ui/debug/addDeed.h"
#include "game/ui/debug/cheats.h"

// Brings a tester into any state: things, numbers, days, stages.
class CheatInMainCtrl : public Component {
public:
    FIELDS(wishes, wish, deeds, deed)

private:
    void onCreated() override;
    void onStarted() override;

    Object* wishes = nullptr;
    const Template* wish = nullptr;  // a name, and where its numbers are typed
    Object* deeds = nullptr;
    const Template* deed = nullptr;
};
COMPONENT(CheatInMainCtrl);

namespace {

// Wraps cheats::setSetting because an open map would go on showing its stages by the old progress.
// Without a map on the scene the setting is still written.
bool setSetting(std::string_view text) {
    const bool isSet = cheats::setSetting(text);
    Object* const map = sceneRoot().descendant("Panel_Combat");
    if (isSet && map) map->find<CombatPanelCtrl>()->RefreshStages();
    return isSet;
}

// The example does two jobs: it is the placeholder in the empty field and the format shown when
// grant refuses the text.
constexpr struct {
    std::string_view name, example;
    bool (*grant)(std::string_view text);
} wishesOfTesters[]{
    {"Item", "1,5000", cheats::setItem},      {"Setting", "81,12", setSetting},
    {"Statistic", "1,3", cheats::recordStat}, {"Gear", "3,5,2", cheats::giveEquip},
    {"Gem", "3|4|52", cheats::giveGem},       {"Battle", "12 or night,3", cheats::enterBattle}};

// act is a plain function pointer, so these lambdas can't capture anything. "0,11" asks giveEquip
// for every kind in quality 11; "0|5|0" asks giveGem for each entry, in quality 5 or the entry's
// own start grade if that is higher.
constexpr struct {
    std::string_view name;
    void (*act)();
} cityDeeds[]{{"One day on",
               [] {
                   // Adds to the offset, so two taps put the clock two days ahead.
                   TimeMng::deltaSeconds += TimeMng::daySeconds;
                   Util::ShowTip("Time Proceed 1 Day!");
               }},
              {"100 of all items", [] { cheats::giveItems(100); }},
              {"10 antiques", [] { cheats::giveAntiques(10); }},
              {"No gems", cheats::removeGems},
              {"All gear", [] { cheats::giveEquip("0,11"); }},
              {"All gems", [] { cheats::giveGem("0|5|0"); }},
              {"1M gold", [] { ItemMng::AddItem(items::gold, 1000000, sources::debugPanel, true); }},
              {"1M diamonds", [] { ItemMng::AddItem(items::diamonds, 1000000, sources::debugPanel, true); }},
              {"Log monsters", [] { Log::info(cheats::monsterReport()); }}};
}  // namespace

void CheatInMainCtrl::onCreated() {
    for (const auto& [name, example, grant] : wishesOfTesters) {
        Object& made = wish->create(wishes);
        made.child("name")->find<Text>()->setText(name);
        InputField& input = *made.findInChildren<InputField>();
        input.object().descendant("placeholder")->find<Text>()->setText(example);
        // The example and the function are copied into the handler; the field is held by
        // reference, as the handler empties it.
        input.onEditingEnded([&input, example, grant](const std::string& text) {
            // Leaving a field untouched ends the editing too, and must not bring up the format
            // tip.
            if (text.empty()) return;
            Util::ShowTip(grant(text) ? "Done: " + text : fmt::format("Format: {}", example));
            input.setText("");  // leaving it once more would grant it again
        });
    }
    for (const auto& [name, act] : cityDeeds) addDeed(*deed, *deeds, name, act);
}

void CheatInMainCtrl::onStarted() {
    // Also covers the case that something opens the panel outside of testing.
    if (!Config::Testing) GameMng::GoBack(panels::debugCity);
}
