/*
 * Turns an ArtiChoosenValues into toggles and drop-downs and back. init() keeps the caller's
 * answer and calls show(); confirming builds new values with chosen(), hands them to the answer
 * and goes back. Places in the lists are stored as they are or converted to bits, so the order of
 * the options set in onCreated() has to match what show() and chosen() expect. The suits are
 * picked in a panel of their own, and suitTypes holds them here.
 */
#include <array>
#include <bit>

#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/tips/artifacts.h"
#include "game/core/names/tips/kinds.h"
#include "game/growth/artifactEntries.h"
#include "game/growth/artifactFlags.h"
#include "game/rules/GameMng.h"
#include "game/ui/artifacts/artifactWords.h"

// Which artifacts the bag shows: by suit, quality, what they give first, and two rules about all else that
// they give.
class PanelArtiChoosenCtrl : public Component {
public:
    FIELDS(btnSuits, suitNames, quaTogs, entryTogs, rules, ddTypeRule, ddQuaRule, ddNumRule, btnReset,
           btnSure)
    void init(ArtiChoosenValues values, OwnedCall<ArtiChoosenValues> done);

private:
    void onCreated() override;
    void show(const ArtiChoosenValues& values);
    void showSuits(unsigned chosen);
    ArtiChoosenValues chosen() const;

    unsigned suitTypes = SuitEum::None;
    OwnedCall<ArtiChoosenValues> answer;

    Button* btnSuits = nullptr;
    Text* suitNames = nullptr;
    std::array<Toggle*, 4> quaTogs{};     // qualities 2 to 5
    std::array<Toggle*, 10> entryTogs{};  // rows of ArtifactEntryTable
    std::array<Text*, 2> rules{};
    std::array<DropDown*, 2> ddTypeRule{}, ddQuaRule{}, ddNumRule{};
    Button* btnReset = nullptr;
    Button* btnSure = nullptr;
};
COMPONENT(PanelArtiChoosenCtrl);
PANEL(panels::artifactFilter, &PanelArtiChoosenCtrl::init);

namespace {
constexpr int entryCount = 10, worstQuality = 2;

std::vector<std::string> entryNames() {
    std::vector<std::string> names;
    for (int entry = 1; entry <= entryCount; ++entry) names.push_back(nameInList(entry));
    // Any comes last, at place 10, which is entryCount: placeOf() and entriesAt() count on it.
    names.push_back(LocalLanguage::GetTips(tips::anyEntry));
    return names;
}

std::vector<std::string> qualityNames() {
    std::vector<std::string> names;
    // Quality 1 is at place 0 and any quality at place 5. show() and chosen() pass these places on
    // unchanged, so a new or moved option would change what subQua1 and subQua2 mean.
    for (int quality = 1; quality <= 5; ++quality) {
        names.push_back(Util::GetRichText(LocalLanguage::GetTips(tips::qualityName(quality)),
                                          Config::ArtiEntryQuaColor[quality - 1]));
    }
    names.push_back(LocalLanguage::GetTips(tips::anyEntry));
    return names;
}

// One entry, or else any: the last one of the list.
int placeOf(unsigned entries) {
    // The entry at place p has bit p + 1. A mask of 8 has its one bit at 3, so it goes to place 2,
    // and entriesAt(2) gives entry 3 again. Several bits, no bit, or None itself all go to the
    // last place.
    return std::has_single_bit(entries) && entries > EntryEum::None ? std::countr_zero(entries) - 1
                                                                    : entryCount;
}
unsigned entriesAt(int place) { return place < entryCount ? EntryEum::of(place + 1) : EntryEum::all; }
}  // namespace

void PanelArtiChoosenCtrl::onCreated() {
    for (std::size_t i = 0; i < rules.size(); ++i) {
        rules[i]->setText(LocalLanguage::GetTipsFormat(tips::rule, static_cast<int>(i) + 1));
        ddTypeRule[i]->setOptions(entryNames());
        ddQuaRule[i]->setOptions(qualityNames());
        // Place 0 means at least one, so the number in subNumMin1 or subNumMin2 is one less than
        // the count it asks for.
        ddNumRule[i]->setOptions({">=1", ">=2", ">=3"});
    }
    for (int i = 0; i < entryCount; ++i)
        entryTogs[i]->object().child("label")->find<Text>()->setText(nameInList(i + 1));
    btnSuits->onClick([this] {
        open(panels::artifactSuits, suitTypes, {this, [this](unsigned suits) { showSuits(suits); }});
    });
    // Only the toggles and lists change; the caller hears nothing until the player confirms.
    btnReset->onClick([this] { show({}); });
    btnSure->onClick([this] {
        answer(chosen());
        GameMng::GoBack(*this);
    });
}

void PanelArtiChoosenCtrl::init(ArtiChoosenValues values, OwnedCall<ArtiChoosenValues> done) {
    answer = std::move(done);
    show(values);
}

void PanelArtiChoosenCtrl::show(const ArtiChoosenValues& values) {
    showSuits(values.suit);
    for (int i = 0; i < 4; ++i) quaTogs[i]->setOn(QuaEum::IsHasQ(values.mainQua, worstQuality + i));
    for (int i = 0; i < entryCount; ++i) {
        // With None no toggle is lit, and chosen() makes None again when no toggle is lit.
        const bool isAny = (values.mainEntry & EntryEum::None) != 0;
        entryTogs[i]->setOn(!isAny && EntryEum::IsHasEntry(values.mainEntry, i + 1));
    }
    const std::array entries{values.subEntry1, values.subEntry2};
    const std::array qualities{values.subQua1, values.subQua2}, counts{values.subNumMin1, values.subNumMin2};
    for (std::size_t i = 0; i < rules.size(); ++i) {
        ddTypeRule[i]->setSelected(placeOf(entries[i]));
        ddQuaRule[i]->setSelected(qualities[i]);
        ddNumRule[i]->setSelected(counts[i]);
    }
}

void PanelArtiChoosenCtrl::showSuits(unsigned suits) {
    // Kept beside the words, as chosen() reads the suits from here.
    suitTypes = suits;
    suitNames->setText(wordsOfSuits(suits));
}

ArtiChoosenValues PanelArtiChoosenCtrl::chosen() const {
    ArtiChoosenValues values{.suit = suitTypes, .mainEntry = 0, .mainQua = 0};
    for (int i = 0; i < 4; ++i) {
        if (quaTogs[i]->isOn()) values.mainQua |= QuaEum::of(worstQuality + i);
    }
    for (int i = 0; i < entryCount; ++i) {
        if (entryTogs[i]->isOn()) values.mainEntry |= EntryEum::of(i + 1);
    }
    // mainQua, in contrast, stays 0 when no quality is lit.
    if (values.mainEntry == 0) values.mainEntry = EntryEum::None;
    values.subEntry1 = entriesAt(ddTypeRule[0]->selected());
    values.subEntry2 = entriesAt(ddTypeRule[1]->selected());
    values.subQua1 = ddQuaRule[0]->selected();
    values.subQua2 = ddQuaRule[1]->selected();
    values.subNumMin1 = ddNumRule[0]->selected();
    values.subNumMin2 = ddNumRule[1]->selected();
    return values;
}
