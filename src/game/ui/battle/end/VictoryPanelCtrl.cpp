#include "game/ui/battle/end/VictoryPanelCtrl.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <limits>
#include <tuple>

#include "engine/animation/Tween.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/boxes.h"
#include "game/core/names/errands.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tips/arena.h"
#include "game/core/names/tips/buttons.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/stageNews.h"
#include "game/ui/parts/copies.h"

COMPONENT(VictoryPanelCtrl);

// One of the things that open with this victory.
class NewThing : public Component {
public:
    FIELDS(icon, label)
    void show(const StageNews& what) {
        icon->setPicture(what.icon);
        label->setText(what.name);
    }

private:
    Image* icon = nullptr;
    Text* label = nullptr;
};
COMPONENT(NewThing);

namespace {
constexpr float partSeconds = 0.1f;
constexpr float gladSeconds = 0.8f;  // before the piggy bank covers it
constexpr float popSeconds = 0.2f;
constexpr float newsSeconds = 0.35f, newsHeight = 106.0f;
constexpr float readingSeconds = 2.5f;            // what has been won
constexpr std::size_t sheet = 1, rewardList = 2;  // of the parts

constexpr float largestPrize = 150.0f, smallestPrize = 84.0f, nameHeight = 30.0f, materialSize = 74.0f;
constexpr float gap = 10.0f, widestGap = 26.0f;
constexpr float aboveAll = 8.0f;  // for the rims of the first row

constexpr int reviewAfterStage = 2;
enum ItemType { Money = 2, Material = 7 };

bool isTowerMode() { return PoolMng::battle.is(Fight::Night); }

// Artifacts end with a list of their own, which a reward text can't hold: the second one draws it anew.
std::string withoutList(const std::string& reward) {
    std::size_t end = 0;
    for (int field = 0; field < 5 && end != reward.npos; ++field) end = reward.find('|', end + 1);
    return reward.substr(0, end);
}

const std::vector<std::string>& allRewards() {
    static const std::vector<std::string> none;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    return battle ? battle->rewardItemList : none;
}

// See ItemTable; -1 of what is no plain item.
int typeOf(const std::string& reward) {
    const ItemTable* const item = ExcelDB::Instance().ItemTable(rewards::itemOf(reward));
    return item ? item->Type : -1;
}

// What an advert doubles: after a night shift everything, else money and material.
bool canBeDoubled(const std::string& reward) {
    return isTowerMode() || typeOf(reward) == Money || typeOf(reward) == Material ||
           rewards::itemOf(reward) == items::patternBox;
}

// What every battle brings, and what upgrades take: small, and without names.
bool isForLater(const std::string& reward) {
    constexpr std::array all{items::patternBox, items::stamina, items::experience};
    return typeOf(reward) == Material || std::ranges::find(all, rewards::itemOf(reward)) != all.end();
}

// What the stage's page has shown him beside the victory: he looks for it here.
std::vector<int> promisedItems() {
    const StageTable* const won = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
    const GameCtrl* const battle = GameCtrl::Instance;
    std::vector<int> items;
    if (!won || !battle || !battle->isMainNotPassed) return items;
    for (const std::string_view reward : split(won->Reward3, ',')) items.push_back(rewards::itemOf(reward));
    return items;
}

// Gear and its like first, then the better things.
int rankOf(const std::string& reward) {
    const ItemTable* const item = ExcelDB::Instance().ItemTable(rewards::itemOf(reward));
    return item ? -item->Quality : std::numeric_limits<int>::min();
}

std::string rewardsToDouble() {
    std::string all;
    for (const std::string& reward : allRewards()) {
        if (canBeDoubled(reward)) all += withoutList(reward) + ",";
    }
    return all;
}

bool hasSomethingToDouble() {
    if (PoolMng::battle.is(Fight::First)) return false;
    const bool isRareErrand =
        BaseGameCtrl::stage() == errands::artifacts || BaseGameCtrl::stage() == errands::petFood;
    return !isRareErrand && !rewardsToDouble().empty();
}

bool hasDoubledAll() { return SettingMng::Get(settings::victoriesDoubled) >= Config::WinRewardAdCount; }

bool canDouble() { return !hasDoubledAll() && GameMng::IsAdsReady(false) && hasSomethingToDouble(); }
}  // namespace

void VictoryPanelCtrl::onStarted() {
    GameMng::GoBack(panels::towerSkillChoice);  // nobody needs them any more
    GameMng::GoBack(panels::towerScroll);
    SettlementCtrl::onStarted();
    showNews();
    arrangeRewards();
    SoundManager::Instance().PlaySound(sounds::victory);
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    stageName->setText(battle ? battle->GetStageName() : "");
    stageName->object().parent()->setActive(!stageName->text().empty());  // the first battle has none
    Text& goOn = *btnConfirm->object().findInChildren<Text>();
    if (!GameCtrl::Instance || !GameCtrl::Instance->IsMainStage()) {  // no next stage follows
        goOn.setText(LocalLanguage::GetTips(tips::confirm));
    } else if (PoolMng::battle.is(Fight::First) || BaseGameCtrl::stage() == Config::StageCount) {
        goOn.setText(LocalLanguage::GetTips(tips::map));
    }
    btnAds->object().setActive(canDouble());
    btnAds->onClick([this] { OnAds(); });
    onlyText->object().setActive(canDouble() && !isTowerMode());
    if (hasDoubledAll() && hasSomethingToDouble()) tellWhyNotDoubled();
    for (UiRect* part : trans) part->object().setScale(part == trans[sheet] ? Vec2{1.0f, 0.0f} : Vec2{});
    start(reveal());
}

// The button has been there after each victory of today, so it doesn't go without a word.
void VictoryPanelCtrl::tellWhyNotDoubled() {
    onlyText->object().setActive(true);
    onlyText->setText(fmt::format(
        "{}: {}", btnAds->object().findInChildren<Text>(true)->text(),
        LocalLanguage::GetTipsFormat(tips::usedToday, Config::WinRewardAdCount, Config::WinRewardAdCount)));
    onlyText->rect().setAnchoredPosition({0.0f, onlyText->rect().anchoredPosition().y});
}

// They have been promised before the battle, and stand above all that it pays.
void VictoryPanelCtrl::showNews() {
    const StageTable* const won = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
    const GameCtrl* const battle = GameCtrl::Instance;
    if (!won || !battle || !battle->isMainNotPassed) return;
    const std::vector<StageNews> all = newsOf(*won);
    if (all.empty()) return;
    showCopies<NewThing>(*newThings, *newThing, all,
                         [](NewThing& view, const StageNews& one) { view.show(one); });
    news->setActive(true);
    news->setScale(0.0f);
    UiRect& list = *trans[rewardList];
    list.setSize(list.size() - Vec2{0.0f, newsHeight});
    list.setAnchoredPosition(list.anchoredPosition() - Vec2{0.0f, newsHeight / 2.0f});
}

// Prizes as large as all of them fit, each with its name; below them in one heap what is for later.
void VictoryPanelCtrl::arrangeRewards() {
    promised = promisedItems();
    std::ranges::sort(shown, {}, [this](const Shown& one) {
        return std::tuple(isSmall(one.reward), !isPromised(one.reward), rankOf(one.reward), one.reward);
    });
    if (PoolMng::battle.isForNewcomers()) showFew();
    for (const auto& [reward, cell] : shown) {
        const bool isForHeap = isSmall(reward);
        cell->setParent(&(isForHeap ? materials : prizes)->object(), false);
        cell->child("title")->setActive(!isForHeap);
    }
    Object& heap = *materials->object().parent();
    heap.setActive(materials->object().childCount() > 0);
    nameForLater();
    setCells(*materials, materialSize, 0.0f);
    const float heapHeight = heap.isSelfActive() ? heap.find<UiRect>()->size().y : 0.0f;
    const float room = trans[rewardList]->size().y - heapHeight - aboveAll;
    float size = largestPrize;
    do setCells(*prizes, size, nameHeight);
    while (prizes->object().find<UiRect>()->size().y > room && (size -= 2.0f) >= smallestPrize);
    content->setHeight(std::max(trans[rewardList]->size().y, content->preferredSize(content->size().x).y));
}

// A newcomer knows hardly any of them yet. The others are in his bag all the same.
void VictoryPanelCtrl::showFew() {
    constexpr int most = 4;
    const auto prizes =
        std::ranges::count_if(shown, [this](const Shown& one) { return !isSmall(one.reward); });
    const auto rest = shown.begin() + std::clamp<std::ptrdiff_t>(prizes, 0, most);
    for (auto one = rest; one != shown.end(); ++one) destroyNow(one->cell);
    shown.erase(rest, shown.end());
}

bool VictoryPanelCtrl::isPromised(const std::string& reward) const {
    const int item = rewards::itemOf(reward);
    return item > 0 && std::ranges::find(promised, item) != promised.end();
}

bool VictoryPanelCtrl::isSmall(const std::string& reward) const {
    return isForLater(reward) && !isPromised(reward);
}

// As many as fit, the best first. A tap on one tells what it is for.
void VictoryPanelCtrl::nameForLater() const {
    const std::string title = forLater->text();
    for (std::string names = title; const Shown& one : shown) {
        const ItemTable* const item = ExcelDB::Instance().ItemTable(rewards::itemOf(one.reward));
        if (!item || !isSmall(one.reward)) continue;
        const std::string before = forLater->text();
        names += (names == title ? ": " : ", ") + item->Name;
        forLater->setText(names);
        if (forLater->preferredSize(0.0f).x > forLater->rect().size().x) return forLater->setText(before);
    }
}

// In rows of the same length.
void VictoryPanelCtrl::setCells(GridLayout& cells, float size, float below) const {
    const float width = trans[rewardList]->size().x - 2.0f * gap;
    const int count = std::max(cells.object().childCount(), 1),
              most = roundDown((width + gap) / (size + gap)), rows = (count - 1) / most + 1,
              columns = (count - 1) / rows + 1;
    const float beside = std::min((width + gap) / static_cast<float>(columns) - size, widestGap);
    cells.setCells({size, size}, {beside, gap + below}, columns);
    cells.object().find<UiRect>()->setHeight(static_cast<float>(rows) * (size + gap + below));
}

void VictoryPanelCtrl::leave() {
    GameMng::IsBackFromSucc = true;
    GameMng::IsBackFromFail = false;
    SettlementCtrl::leave();
}

Routine VictoryPanelCtrl::reveal() {
    for (std::size_t i = 0; i < trans.size(); ++i) {
        tween(*trans[i]).scaleTo(1.0f, popSeconds).ease(Ease::OutBack);
        if (i == rewardList) showNewsAndRewards();
        co_await waitSeconds(partSeconds);
    }
    co_await waitUntil([this] { return hasShownRewards; });
    co_await waitSeconds(gladSeconds);
    const GameCtrl* const battle = GameCtrl::Instance;
    if (battle && !PoolMng::battle.is(Fight::First)) fillPiggyBank();
}

// From above downwards, so that nothing comes between what is there.
void VictoryPanelCtrl::showNewsAndRewards() {
    if (news->isSelfActive()) {
        SoundManager::Instance().PlaySound(sounds::levelUp);
        tween(*news).scaleTo(1.0f, newsSeconds).ease(Ease::OutBack);
    }
    start(showRewards());
}

void VictoryPanelCtrl::fillPiggyBank() {
    const int added = GameCtrl::Instance->savedDiamonds;
    const auto askLater = [this] { after(readingSeconds, ShowReview); };
    added > 0 ? open(panels::piggyBankFills, added, {this, askLater}) : askLater();
}

void VictoryPanelCtrl::ShowReview() {
    if (SettingMng::Get(settings::highestStage) <= reviewAfterStage) return;
    const std::string asked = "review" + std::string(MPackageSetting::bundleversion);
    if (KeyValueStore::instance().number(asked) > 0) return;
    GameMng::OpenGoogleReview();
    KeyValueStore::instance().set(asked, 1);
}

// The advert may end when the player has left long ago: its reward is due all the same.
void VictoryPanelCtrl::OnAds() {
    btnAds->setInteractable(false);
    const auto pay = [panel = Ref<VictoryPanelCtrl>(this), doubled = rewardsToDouble()] {
        if (panel) {
            panel->btnAds->object().setActive(false);
            panel->onlyText->object().setActive(false);
            panel->showDoubled();
        }
        SettingMng::Add(settings::victoriesDoubled, 1);
        GameMng::ShowRewardPanel(doubled, sources::advert);
    };
    GameMng::WatchAds({noOwner, pay}, adverts::doubleReward, false, true,
                      {this, [this] { btnAds->setInteractable(true); }});
}

// Of equipment and the like it shows how often they came.
void VictoryPanelCtrl::showDoubled() {
    for (const auto& [reward, place] : shown) {
        AwardItemView* const cell = place ? place->find<AwardItemView>() : nullptr;
        if (!cell || !canBeDoubled(reward)) continue;
        const rewards::Entry entry = rewards::read(reward).front();
        cell->SetCount(entry.isItem() ? Util::FormatNum(2 * entry.number(1)) : "×2");
    }
}
