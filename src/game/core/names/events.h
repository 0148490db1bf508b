#pragma once
#include <string>

#include "engine/object/Event.h"
#include "engine/object/OwnedCall.h"

class Collider;

// Everything that one part of the game tells the others: fire(events::itemChanged, items::gold). The text is
// what templates and animations call it.
namespace events {

// ---- clock and account ----
inline constexpr Event<> enterGame{"EnterGame"};    // the player is logged in and may begin
inline constexpr Event<> dayChanged{"DayChanged"};  // after the daily resets
inline constexpr Event<> weekChanged{"WeekChanged"};
inline constexpr Event<> monthChanged{"MonthChanged"};
inline constexpr Event<> freeGoldDraw{"GoldGashaponFreeTime"};  // every second while a free gold draw waits
inline constexpr Event<> serverChosen{"RefreshServerInfo"};
inline constexpr Event<> referralCodeKnown{"RefCodeChange"};
inline constexpr Event<> userInfoChanged{"RefreshUserInfo"};  // the player has another name
inline constexpr Event<int> headTouched{"RefreshHeadInfo"};   // icon id

// ---- items, power, red dots ----
inline constexpr Event<int> itemChanged{"ItemChanged"};              // item id
inline constexpr Event<std::string> itemFlies{"ItemChangedEffect"};  // "item id|count"; itemChanged follows
inline constexpr Event<> goldChanged{"GoldChange"};
inline constexpr Event<> staminaChanged{"PowerChange"};
inline constexpr Event<> levelRose{"RefeshAchievement"};    // the player's
inline constexpr Event<> attributesChanged{"AtrrChanged"};  // the hero's
inline constexpr Event<> fightPowerChanged{"FightPowerChanged"};
inline constexpr Event<int> redDotChanged{
    "RefreshRedDotMsg"};  // by something that is not in the save: its id

// ---- panels ----
inline constexpr Event<> panelCloses{"PanelCloses"};    // what lay below it comes to light
inline constexpr Event<> panelsClosed{"CheckPopUp"};    // nothing is open: the next pop-up may come
inline constexpr Event<> loadingBegins{"LoadingOpen"};  // the player has to wait for an answer ...
inline constexpr Event<> loadingEnds{"LoadingClose"};   // ... and goes on
inline constexpr Event<> blockEnds{"PanelBlockClose"};
inline constexpr Event<> closeDescription{"ItemDesPanelShow"};  // of an item: its cell is gone
inline constexpr Event<> closeTreasurePreview{"ShowtreasureInfo"};
inline constexpr Event<int> chestsOpening{"NormalBoxOnAni"};  // 2 one opens: touch none; 1 it is open
inline constexpr Event<> advertPromptClosed{"AdsTipCancel"};

// ---- city and stage map ----
inline constexpr Event<int> pageChanged{"MainPageChanged"};  // page index
inline constexpr Event<> showBuildings{"MShowPerform"};
inline constexpr Event<int> growthShown{"ShowGrowth"};  // there: one of names/features.h
inline constexpr Event<> showChallenges{"MShowChallege"};
inline constexpr Event<> showRole{"MShowRoleInfo"};
inline constexpr Event<> showStore{"MShowStore"};
inline constexpr Event<> shelvesFold{"FoldShelves"};        // those beside the map: another one unfolds
inline constexpr Event<> doorsUnfold{"UnfoldDoors"};        // those beside the map: a guide leads there
inline constexpr Event<> offersChanged{"RefreshGiftList"};  // those beside the map
inline constexpr Event<int> stageChestTouched{"LevelBoxTouched"};  // a locked one: index
inline constexpr Event<> stageChestShown{"levelDescClick"};        // its reward has been seen

// ---- tutorial ----
inline constexpr Event<> guideToMap{"GuideBackCombat"};
inline constexpr Event<> guideLeavesGems{"DoGuideCloseGemMode"};
inline constexpr Event<> guideDrawsGold{"DoGuideBuyGold"};
inline constexpr Event<> guideDrawsGem{"DoGuideBuyGem"};
inline constexpr Event<> guideOpensArtifact{"DoGuideArtiGift"};
inline constexpr Event<> guideScrollsContent{"ChangeContentHeight"};
inline constexpr Event<> removeMapPointer{"ClosePanelGuide2"};
inline constexpr Event<int> pointAtStage{"ShowHandToStage"};  // stage id

// ---- battle ----
inline constexpr Event<> pauseBattle{"OnPauseGame"};
inline constexpr Event<> resumeBattle{"OnResumeGame"};
inline constexpr Event<int> battleEnds{"GameEnd"};  // whose dragon died: 0 ours, 1 the opponent's
inline constexpr Event<Collider*> enemyAppeared{"AddEnemyToParticle"};
inline constexpr Event<int> roleDied{"RoleDied"};                                      // user id
inline constexpr Event<std::string, OwnedCall<>> fallenHeroSpeaks{"DeadPlayerSpeak"};  // while he is down
inline constexpr Event<> revive{"DoReborn"};
inline constexpr Event<> giveUpRevive{"GiveUpReborn"};
inline constexpr Event<> heroAttackChanged{"PlayerAtkChanged"};
inline constexpr Event<> trialWeaponPicked{"SetEquipIdInGame"};
inline constexpr Event<int> dragonHurt{"DragonHurt"};     // damage
inline constexpr Event<float> dragonWeak{"DragonLow30"};  // the towers' bonus below 30 % health, then 0
inline constexpr Event<int> towerBroken{"TowerBroken"};   // tower type
inline constexpr Event<int> towerRevived{"TowerRevive"};  // tower type
inline constexpr Event<int> towerAttributesChanged{"TowerAtrrChanged"};  // tower type
inline constexpr Event<> towerOverdriveChanged{"TowerOverReInit"};

// ---- what the battle screen shows ----
inline constexpr Event<int> battleSecond{"BattleSecond"};        // seconds of play
inline constexpr Event<float> battleProgress{"BattleProgress"};  // share of the stage's length
inline constexpr Event<bool> waveAnnounced{"WaveAnnounced"};     // true: a boss, false: a huge wave
inline constexpr Event<int> badDayFelt{"BadDayFelt"};            // one of names/badDays.h
inline constexpr Event<int, int> bossAppeared{"BossAppeared"};   // instance id, enemy id
inline constexpr Event<int, float> bossHurt{"BossHurt"};         // instance id, share of its health
inline constexpr Event<int> bossDied{"BossDied"};                // instance id
inline constexpr Event<int, int> fewAreLeft{"FewAreLeft"};       // after the last boss: how many, who
inline constexpr Event<float> dragonHealthChanged{"DragonHealthChanged"};  // share that is left of ours
inline constexpr Event<int> heroLevelChanged{"HeroLevelChanged"};
inline constexpr Event<float> heroExperienceChanged{"HeroExperienceChanged"};  // share of the next level
inline constexpr Event<float> inkGathered{"InkGathered"};                      // share of the next ink level
inline constexpr Event<int> battleGoldChanged{"BattleGoldChanged"};
inline constexpr Event<> kettleHatches{"KettleHatches"};  // and nothing else is of interest
inline constexpr Event<bool> battleOver{"BattleOver"};    // won; a lost one may go on with a revive

// ---- choices in battle ----
inline constexpr Event<int> skillChosen{"SkillAdded"};            // skill id
inline constexpr Event<int> towerSkillChosen{"TowerSkillAdded"};  // tower skill id
inline constexpr Event<> skillPanelClosed{"ShowSkillCheck"};      // the next choice may come
inline constexpr Event<> guideTowerSkillChosen{"NextSkillGuide"};
inline constexpr Event<> guideSkillChosen{"QuitNewGuide"};

// ---- equipment and skins ----
inline constexpr Event<> equipBagChanged{"PackageEquipChanged"};
inline constexpr Event<> equipStrengthened{"RoleEquipChanged"};
inline constexpr Event<int> equipWorn{"RoleEquipChangedAt"};  // slot
// Slot, while the gems are shown; 0: it is not meant any more.
inline constexpr Event<int> equipTouchedForGems{"RoleEquipTouchedInGem"};
inline constexpr Event<> skinWorn{"SetDressUp"};

// ---- gems; "sequence id" is one piece in the bag ----
inline constexpr Event<int> gemSet{"RoleGemChangedAt"};        // socket: slot * 10 + place
inline constexpr Event<int> gemLocked{"GemLockStateChange"};   // sequence id; unlocked too
inline constexpr Event<int> gemRerolled{"ClearGemChangedAt"};  // sequence id

// ---- artifacts ----
inline constexpr Event<int> artifactFitted{"RefArtiRequie"};      // sequence id; taken off too
inline constexpr Event<int> artifactUpgraded{"ArtiUpgradeSucc"};  // sequence id

// ---- towers at home ----
inline constexpr Event<int> towerTouched{"TowerScroll"};   // tower type, in the list
inline constexpr Event<int> towerTurnedTo{"TowerSelect"};  // tower type, with the arrows

// ---- offers and shops ----
inline constexpr Event<int> offerBought{"IapBuyed"};  // offer id
inline constexpr Event<> firstRechargeClaimed{"FirstBuyReward"};
inline constexpr Event<> piggyBankBought{"CunqianguanBought"};
inline constexpr Event<> piggyBankClaimed{"CunqianguanClaimed"};
inline constexpr Event<int> choiceTouched{"ChangeSelfChooseState"};  // item id, in a list to choose from
inline constexpr Event<std::string> choiceShown{"ShowSelfChoose"};   // reward entry

// ---- tasks, mail, friends ----
inline constexpr Event<> mailsChanged{"MailListChange"};
inline constexpr Event<int> mailClaimed{"MailGetReward"};  // sequence number
inline constexpr Event<> noticesChanged{"NoticeChanged"};
inline constexpr Event<int> noticeTabTouched{"NoticeTabScroll"};  // tab id
inline constexpr Event<> friendsChanged{"RefreshFriendPanel"};
inline constexpr Event<> friendRequestsChanged{"RefreshApplyList"};
inline constexpr Event<> blackListChanged{"RefreshBlackList"};
inline constexpr Event<> likesChanged{"RefreshLikeRanking"};

// ---- marks in animations; each carries the name of the animated object ----
inline constexpr Event<std::string> mark1{"Event1"};
inline constexpr Event<std::string> mark2{"Event2"};
inline constexpr Event<std::string> mark3{"Event3"};
inline constexpr Event<std::string> mark4{"Event4"};

// ---- downloaded content ----
inline constexpr Event<std::string> comparingContent{"Load_Info"};   // what to tell the player
inline constexpr Event<bool> contentReady{"LoadManager_LoadReady"};  // PoolManager can load by name

}  // namespace events
