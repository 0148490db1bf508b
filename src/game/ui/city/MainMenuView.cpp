/*
 * Draws the bar with the player's face, name, strength, level and counts from the managers and
 * keeps no copy of these values itself. Refresh sets the texts, the experience slider and the face
 * anew whenever one of three events comes: an item, the fight power or the user info has changed.
 * RefreshTime sets only the countdown to the next point of stamina; it runs once a second and also
 * at the end of each Refresh. Presses on the counters of gold and diamonds go through showMore,
 * the other buttons open a panel directly.
 */
#include <fmt/format.h>

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/configdb/itemTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/events/items.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/levels.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/heroFigure.h"
#include "game/ui/city/shownStrength.h"
#include "game/ui/guide/wayTo.h"
#include "game/ui/parts/ItemCounter.h"

// Who plays and what he owns. It stays while the pages of the city change.
class MainMenuView : public Component {
public:
    FIELDS(headImg, textName, textFight, level, experience, diamonds, gold, stamina, powerTimeTips, btnMenu,
           btnGold, btnDiam, btnPower)

private:
    void onCreated() override;
    void onStarted() override;
    void Refresh();
    void RefreshTime();
    static void showMore(const Button& counter, int item);

    Button* headImg = nullptr;
    Text* textName = nullptr;
    Text* textFight = nullptr;
    Text* level = nullptr;
    Slider* experience = nullptr;
    Text* diamonds = nullptr;
    Text* gold = nullptr;
    Text* stamina = nullptr;
    Text* powerTimeTips = nullptr;  // until there is one more point of stamina
    Button* btnMenu = nullptr;
    Button* btnGold = nullptr;  // these three lead to where there is more
    Button* btnDiam = nullptr;
    Button* btnPower = nullptr;
};
COMPONENT(MainMenuView);

void MainMenuView::onCreated() {
    Refresh();
    // From the first moment: others who start sum up the power anew.
    listen(events::itemChanged, [this](int) { Refresh(); });
    // Draws first and notes the strength afterwards, so what is noted belongs to a number that
    // already stands in the bar.
    listen(events::fightPowerChanged, [this] {
        Refresh();
        noteShownStrength();
    });
    listen(events::userInfoChanged, [this] { Refresh(); });
    headImg->onClick([] { open(panels::player, ServerMng::Uid); });
    btnMenu->onClick([] { open(panels::settings); });
    btnGold->onClick([this] { showMore(*btnGold, items::gold); });
    btnDiam->onClick([this] { showMore(*btnDiam, items::diamonds); });
    btnPower->onClick([] { open(panels::stamina); });
}

// Where there is more, and how much there is if the bar has no room for it.
void MainMenuView::showMore(const Button& counter, int item) {
    showWayToMore(item);
    const int count = ItemMng::ItemCount(item);
    // Comparing the two texts finds out whether FormatNum changed the number, so the limit from
    // which it does so needs no second copy here.
    if (Util::FormatNum(count) != std::to_string(count)) counter.find<ItemCounter>()->tellAll();
}

void MainMenuView::onStarted() {
    noteShownStrength();
    // The countdown moves with the clock and no event tells of that, so it has its own timer. The
    // rest of the bar waits for events.
    every(1.0f, [this] { RefreshTime(); });
}

void MainMenuView::Refresh() {
    const int reached = SettingMng::Get(settings::playerLevel);
    level->setText(std::to_string(reached));
    const MallExpTable* const next = ExcelDB::Instance().MallExpTable(reached + 1);
    const int gathered = ItemMng::ItemCount(items::experience);
    // The row of the next level says how much experience it takes. With 30 gathered and an Exp of
    // 120 the slider stands at 0.25; without the casts, whole numbers would give 0. When there is
    // no row for the next level, the slider stands full.
    experience->setValue(next ? static_cast<float>(gathered) / static_cast<float>(next->Exp) : 1.0f);
    diamonds->setText(Util::FormatNum(ItemMng::ItemCount(items::diamonds)));
    gold->setText(Util::FormatNum(ItemMng::ItemCount(items::gold)));
    stamina->setText(fmt::format("{}/{}", ItemMng::ItemCount(items::stamina), ItemMng::GetTotalPowerLimit()));
    textName->setText(ServerMng::GetNickName());
    textFight->setText(Util::FormatPower(GameMng::GetTotalPower()));
    headImg->image().setPicture(heroFigure::faceOf(0));
    RefreshTime();
}

void MainMenuView::RefreshTime() {
    const int since = SettingMng::Get(settings::staminaSince), now = TimeMng::Now();
    const bool grows = ItemMng::ItemCount(items::stamina) < ItemMng::GetTotalPowerLimit();
    // Counts down to since plus PowerSeconds: were that 300, with since at 1000 and now at 1100,
    // it would show 200 seconds. The text is empty when stamina has reached its limit, when no
    // starting time is stored, or while the clock is not known.
    powerTimeTips->setText(grows && since > 0 && now > 0
                               ? "+1  " + Util::TimeString(since + Config::PowerSeconds - now, false)
                               : "");
}
