#include "game/core/AssetMng.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/render/Pictures.h"

TEST(AssetMng, AnswersAlsoForWhatNoTableKnows) {
    const Log::Catcher log;
    World world;
    EXPECT_EQ(AssetMng::LoadSkillAsset(-7), nullptr);
    EXPECT_EQ(log.count("there is no effect -7"), 1);
    for (const int skill : {-7, 9'998, 10'001}) {
        EXPECT_EQ(AssetMng::LoadSkillIcon(skill), &Pictures::current().standIn()) << skill;
        EXPECT_EQ(log.count("no icon for skill " + std::to_string(skill)), 1);
    }
}
