/*
 * Builds one button from a template that names feature 41 and checks that lock news about that
 * feature alone changes whether it can be used and how it looks.
 */
#include "game/core/RecvLockState.h"

#include "engine/template/Package.h"
#include "game/core/names/features.h"
#include "game/core/names/recordEvents.h"

using RecvLockStateTest = PackageTest;

TEST_F(RecvLockStateTest, FollowsItsOwnFeature) {
    const RecvLockState& button = *create(R"(
        <Image controller="RecvLockState" unlockIdx="41" imgs="." texts="label">
          <Text name="label"/><Object name="lockTrans"/>
        </Image>)")
                                       .find<RecvLockState>();
    world.run(0.02f);
    // The rows run in order on the same button, so each expects what the earlier ones left: news
    // about friends must leave it shut in the second row and open in the fourth.
    const std::tuple<const char*, int, bool, bool> news[] = {
        {"closed", features::mail, false, false},
        {"another one opens", features::friends, true, false},
        {"opens", features::mail, true, true},
        {"another one closes", features::friends, false, true},
    };
    for (const auto& [why, feature, opens, isOpen] : news) {
        fire(events::lockChanged, {feature, opens});
        EXPECT_EQ(button.IsEnable(), isOpen) << why;
        EXPECT_EQ(button.object().child("lockTrans")->isActive(), !isOpen) << why;
        EXPECT_EQ(button.find<Image>()->isGrey(), !isOpen) << why;
        EXPECT_EQ(button.object().child("label")->find<Text>()->color() == Color(), isOpen) << why;
    }
}
