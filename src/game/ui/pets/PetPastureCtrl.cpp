/*
 * Runs the garden panel. What is placed and earned is drawn again with every change of the save,
 * the shed's time each second, and the order of the pets each frame. Pets are made from a template
 * when they are first placed, and afterwards only hidden or shown. The music starts with the panel
 * and stops when it is destroyed.
 */
#include <array>

#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/sounds/music.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/news.h"
#include "game/core/names/tips/pets.h"
#include "game/core/panels/PanelMng.h"
#include "game/growth/Pasture.h"
#include "game/growth/PetMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/ui/pets/CheckPetTouchCtrl.h"

// The Back Garden: the pets that dig wander about here, and the shed tells for how long.
class PetPastureCtrl : public Component {
public:
    FIELDS(earns, textColTip, textPetNum, meadow, pet, nobody, collected, textTip1, btnWareHouse, btnPasture,
           btnTalent, btnHelp)

private:
    void onStarted() override;
    void onDestroyed() override { SoundManager::Instance().StopMusic(sounds::gardenMusic); }
    void onFrame(float) override { putNearOnesInFront(); }
    void redraw();
    void RefreshColTime();
    void InitPet();
    void putNearOnesInFront();

    // Ids start at 1, so the first entry stays empty and ids 1 to 5 have room.
    std::array<CheckPetTouchCtrl*, 6> pets{};  // by their ids; made when they first come here

    Object* earns = nullptr;
    Text* textColTip = nullptr;
    Text* textPetNum = nullptr;
    Object* meadow = nullptr;
    const Template* pet = nullptr;
    Object* nobody = nullptr;
    Slider* collected = nullptr;
    Text* textTip1 = nullptr;
    Button* btnWareHouse = nullptr;
    Button* btnPasture = nullptr;
    Button* btnTalent = nullptr;
    Button* btnHelp = nullptr;
};
COMPONENT(PetPastureCtrl);

namespace {
// Without a pet there is nothing to place and nobody to teach.
template <class Asked>
void openWithPet(const Asked& panel) {
    PetMng::GetPetList().empty() ? Util::ShowTip(tips::noPets) : open(panel);
}

std::vector<std::string> rules() {
    std::vector<std::string> lines;
    // Relies on the help texts having consecutive numbers.
    for (int tip = tips::pastureHelp1; tip <= tips::pastureHelp6; ++tip)
        lines.push_back(LocalLanguage::GetTips(tip));
    return lines;
}
}  // namespace

void PetPastureCtrl::onStarted() {
    Pasture::CheckCollectRes();
    SoundManager::Instance().PlayMusic(sounds::gardenMusic);
    btnWareHouse->onClick([] { open(panels::shed); });
    btnPasture->onClick([] { openWithPet(panels::pasturePlaces); });
    btnTalent->onClick([] { openWithPet(panels::petTalents); });
    btnHelp->onClick([] {
        open(panels::pastureHelp, LocalLanguage::GetTips(tips::featureName(UnlockFuncIdx::PetPasture)),
             rules());
    });
    redrawWithSave(*this, &PetPastureCtrl::redraw);
    // Time passes without a change of the save, so the shed needs a clock of its own.
    every(1.0f, [this] { RefreshColTime(); });
}

void PetPastureCtrl::redraw() {
    int placed = 0, open = 0;
    for (int place = 0; place < Pasture::places; ++place) {
        // Adds the comparison as 0 or 1: two pets in three open places read "2/3".
        placed += Pasture::petAt(place) > 0;
        open += Pasture::isOpen(place);
    }
    textPetNum->setText(std::to_string(placed) + "/" + std::to_string(open));
    earns->setActive(placed > 0);
    nobody->setActive(PetMng::GetPetList().empty());
    textColTip->setText(LocalLanguage::GetTipsFormat(tips::perHour, Util::FormatNum(Pasture::goldPerHour())));
    InitPet();
    RefreshColTime();
}

void PetPastureCtrl::RefreshColTime() {
    const int seconds = Pasture::secondsCollected(), all = Pasture::secondsToFill();
    // Cast before dividing, as whole numbers would give 0 until the shed is full.
    collected->setValue(static_cast<float>(seconds) / static_cast<float>(all));
    textTip1->setText(seconds < all ? TimeMng::FormatTime(seconds, true, false, ":")
                                    : LocalLanguage::GetTips(tips::warehouseFull));
}

void PetPastureCtrl::InitPet() {
    for (int id = 1; id < static_cast<int>(pets.size()); ++id) {
        // A negative index means that the pet has no place here.
        const bool isHere = Pasture::CheckCanReqIndex(id) >= 0;
        // Init runs once for each pet, because it picks a random starting place. A pet that is
        // hidden and comes back stands where it was.
        if (isHere && !pets[id]) {
            pets[id] = pet->create(meadow).find<CheckPetTouchCtrl>();
            pets[id]->Init(id);
        }
        if (pets[id]) pets[id]->object().setActive(isHere);
    }
}

void PetPastureCtrl::putNearOnesInFront() {
    // Every child of the meadow must have a CheckPetTouchCtrl, as the result of find is used
    // unchecked.
    const auto nearness = [this](int i) { return meadow->child(i)->find<CheckPetTouchCtrl>()->nearness(); };
    // One pass of a bubble sort in each frame, with the nearest moving to the end. Values 300,
    // 200, 100 become 200, 100, 300 now and 100, 200, 300 in the next frame. Equal ones keep their
    // order, so they don't flicker.
    for (int i = 1; i < meadow->childCount(); ++i) {
        if (nearness(i) < nearness(i - 1)) meadow->child(i)->setSiblingIndex(i - 1);
    }
}
