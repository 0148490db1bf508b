/*
 * Shows one companion, a pet or clothes, with what its next star would change, and lets the player
 * pay for that star. Init merely stores who it is, so it has to come before onStarted, or pet 1
 * would be shown. An empty price is the sign that there is no further star, and it decides the
 * words, the buttons and the form of the rows. A tap runs RiseStar, then the spending panel, then
 * rise, which does the raising.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/pets.h"
#include "game/core/names/tips/towers.h"
#include "game/core/panels/PanelMng.h"
#include "game/growth/PetMng.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/ui/battle/skillLooks.h"
#include "game/ui/parts/growth/UpgradeView.h"
#include "game/ui/parts/moves.h"
#include "game/ui/pets/PetItemCtrl.h"
#include "game/ui/pets/StarRow.h"
#include "game/ui/pets/companionLooks.h"

// One more star for a pet or for clothes.
class PetRiseStarCtrl : public Component {
public:
    FIELDS(textName, petItem, curStars, words, upgrade, btnRise, btnGood)
    void Init(int id, int kind) { companion = {id, static_cast<Companion::Kind>(kind)}; }

private:
    void onStarted() override;
    void LoadUpgradeData();
    std::vector<AttrRow::Facts> changes() const;
    void RiseStar();
    void rise();

    Companion companion = Companion::pet(1);
    Text* textName = nullptr;
    PetItemCtrl* petItem = nullptr;
    StarRow* curStars = nullptr;
    Text* words = nullptr;
    UpgradeView* upgrade = nullptr;
    Button* btnRise = nullptr;
    Button* btnGood = nullptr;  // when there is no further star
};
COMPONENT(PetRiseStarCtrl);
PANEL(panels::petStar, &PetRiseStarCtrl::Init);

void PetRiseStarCtrl::onStarted() {
    textName->setText(companion.name());
    btnRise->onClick([this] { RiseStar(); });
    // Nothing else here calls LoadUpgradeData, so the first drawing and the one after a new star
    // both come through this.
    redrawWithSave(*this, &PetRiseStarCtrl::LoadUpgradeData);
}

void PetRiseStarCtrl::LoadUpgradeData() {
    const std::string price = companion.price();
    petItem->Init(companion);
    curStars->show(companion.star());
    upgrade->show(changes(), price);
    words->setText(price.empty() ? LocalLanguage::GetTips(tips::highestStar)
                                 : companionLooks::skill(companion).words);
    btnRise->object().setActive(!price.empty());
    btnGood->object().setActive(price.empty());
}

// What it gives, and how good it is at what it lends.
std::vector<AttrRow::Facts> PetRiseStarCtrl::changes() const {
    std::vector<AttrRow::Facts> rows = companionLooks::gifts(companion, true);
    const companionLooks::Skill now = companionLooks::skill(companion);
    const companionLooks::Skill next = companionLooks::skill(companion, true);
    const auto levelOf = [](const companionLooks::Skill& skill) {
        return LocalLanguage::GetTipsFormat(tips::level, skill.level);
    };
    // Both are asked, since a next skill alone does not mean that a star can still be bought.
    const bool canRise = next.icon && !companion.price().empty();
    // Clothes get an empty change, so they fall through to the row that compares levels.
    const skillLooks::Change change =
        companion.kind == Companion::Pet
            ? skillLooks::change(PetMng::GetPetSkill(companion.id, companion.star() > 0))
            : skillLooks::Change{};
    // Three outcomes for a skill: the numbers that change, else its level now and next, else, with
    // no star left, an empty first column and the present level in the second. A skill without an
    // icon gets no row.
    if (now.icon && canRise && !change.now.empty())
        rows.push_back({now.icon, now.name, change.now, change.next});
    else if (now.icon)
        rows.push_back(
            {now.icon, now.name, canRise ? levelOf(now) : "", canRise ? levelOf(next) : levelOf(now)});
    return rows;
}

void PetRiseStarCtrl::RiseStar() {
    if (!ItemMng::canPay(companion.price())) {
        companion.raise();  // says what is missing
        return;
    }
    // Nothing is spent yet: rise runs from the callback handed to the spending panel.
    open(panels::spending, LocalLanguage::GetTips(tips::raiseStar), companion.price(),
         {this, [this] { rise(); }});
}

void PetRiseStarCtrl::rise() {
    // Raising can still fail after the panel was confirmed, and then nothing is celebrated. The
    // star is read again afterwards, so going from 2 to 3 calls celebrate(3) and the third star
    // pops.
    if (!companion.raise()) return;
    SoundManager::Instance().PlaySound(sounds::upgraded);
    curStars->celebrate(companion.star());
    moves::upgraded(petItem->object());
    Util::ShowTip(tips::upgraded);
}
