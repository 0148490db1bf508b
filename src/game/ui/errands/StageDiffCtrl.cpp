/*
 * Shows how the player stands with one difficulty of a stage, and acts on a touch accordingly.
 * init stores the pair and draws it; both redraw and touched ask difficulties::state for
 * themselves, so a touch goes by the state of that moment and not by what was drawn.
 */
#include "game/ui/errands/StageDiffCtrl.h"

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/names/panels/stages.h"
#include "game/core/panels/Panel.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/errands/difficulties.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/parts/rowLooks.h"

COMPONENT(StageDiffCtrl);

void StageDiffCtrl::onCreated() {
    // Set once for the life of the cell: the handler reads m_Stage and m_Diff at the touch, so
    // init can give the cell another stage without setting it again.
    find<Button>()->onClick([this] { touched(); });
}

void StageDiffCtrl::init(int stage, int diff) {
    m_Stage = stage;
    m_Diff = diff;
    redraw();
}

void StageDiffCtrl::redraw() {
    const difficulties::State state = difficulties::state(m_Stage, m_Diff);
    label->setText(difficulties::name(m_Diff));
    awards->show(difficulties::things(m_Diff));
    // After show, as it goes through the cells that hold the rewards by then.
    for (Object* cell : awards->object().children()) cell->find<AwardItemView>()->SetNoTouch(true);
    gift->setText(difficulties::gift(m_Stage, m_Diff));
    const bool isClosed = state == difficulties::Closed, isWon = state == difficulties::Won;
    // Open and Paid show the things, Paid with a tick as well. While the reward waits, the chest
    // stands alone with the gift's words.
    awards->object().setActive(!isClosed && !isWon);
    gift->object().setActive(!isClosed);
    gou->setActive(state == difficulties::Paid);
    chest->setActive(isWon);
    cover->setActive(isClosed);
    lockText->setText(isClosed ? difficulties::whatOpens(m_Stage, m_Diff) : "");
    setLook(find<Button>()->image(), isWon                         ? RowLook::ready
                                     : state == difficulties::Open ? RowLook::plain
                                                                   : RowLook::done);
}

void StageDiffCtrl::touched() {
    switch (difficulties::state(m_Stage, m_Diff)) {
        case difficulties::Closed:
            return Util::ShowTip(difficulties::whatOpens(m_Stage, m_Diff));
        case difficulties::Won:
            return difficulties::claim(m_Stage, m_Diff);
        // Open and Paid: a difficulty that has paid still leads to its panel.
        default:
            open(panels::difficulties, m_Stage, m_Diff);
    }
}
