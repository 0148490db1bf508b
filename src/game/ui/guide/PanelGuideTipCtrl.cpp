/*
 * Turns a kind of news and an id into a filled panel. Init picks the announce method for the kind;
 * that one looks up the row and hands title, words, picture and the setting to mark to the shared
 * show. Both buttons end in close, which tells the caller first and only then opens the guide, if
 * one is to be followed.
 */
#include <fmt/format.h>

#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/tips/news.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/newsKinds.h"

// Announces something new. It counts as seen as soon as it is shown.
class PanelGuideTipCtrl : public Component {
public:
    FIELDS(btnBack, btnShow, txt_title, txt_itemName, txt_desc, desBg, icon)
    void Init(int type, int id, OwnedCall<> cb);

private:
    void onCreated() override;
    // The last argument is the key of the setting that remembers this piece of news, not a flag.
    void show(int title, const std::string& name, const std::string& text, const Picture* picture, int seen);
    void announceFeature(int id);
    void announceTower(int id);
    void announceSkill(int id);
    void announcePassiveSkill(int id);
    void close(int follow = 0);

    OwnedCall<> callback;
    // Only announceFeature sets it. For towers and skills it stays 0, and close follows nothing
    // then.
    int guide = 0;  // that leads there
    Button* btnBack = nullptr;
    Button* btnShow = nullptr;
    Text* txt_title = nullptr;
    Text* txt_itemName = nullptr;
    Text* txt_desc = nullptr;
    Object* desBg = nullptr;
    Image* icon = nullptr;
};
COMPONENT(PanelGuideTipCtrl);
PANEL(panels::guideTip, &PanelGuideTipCtrl::Init);

namespace {
// Splits one range of ids between two tables: 999 is looked up as a skill, 1000 as a passive
// skill.
constexpr int firstPassiveSkill = 1000;

const Picture* large(std::string_view family, std::string_view icon) {
    return Assets::get<Picture>(fmt::format("news/{}/{}", family, icon));
}
}  // namespace

void PanelGuideTipCtrl::onCreated() {
    btnBack->onClick([this] { close(); });
    btnShow->onClick([this] { close(guide); });
}

void PanelGuideTipCtrl::Init(int type, int id, OwnedCall<> cb) {
    callback = std::move(cb);
    if (type == newsKinds::feature) announceFeature(id);
    if (type == newsKinds::tower) announceTower(id);
    if (type == newsKinds::skill) id < firstPassiveSkill ? announceSkill(id) : announcePassiveSkill(id);
    // Has to come after the announcing, which is what sets the guide asked about here.
    btnShow->object().setActive(GuideMng::isWanted(guide));
}

void PanelGuideTipCtrl::show(int title, const std::string& name, const std::string& text,
                             const Picture* picture, int seen) {
    txt_title->setText(LocalLanguage::GetTips(title));
    txt_itemName->setText(name);
    txt_desc->setText(text);
    // Without words the empty background would still be seen.
    desBg->setActive(!text.empty());
    icon->setPicture(picture);
    // Reached only when a row was found: an id that its table does not know marks nothing as seen.
    SettingMng::Set(seen, 1);
}

// What it is for, its guide says with its first words.
void PanelGuideTipCtrl::announceFeature(int id) {
    const UnlockFuncTable* const feature = ExcelDB::Instance().UnlockFuncTable(id);
    if (!feature) return;
    guide = feature->GuideId;
    // Step 1 of the guide. If that row is missing, the text is empty and show hides its
    // background.
    const GuidingTable* const start = ExcelDB::Instance().GuidingTable(guide, 1);
    show(tips::featureOpens, LocalLanguage::GetTips(feature->ShowTip), start ? std::string(start->Tip) : "",
         Assets::get<Picture>("news/feature-" + std::to_string(feature->Index)), settings::unlockSeen(id));
}

void PanelGuideTipCtrl::announceTower(int id) {
    if (const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(id))
        show(tips::newTower, tower->Name, tower->Des, large(icons::tower, tower->Icon),
             settings::towerTipSeen(id));
}

// Remembered by the skill's Type, not by its id: skills that share a Type count as seen together.
void PanelGuideTipCtrl::announceSkill(int id) {
    if (const SkillTable* const skill = ExcelDB::Instance().SkillTable(id))
        show(tips::newSkill, skill->Name, skill->Des, large(icons::skill, skill->Icon),
             settings::skillTipSeen(skill->Type));
}

// Remembered by AttrId, so passive skills for the same attribute share one mark.
void PanelGuideTipCtrl::announcePassiveSkill(int id) {
    if (const PassiveSkillTable* const skill = ExcelDB::Instance().PassiveSkillTable(id))
        show(tips::newSkill, skill->Name, skill->Des, large(icons::skill, skill->Icon),
             settings::attributeTipSeen(skill->AttrId));
}

// The guide's number comes in as a copy and the callback is moved out, so neither is read from the
// panel after GoBack. The caller hears of the end before another guide opens, and the event goes
// out last, whether or not one was followed.
void PanelGuideTipCtrl::close(int follow) {
    const OwnedCall<> done = std::move(callback);
    GameMng::GoBack(panels::guideTip);
    done();
    if (follow > 0) {
        GameMng::IsBackFromSucc = false;  // he goes there instead of on to the next stage
        GuideMng::Instance().openWhatIsNew(follow);
    }
    fire(events::panelsClosed);
}
