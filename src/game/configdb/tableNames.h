#pragma once

// clang-format off
// Every table of the config database but the wave tables, which share one kind of row.
#define CONFIG_TABLES(X) \
    X(StageTable) X(GuideWaveTable) X(LevelRewardTable) X(FunAstage1Table) X(FunAweaponTable) \
    X(TMStageTable) X(TMWaveTable) X(TMEnemyTable) X(ItemTable) X(IapTable) X(TokenTable) X(MallExpTable) \
    X(IapPriceTable) X(SingleRewardTable) X(GuanyingWeightTable) X(MizangPoolTable) X(MizangWeightTable) \
    X(TriggerpackTable) X(EnemyTable) X(EnemySkillTable) X(EnemyLevelTable) X(DropTable) \
    X(DragonUpgradeTable) X(DragonSkillInfoTable) X(DragonSkillTable) X(PetTable) X(PetattrTable) \
    X(PastureCollectTable) X(PastureRandomTable) X(PastureUpgradeTable) X(TowerInfoTable) \
    X(TowerUpgradeTable) X(TowerSkillTable) X(TowerTable) X(TowerTechTable) X(TowerTechUpgradeTable) \
    X(TowerTechReturnTable) X(SkillTable) X(PassiveSkillTable) X(SkillPrefabTable) X(AttrTable) \
    X(ChallengeAttrTable) X(ChallengeEffectTable) X(AchievementTable) X(TaskRewardTable) \
    X(SevenDayServiceTable) X(SgininRewardTable) X(ReportRewardTable) X(TipsTable) X(RewardTipsTable) \
    X(LetterTable) X(RedDotTable) X(SoundTable) X(BattlebaseTable) X(BattleshopTable) X(BattleTable) X(RankTable) \
    X(PlayerExpTable) X(EquipTable) X(EquipQualityTable) X(EquipLevelUpTable) X(SkinUpgradeTable) \
    X(ArtifactEntryTable) X(ArtifactTable) X(ArtifactUpgradeTable) X(ArtiSuitTable) X(GemTable) \
    X(GemBaseAttrTable) X(GuidingTable) X(GuideTable) X(GuidedTasksTable) X(UnlockFuncTable)

// Rows that a new player begins with.
#define SAVE_TABLES(X) \
    X(SaveItemTable) X(SaveSettingTable) X(SaveStatTable) X(SaveRole1Table) X(SaveEquipTable) \
    X(SaveGemTable) X(SaveArtiTable) X(Save2TowerArtiTable) X(SaveStrTable)
// clang-format on
