// The main scene's controller: the player's values, the menus' shared pictures, and every panel of the main screen.
// Its members stand with their features, in the headers below; its operations in the source files of those features.
// What is new doesn't go in here, where each change compiles most of the game anew: it is a component of its own with
// requests of its own, as MassDismantle is.
#pragma once

#include "arena/arena_prices.h"
#include "arena/arena_top.h"
#include "campaign/campaign_screens.h"
#include "campaign/map_travel.h"
#include "campaign/mode_sliders.h"
#include "formations/formation_screens.h"
#include "guild/pickers.h"
#include "heroes/evolution/form_switch.h"
#include "heroes/evolution/fusion_view.h"
#include "heroes/hero_panel.h"
#include "heroes/hero_refunds.h"
#include "items/equipment_views.h"
#include "menu/battle_previews.h"
#include "menu/list_reveal.h"
#include "menu/main_screen.h"
#include "menu/menu_actions.h"
#include "menu/menu_clock.h"
#include "menu/menu_tabs.h"
#include "menu/reward_panel.h"
#include "menu/shared_look.h"
#include "player/account_inputs.h"
#include "player/player_profile.h"
#include "player/player_state.h"
#include "player/social_panels.h"
#include "settings/display_settings.h"
#include "summon/key_purchase.h"

class Chat;
class CheckNewDay;
class CheckSession;
class Campaing_Level;
class Music;

class Game_Control
    : public Component,
      public Features<PlayerState, PlayerProfile, SharedLook, MainScreen, DisplaySettings, MenuClock, KeyPurchase,
                      ArenaPrices, ArenaTop, ListReveal, ModeSliders, MapTravel, MenuTabs, Pickers, AccountInputs,
                      HeroPanel, HeroRefunds, FormSwitch, FusionView, FormationScreens, EquipmentViews, SocialPanels,
                      CampaignScreens, RewardPanel, MenuActions, BattlePreviews> {
public:
    static inline Ref<Game_Control> GC;

    SCENE_MEMBERS(Ref<CheckSession>, CS)
    SCENE_MEMBERS(Ref<CheckNewDay>, CND)

    // Display settings. Loading applies what is held; otherwise the switch turns and is stored.
    void SwitchErrors(bool load);
    void SwitchFPS(bool load);
    void SwitchGoldUnitAnim(bool load);
    void Fps_left();
    void Fps_right();
    void PositionUIPanelByScale(float scale);
    void SelectQuality(float value);       // 0.6, 0.8 or 1
    void SwitchNotification_1(int value);  // any of the four

    void ExitGame();
    void PlayDialogueStore();
    void PlayDialogueBlacksmith();
    void SwitchTabChampions(int tab);  // 1 this server's leader board, 2 that of all
    void LateClosePanelSetupUndeground();

    // Countdowns to the next day: on screen or not. The last three only once today's was taken or chosen.
    void SwitchStoreTimer(bool value);
    void SwitchStoreSkins(bool value);
    void SwitchEveryDayTimer(bool value);
    void Switch7DayTimer(bool value);
    void SwitchLabChangesTimer(bool value);

    // The account: what was written decides whether its button answers.
    void CheckInputCode();
    void CheckCanChangeName();
    void CheckLenghtMail();
    void M_SendCodeResetPassword() { start(RequestPasswordResetCode()); }
    void M_ResetPassword() { start(ConfirmPasswordReset()); }

    void UnSelectBackPanel();  // a tap beside the description of a passive skill

    // Lists of cards: filters and order. A filter is a class, or "All" and perhaps who asks: "AllFromFusion".
    void SortUnitsInArmy(const std::string& sortClass);
    void SortLeadersInArmy(const std::string& sortClass);
    void SortHeroesGold();
    void SortInventory(int typeSort, bool smooth);  // 0 all, 1 consumables, 2 heroes, 3 artefacts,
                                                    // 4 those for the blacksmith, 5 special artefacts
    void SortInvEquip(int value);                   // artefacts of one rarity; 0 is all

    // Their cards fade in one by one.
    Task<> SmoothShowUnits();
    Task<> SmoothShowInventory(int typeSort);
    Task<> SmoothShowQuest(int typeSort);
    Task<> SmoothShowArena();
    Task<> SmoothShowBossGlobal();
    Task<> SmoothShowStore();
    static Task<> RefreshScroll(Ref<Node> scrollname);  // to the top, once the list is laid out

    // The campaign maps: the location in view, jumps to the next one, and the icons of all.
    void CheckPos_Map();
    void CheckPos_MapElite();
    void Fast_Travel(bool forward);
    void Fast_Travel_Elite(bool forward);
    Task<> RefreshMapImage(bool forward);
    Task<> RefreshMapImageElite(bool forward);
    void Fast_Travel(Ref<Node> icon_fast_map);

    // Sliders.
    void Switch_Panel_Select_Difficult();
    void Switch_Panel_Select_Difficult_Elite();
    void Switch_Panel_AutoBattle();
    void Switch_Panel_AutoBattle_Elite();
    void AutoBattlePass_Plus();
    void AutoBattlePass_Minus();
    void AutoBattlePass_Plus_Elite();
    void AutoBattlePass_Minus_Elite();
    void Slider_Auto_Change();
    void Slider_Auto_Change_Elite();
    void ClosePanelNewLevelPlayer();
    void OpenPanelPurchaseEnergy();
    void Purchase_energy_Plus();
    void Purchase_energy_Minus();
    void Slider_Energy_Change();
    void Mine_Plus();
    void Mine_Minus();
    void Slider_MineRes_Change();

    // The signs and rules of a guild that is being founded.
    void SwitchGuildEmblem(bool forward);
    void SwitchGuildFlagType(bool forward);
    void SwitchGuildFlagColor(bool forward);
    void SwitchGuildLanguage(bool forward);
    void SwitchGuildNeedLevel(bool forward);
    void AcceptSwitchEmblem();  // the emblem and flag of the picker

    void Switch_AvatarAndRamka(int value);  // 0 avatars, 1 frames, 2 chat frames, 3 avatars with skins

    // Quests.
    void Switch_QuestType(int value);  // 0 daily, 1 weekly, 2 achievements
    void QuestCheckAchievement(int questNumber, int value);
    void QuestCheckDaily(int questNumber, int value);
    void QuestCheckWeekly(int questNumber, int value);
    void QuestCheckAchievementSort();
    void RedButtonQuestCheck();

    // What the player can pay for.
    void CheckCostArt();
    void CheckCostSpecialArt();
    void CheckCostStore1();
    void CheckCostStore2();
    void CheckCostArena();
    void RankArena_Calculate(bool is_my_player);

    // Chests: their odds, the keys to open them, and the panel that sells keys.
    void ChangeTextChestInfo(const std::string& chestname);
    void CheckChestKey();
    void OpenPurchaseKeys(int chestType);
    void Quantity_Buy_Key_Plus();
    void Quantity_Buy_Key_Minus();
    void Slider_KeyPurchase_Change();

    // The hero panel.
    Decimal PowerUnitCalculation(Ref<Unit> unit);
    void CheckArtSet(Ref<Unit> targetUnit);
    void CheckBestArtefact(bool heroIsEmpty);
    void SwitchEquipInfo(bool load);
    void CheckCanUpgradeHero();
    void Lvl_Up_Unit_Start();
    void Lvl_Up_Unit_End();
    void Lvl_Up_Unit_Left();
    void ShowEffectLvlUpHeroes();
    void SwitchInfoHeroes(int value);   // 1 stats, 2 artefacts, 3 evolution, 4 special artefacts
    void SwitchInfoLeaders(int value);  // 1 stats, 2 evolution
    void NextUnitInfo();
    void PrevUnitInfo();
    void NextLeaderInfo();
    void PrevLeaderInfo();
    void ShowBlockUnit();
    void SwitchBlockUnit();
    void BlinkEvolutionStart();
    void SelectChangeEvolutionUnit(Ref<EvolutionLinks> target);  // of the forms that he could have instead

    // Artefact cards between the lists that offer them, and the window that upgrades an artefact.
    void ArtFromInvToSelect();
    void ArtFromSelectToInv();
    void ArtFromSelectToInvBlacksmith();
    void CheckCostUpgradeArtefact(bool from_inv);
    void SelectArtUpgradeCount(Ref<Node> place);  // the button of the level aimed at
    Task<> Disable_Panel_Artefacts_Upgrade();
    Task<> Disable_Panel_Merge_manual();

    // Formations. The ways into them, each from its mode's screen, and back.
    void FromMapToSelectUnit();
    void FromMapToSelectUnitElite();
    void FromBossGlobalToSelectUnit();
    void FromLabyrinthToSelectUnit();
    void TrialSetupAttack();
    void DungeonSetupAttack();
    void ArenaSetupDefense();
    void ArenaSetupAttack();
    void CloseSetupDefenseArena();
    void BackFromSelectUnitBattle(bool startbattle);  // the Back button, and battles that begin
    void SwitchLeader(int value);                     // 1 shows the heroes, anything else the leaders
    void SwitchPrepareWaveElite(int wave);            // from 1
    void SwitchArrowPreviewEliteWave(bool next);      // through the enemies of an elite level
    void PowerFormation();
    void CheckConnectLeaderHeroFormation();
    void CheckConnectLeaderHeroFormationLoad();

private:
    void apply_frame_rate();
    void store_frame_rate();
    void move_evolution_streak();
    void repeat_level_up();
    void count_down_day();
    void count_down_newbie_pack();
    Task<> RequestPasswordResetCode();
    Task<> ConfirmPasswordReset();

protected:
    void wake() override;
    void first_step() override;
    void step() override;
};
