/*
 * Shows a gem with the socket it would go to, or just the sockets of a slot, and sets the gem on a
 * tap. redraw asks GemMng for the fit once and hands it to the parts that need it, so the hint,
 * the power change and the marked sockets agree. Setting the gem clears m_Seq but keeps m_Part,
 * which leaves the same slot on show without a gem. Socket numbers count from 1 and the array from
 * 0, hence the steps of one between them.
 */
#include <array>
#include <optional>

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/AssetMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/gems.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/names/tips/news.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/gems/GemDescItemCtrl.h"
#include "game/ui/gems/GemFacts.h"
#include "game/ui/parts/moves.h"

// A gem that can be set, and the sockets of the slot that it fits; once it is in, or without one, the sockets
// alone.
class PanelGemDescripCtrl : public Component {
public:
    FIELDS(title, gem, slotName, hint, sockets, partIcon, sumAttrIcon, textSumAttr, btnQuickUnequip,
           btnReplace, btnMosaic, btnGood)
    void init(int seq, int slot);

private:
    void onStarted() override;
    void redraw();
    void showGem(const SaveGemTable* shown, const GemMng::Fit& fit);
    void showSlot();
    void showSockets(const GemMng::Fit& fit);
    void showSum();
    void OnMosaic();
    void ReplaceGem();

    int m_Seq = 0;  // 0: the sockets alone
    int m_Part = 1;

    Text* title = nullptr;
    GemFacts* gem = nullptr;
    Text* slotName = nullptr;
    Text* hint = nullptr;  // what has to go for the gem, or why it can't be set
    std::array<GemDescItemCtrl*, GemMng::sockets> sockets{};
    Image* partIcon = nullptr;
    Image* sumAttrIcon = nullptr;
    Text* textSumAttr = nullptr;
    Button* btnQuickUnequip = nullptr;
    Button* btnReplace = nullptr;
    Button* btnMosaic = nullptr;
    Button* btnGood = nullptr;
};
COMPONENT(PanelGemDescripCtrl);
PANEL(panels::gem, &PanelGemDescripCtrl::init);

namespace {
// Gives the text for the hint. Trouble comes first, as the gem can't be set then; otherwise it
// names the gem that has to leave, and stays empty if the socket is free.
std::string whatHappens(const SaveGemTable& gem, const GemMng::Fit& fit) {
    if (fit.trouble > 0)
        return LocalLanguage::GetTips(fit.trouble == tips::socketsFull ? tips::takeOneOut
                                                                       : tips::boughtBefore);
    const SaveGemTable* const leaving = GemMng::gemIn(gem.Part, fit.socket);
    if (!leaving) return "";
    // Two gems with the same entry are a plain exchange. A quarrel needs different entries that
    // IsCanMosaic does not allow together, and then a line of its own goes in front.
    const bool isQuarrel = leaving->Entry != gem.Entry && !GemMng::IsCanMosaic(leaving->Entry, gem.Entry);
    return (isQuarrel ? LocalLanguage::GetTips(tips::betterGemThere) + "\n" : "") +
           LocalLanguage::GetTipsFormat(tips::insteadOf, GemFacts::nameOf(gem.Quality),
                                        GemFacts::nameOf(leaving->Quality) + " (" +
                                            GemMng::GetGemDes(leaving->Entry, leaving->Quality) + ")");
}

// Of everybody's power together, since what Wren gains or loses towers and Kettle feel as well.
std::int64_t powerChangeBy(const SaveGemTable& gem, int socket) {
    // Tries the gem out in the real table: the first function given to powerChange sets it, the
    // second puts the socket back as it was. Both write to the same place, the table key for this
    // slot and socket.
    auto& sockets = ExcelDB::Instance().SaveRole1Table();
    const int place = GemMng::GetS2TTabIdx(gem.Part, socket);
    const SaveRole1Table* const row = sockets.find(place);
    const auto set = [&sockets, place](int seq) { sockets.Insert({place, seq}); };
    return GameMng::powerChange([&] { set(gem.Id); },
                                [&, before = row ? std::optional(row->Value) : std::nullopt] {
                                    // A socket that had no row gets its row deleted again, so the
                                    // trial leaves none behind.
                                    before ? set(*before) : sockets.Delete(place);
                                });
}
}  // namespace

void PanelGemDescripCtrl::init(int seq, int slot) {
    const SaveGemTable* const shown = ExcelDB::Instance().SaveGemTable(seq);
    m_Seq = seq;
    // The gem's own slot wins over the one handed in; slot counts just when there is no such gem,
    // as with gem 0.
    m_Part = shown ? shown->Part : slot;
}

void PanelGemDescripCtrl::onStarted() {
    btnMosaic->onClick([this] { OnMosaic(); });
    btnReplace->onClick([this] { ReplaceGem(); });
    btnQuickUnequip->onClick([this] { GemMng::TakeAllOut(m_Part); });
    for (int i = 0; i < GemMng::sockets; ++i) {
        sockets[i]->Btn().onClick([this, i] {
            // The gem is looked up at the tap, so the handler stays right after gems have come and
            // gone. An empty socket opens nothing.
            if (const SaveGemTable* const set = GemMng::gemIn(m_Part, i + 1))
                open(panels::socketedGem, set->Id);
        });
    }
    redrawWithSave(*this, &PanelGemDescripCtrl::redraw);
}

void PanelGemDescripCtrl::redraw() {
    const SaveGemTable* const shown = ExcelDB::Instance().SaveGemTable(m_Seq);
    // Worked out anew at each redraw, since what is in the sockets may have changed.
    const GemMng::Fit fit = shown ? GemMng::placeFor(*shown) : GemMng::Fit();
    showGem(shown, fit);
    showSlot();
    showSockets(fit);
    showSum();
}

void PanelGemDescripCtrl::showGem(const SaveGemTable* shown, const GemMng::Fit& fit) {
    for (Object* part : {&gem->object(), &btnMosaic->object()}) part->setActive(shown);
    // Drawing a new entry is offered from quality worstToReroll upwards.
    btnReplace->object().setActive(shown && shown->Quality >= GemMng::worstToReroll);
    btnGood->object().setActive(!shown);
    // The button goes grey but stays, and a tap on it can then tell the reason.
    btnMosaic->setGrey(fit.trouble > 0);
    hint->setText(shown ? whatHappens(*shown, fit) : "");
    if (shown) {
        GemFacts::showTitle(*title, shown->Quality);
        gem->show(*shown);
        // After show, which hides the power line. Without a socket for the gem there is no change
        // to measure.
        if (fit.socket > 0) gem->showPower(powerChangeBy(*shown, fit.socket));
    } else {
        title->setText(LocalLanguage::GetTips(tips::featureName(UnlockFuncIdx::Gem)));
    }
}

void PanelGemDescripCtrl::showSlot() {
    // A slot with equipment takes the name and icon of what is worn. A bare one falls back to its
    // general name and a picture numbered 14 higher, so slot 1 uses 15.
    const SaveEquipTable* const worn = EquipManager::wornIn(m_Part);
    const EquipTable* const kind = worn ? ExcelDB::Instance().EquipTable(worn->EquipId) : nullptr;
    slotName->setText(kind ? std::string(kind->Name) : LocalLanguage::GetTips(tips::slotName(m_Part)));
    partIcon->setPicture(kind ? AssetMng::LoadIcon(kind->Icon, icons::equip)
                              : Assets::get<Picture>("Ui/Sprites/UI/RolePanelUI/juese_yuanjian_" +
                                                     std::to_string(m_Part + 14)));
}

void PanelGemDescripCtrl::showSockets(const GemMng::Fit& fit) {
    for (int socket = 1; socket <= GemMng::sockets; ++socket) {
        const SaveGemTable* const set = GemMng::gemIn(m_Part, socket);
        // The free socket that the gem would go to shows it as still to come. No socket has the
        // number 0, so a fit without a socket matches none here.
        if (socket == fit.socket && !set) {
            sockets[socket - 1]->expect(*ExcelDB::Instance().SaveGemTable(m_Seq));
        } else {
            sockets[socket - 1]->Init(set);
        }
        // Marks the gem that would have to leave and the one named as rival. This comes after
        // Init, which would take the rim off again.
        if (set && (socket == fit.socket || socket == fit.rival)) sockets[socket - 1]->mark();
    }
}

void PanelGemDescripCtrl::showSum() {
    GemMng::Base sum;
    for (int socket = 1; socket <= GemMng::sockets; ++socket) {
        const SaveGemTable* const set = GemMng::gemIn(m_Part, socket);
        if (!set) continue;
        const GemMng::Base one = GemMng::GemBaseAttr(set->Entry, set->Quality, set->Part);
        // Values add up, while the attribute is that of the last gem found: 30 and 20 give 50.
        sum = {one.attribute, sum.value + one.value};
    }
    sumAttrIcon->object().parent()->setActive(sum.value > 0);
    sumAttrIcon->setPicture(GemFacts::attributeIcon(sum.attribute));
    textSumAttr->setText("+" + Util::FormatPower(sum.value));
    // Taking everything out is offered along with the sum, when there is something to take.
    btnQuickUnequip->object().setActive(sum.value > 0);
}

void PanelGemDescripCtrl::OnMosaic() {
    const SaveGemTable* const chosen = ExcelDB::Instance().SaveGemTable(m_Seq);
    // Once the gem is set m_Seq is 0, so a second tap ends here.
    if (!chosen) return;
    // Asked before PutIn, as the answer is meant for a gem that is still outside.
    const int socket = GemMng::placeFor(*chosen).socket;
    // The hint already holds the reason from the last redraw, so the tip repeats the same words.
    if (socket == 0) return Util::ShowTip(hint->text());
    GemMng::PutIn(*chosen);
    SoundManager::Instance().PlaySound(sounds::ring);
    moves::putOn(gem->picture(), sockets[socket - 1]->object(), &partIcon->object());
    // From the next redraw on the sockets stand alone, with the button to close instead of the one
    // to set.
    m_Seq = 0;
}

void PanelGemDescripCtrl::ReplaceGem() {
    // With true the check may tell the player why it refuses.
    if (!GemMng::IsCanReplaceEntry(m_Seq, true)) return;
    // This panel goes first, so the one for new entries does not open on top of it.
    GameMng::GoBack(panels::gem);
    open(panels::gemReroll, m_Seq);
}
