#include <algorithm>
#include <array>
#include <map>
#include <tuple>

#include "engine/object/Component.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/tips/gems.h"
#include "game/growth/GemMng.h"
#include "game/growth/PlayerAttr.h"

// Which gems make Wren strongest. "Fill", the arrows on gems and the red dots all ask here, so that they
// agree. Only "Fill" cares for gains that are hardly felt, too: it says that nothing better is left.

namespace {
int powerWith(const AttributeSet& change) {
    return PlayerAttr::GetPower(PlayerAttr::Instance().GetAttr(change));
}

void subtract(AttributeSet& from, const AttributeSet& values) {
    values.forEach([&from](int id, float value) { from.add(id, -value); });
}

// A slot judges a gem by the power that Wren gains with it there alone.
class GemSlot {
public:
    // planned: what further slots change before this one.
    explicit GemSlot(int number, const AttributeSet& planned = {})
        : number(number), withSet(planned), empty(planned) {
        for (int socket = 1; socket <= GemMng::sockets; ++socket) {
            set[socket - 1] = GemMng::gemIn(number, socket);
            if (set[socket - 1]) subtract(empty, GemMng::heroValues(*set[socket - 1]));
        }
        emptyPower = powerWith(empty);
    }

    int worthOf(const SaveGemTable& gem) const { return powerWith(with({&gem})) - emptyPower; }
    bool holds(const SaveGemTable* gem) const { return std::ranges::count(set, gem) > 0; }

    // What it would best hold. Of those that don't get along, the better one is always in the best choice, so
    // they can be taken one after the other.
    GemMng::List best() const {
        GemMng::List chosen;
        for (const Candidate& one : candidates()) {
            const bool getsAlong = std::ranges::all_of(chosen, [&one](const SaveGemTable* other) {
                return other->Entry != one.gem->Entry && GemMng::IsCanMosaic(other->Entry, one.gem->Entry);
            });
            if (getsAlong && chosen.size() < GemMng::sockets) chosen.push_back(one.gem);
        }
        return chosen;
    }

    // Those of the best that lie in the bag, if Wren would feel them.
    GemMng::List better() const {
        GemMng::List gems = best();
        const bool isStronger = PlayerAttr::isFelt(gainOf(gems));
        std::erase_if(gems, [&](const SaveGemTable* gem) { return !isStronger || holds(gem); });
        return gems;
    }

    bool isWorthFilling() const { return gainOf(best()) > 0; }

    // Those that stay keep their sockets. Answers with what is planned from then on.
    AttributeSet fill() const {
        const GemMng::List gems = best();
        auto next = gems.begin();
        for (int socket = 1; socket <= GemMng::sockets; ++socket) {
            if (std::ranges::count(gems, set[socket - 1]) > 0) continue;
            next = std::find_if(next, gems.end(), [this](const SaveGemTable* gem) { return !holds(gem); });
            const int seq = next == gems.end() ? 0 : (*next++)->Id;
            ExcelDB::Instance().SaveRole1Table().Insert({GemMng::GetS2TTabIdx(number, socket), seq});
        }
        return with(gems);
    }

private:
    struct Candidate {
        const SaveGemTable* gem;
        int worth;
        bool isSet;
    };

    AttributeSet with(const GemMng::List& gems) const {
        AttributeSet values = empty;
        for (const SaveGemTable* gem : gems) values.merge(GemMng::heroValues(*gem));
        return values;
    }

    int gainOf(const GemMng::List& gems) const { return powerWith(with(gems)) - powerWith(withSet); }

    // The best first. What is set stays there for nothing better, even if the player has set it to his harm.
    std::vector<Candidate> candidates() const {
        std::map<int, const SaveGemTable*> loose;  // the best of each entry
        for (const SaveGemTable& gem : ExcelDB::Instance().SaveGemTable()) {
            if (gem.Part != number || holds(&gem)) continue;
            const SaveGemTable*& known = loose[gem.Entry];
            if (!known || gem.Quality > known->Quality) known = &gem;
        }
        std::vector<Candidate> all;
        for (const SaveGemTable* gem : set) {
            if (gem) all.push_back({gem, std::max(worthOf(*gem), 0), true});
        }
        for (const auto& [entry, gem] : loose) {
            if (const int worth = worthOf(*gem); worth > 0) all.push_back({gem, worth, false});
        }
        std::ranges::sort(all, {}, [](const Candidate& one) {
            return std::tuple(-one.worth, !one.isSet, -one.gem->Quality, one.gem->Id);
        });
        return all;
    }

    int number;
    std::array<const SaveGemTable*, GemMng::sockets> set{};
    AttributeSet withSet, empty;  // how Wren's values differ from now, with all of these gems and without any
    int emptyPower = 0;
};
}  // namespace

GemMng::List GemMng::betterGems(int slot) {
    List all;
    for (int one = 1; one <= slots; ++one) {
        if (slot != 0 && slot != one) continue;
        const List gems = GemSlot(one).better();
        all.insert(all.end(), gems.begin(), gems.end());
    }
    return all;
}

bool GemMng::wouldHelp(const SaveGemTable& gem) {
    return isSlot(gem.Part) && std::ranges::count(betterGems(gem.Part), &gem) > 0;
}

GemMng::Fit GemMng::placeFor(const SaveGemTable& gem) {
    const Fit fit = fitOf(gem);
    if (fit.rival > 0 && gemIn(gem.Part, fit.rival)->Entry != gem.Entry) return {fit.rival};
    if (fit.trouble != tips::socketsFull) return fit;
    const GemSlot slot(gem.Part);
    std::pair<int, int> worst{slot.worthOf(gem), 0};
    for (int socket = 1; socket <= sockets; ++socket)
        worst = std::min(worst, {slot.worthOf(*gemIn(gem.Part, socket)), socket});
    return worst.second > 0 ? Fit{worst.second} : fit;
}

bool GemMng::PutIn(const SaveGemTable& gem) {
    const SaveGemTable* const leaving = gemIn(gem.Part, placeFor(gem).socket);
    return leaving ? ChangeRolePartGem(*leaving, gem.Id) : ChangeRolePartGem(gem, -1);
}

bool GemMng::AutoMosaic() {
    constexpr int rounds = 3;  // points in one slot make a share in another worth more
    AttributeSet planned;
    bool hasChanged = false;
    for (int i = 0; i < rounds * slots; ++i) {
        const GemSlot slot(i % slots + 1, planned);
        if (!slot.isWorthFilling()) continue;
        planned = slot.fill();
        hasChanged = true;
    }
    if (hasChanged) PlayerAttr::Instance().RefreshAttr();
    return hasChanged;
}

RED_DOT(redDots::gems) { return GemMng::HasBetterGem(0); }
