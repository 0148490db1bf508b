/*
 * Lets the player choose a face and saves the choice. A tap on a HeadIconItem only fires
 * headTouched; HeadEditCtrl hears it, remembers the face in curHeadId and redraws everything, so
 * the cells hold no state of their own. Nothing is saved until btnChange is tapped, and a face
 * that depends on clothes is refused while those are missing.
 */
#include <numeric>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/tips/account.h"
#include "game/core/tour/marks.h"
#include "game/growth/Companion.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/copies.h"

namespace {
// Some come with clothes.
int skinOf(int head) { return head == 7 ? 1 : head == 8 ? 4 : 0; }
// A face without clothes gives skin 0 and is never locked. Face 7 needs skin 1 and stays locked
// while that has no star.
bool isLocked(int head) { return skinOf(head) > 0 && Companion::skin(skinOf(head)).star() <= 0; }

// A saved number outside 1 to AssetMng::heads falls back to face 1, so the callers can load a
// picture without checking.
int usedHead() {
    const int head = SettingMng::Get(settings::headIcon);
    return head >= 1 && head <= AssetMng::heads ? head : 1;
}
}  // namespace

// One of the faces to choose from.
class HeadIconItem : public Component {
public:
    FIELDS(icon, lock, used)
    void Init(int head, bool isSelected) {
        icon->setPicture(AssetMng::LoadHead(head));
        icon->setAlpha(isLocked(head) ? 0.5f : 1.0f);
        lock->setActive(isLocked(head));
        used->setActive(head == usedHead());
        showMark(object(), Mark::Chosen, isSelected);
        find<Button>()->onClick([head] { fire(events::headTouched, head); });
    }

private:
    Image* icon = nullptr;
    Object* lock = nullptr;
    Object* used = nullptr;
};
COMPONENT(HeadIconItem);

// The face that others see of the player.
class HeadEditCtrl : public Component {
public:
    FIELDS(face, info, heads, head, btnChange)

private:
    void onStarted() override;
    void redraw();
    void ChangeHeadIcon() const;

    // Starts with the face in use, so that one is marked as chosen when the panel opens.
    int curHeadId = usedHead();
    Image* face = nullptr;
    Text* info = nullptr;
    Object* heads = nullptr;
    const Template* head = nullptr;
    Button* btnChange = nullptr;
};
COMPONENT(HeadEditCtrl);

void HeadEditCtrl::onStarted() {
    btnChange->onClick([this] { ChangeHeadIcon(); });
    listen(events::headTouched, [this](int touched) {
        curHeadId = touched;
        redraw();
    });
    redrawWithSave(*this, &HeadEditCtrl::redraw);
}

void HeadEditCtrl::redraw() {
    // Faces are numbered from 1, so the cells get 1 up to and including AssetMng::heads.
    std::vector<int> all(AssetMng::heads);
    std::iota(all.begin(), all.end(), 1);
    showCopies<HeadIconItem>(*heads, *head, all,
                             [this](HeadIconItem& cell, int id) { cell.Init(id, id == curHeadId); });
    face->setPicture(AssetMng::LoadHead(curHeadId));
    const int skin = skinOf(curHeadId);
    info->setText(skin ? LocalLanguage::GetTipsFormat(tips::iconNeeds, Companion::skin(skin).name())
                       : LocalLanguage::GetTips(tips::iconFree));
    // Grey is only the look here; ChangeHeadIcon checks the lock again on the tap.
    btnChange->setGrey(isLocked(curHeadId));
}

void HeadEditCtrl::ChangeHeadIcon() const {
    if (isLocked(curHeadId)) return Util::ShowTip(tips::iconLocked);
    GameMng::GoBack(panels::headIcon);
    // The panel closes even if the face stays the same, but then nothing is saved, announced or
    // reported.
    if (curHeadId == usedHead()) return;
    SettingMng::Set(settings::headIcon, curHeadId);
    fire(events::userInfoChanged);
    Util::ShowTip(tips::iconChanged);
}
