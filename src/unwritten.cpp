// Stand-ins for what is not written yet; a written operation takes its place by itself.

#include "heroes/hero_stat_calculator.h"
#include "heroes/slot.h"
#include "heroes/unit.h"
#include "load/load_data.h"
#include "load/send_data.h"
#include "net/check_new_day.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/server_select.h"
#include "state/game_control.h"
#include "state/int_to_text.h"
#include "state/shared_look.h"

#pragma GCC diagnostic ignored "-Wunused-parameter"

// A weak definition yields to an ordinary one of the same function: the linker takes the ordinary
// one and reports no duplicate, where two ordinary definitions would be an error. The match goes
// down to the parameter types, so when a method's parameters change in its header they must change
// here as well, or this file no longer compiles.
[[gnu::weak]] void Unit::OpenPanelUnit() {}
[[gnu::weak]] void Unit::OpenCollectionAdd() {}
[[gnu::weak]] void Unit::OpenEnemyPreview() {}
[[gnu::weak]] void Unit::OpenEnemyLabPreview() {}
// join_roster calls this for the hero whose panel is open, right after it has put the selection
// back. With this body the call leaves the hero as he is.
[[gnu::weak]] void Unit::StatCheckMax(bool showPopup) {}
[[gnu::weak]] void Unit::ShowArtefact() {}
[[gnu::weak]] void Unit::ShowArtefactSpecial() {}
// The parameters keep their names though nothing reads them, which is why the warning is turned
// off above.
[[gnu::weak]] void Unit::CheckHowManyBottleNeed(int _level, bool _is_preview_upgrade) {}
[[gnu::weak]] void Unit::LoadEvolutionTree() {}
// The eight methods from here on share one parameter list, and their removing counterparts follow
// in the same order. A slot number can be absent, which is different from slot 0.
[[gnu::weak]] void Unit::AddUnitInBattleSlot(std::optional<int> numberSlot, bool afterEvolution) {}
[[gnu::weak]] void Unit::AddUnitInBattleSlotElite(std::optional<int> numberSlot, bool afterEvolution) {}
[[gnu::weak]] void Unit::AddUnitInDefenseArena(std::optional<int> numberSlot, bool afterEvolution) {}
[[gnu::weak]] void Unit::AddUnitInAttackArena(std::optional<int> numberSlot, bool afterEvolution) {}
[[gnu::weak]] void Unit::AddUnitInDungeon(std::optional<int> numberSlot, bool afterEvolution) {}
[[gnu::weak]] void Unit::AddUnitInTrial(std::optional<int> numberSlot, bool afterEvolution) {}
[[gnu::weak]] void Unit::AddUnitInLabyrinth(std::optional<int> numberSlot, bool afterEvolution) {}
[[gnu::weak]] void Unit::AddUnitInBossGlobal(std::optional<int> numberSlot, bool afterEvolution) {}
[[gnu::weak]] void Unit::RemoveUnitFromBattleSlot() {}
[[gnu::weak]] void Unit::RemoveUnitFromBattleSlotElite() {}
[[gnu::weak]] void Unit::RemoveUnitFromDefenseArena() {}
[[gnu::weak]] void Unit::RemoveUnitFromAttackArena() {}
[[gnu::weak]] void Unit::RemoveUnitFromDungeon() {}
[[gnu::weak]] void Unit::RemoveUnitFromTrial() {}
[[gnu::weak]] void Unit::RemoveUnitFromLabyrinth() {}
[[gnu::weak]] void Unit::RemoveUnitFromBossGlobal() {}
[[gnu::weak]] void Unit::AddUnitInEvolutionSlot() {}
[[gnu::weak]] void Unit::RemoveUnitFromEvolutionSlot() {}
[[gnu::weak]] void Slot::RemoveUnit() {}
[[gnu::weak]] void Slot::step() {}
// The linker chooses symbol by symbol, so one method of a class can come from elsewhere while its
// neighbours stay with these bodies.
[[gnu::weak]] void Slot_Leader::OpenPanelSelectLeader() {}
[[gnu::weak]] void Game_Control::SwitchErrors(bool load) {}
[[gnu::weak]] void Game_Control::SwitchFPS(bool load) {}
[[gnu::weak]] void Game_Control::SwitchGoldUnitAnim(bool load) {}
[[gnu::weak]] void Game_Control::Fps_left() {}
[[gnu::weak]] void Game_Control::Fps_right() {}
[[gnu::weak]] void Game_Control::PositionUIPanelByScale(float scale) {}
// GetDataValue passes "AllFromInventory" once new heroes have joined the roster. With this body
// the list keeps the order it has.
[[gnu::weak]] void Game_Control::SortUnitsInArmy(const std::string& sortClass) {}
[[gnu::weak]] void Game_Control::SortLeadersInArmy(const std::string& sortClass) {}
[[gnu::weak]] void Game_Control::SortInventory(int typeSort, bool smooth) {}
// The co_return makes this a coroutine. With an empty body it would be an ordinary function that
// runs off its end without returning a Task, which is undefined behaviour.
[[gnu::weak]] Task<> Game_Control::SmoothShowUnits() { co_return; }
[[gnu::weak]] Task<> Game_Control::RefreshScroll(Ref<Node> scrollname) { co_return; }
// Summons report here once for each hero: ten from a silver chest make ten calls with
// bronze_chests + 1 and ten with summons, each of the amount 1, besides those for gold heroes.
// This body counts none of them.
[[gnu::weak]] void Game_Control::QuestCheckAchievement(int questNumber, int value) {}
[[gnu::weak]] void Game_Control::QuestCheckDaily(int questNumber, int value) {}
[[gnu::weak]] void Game_Control::QuestCheckWeekly(int questNumber, int value) {}
[[gnu::weak]] void Game_Control::QuestCheckAchievementSort() {}
[[gnu::weak]] void Game_Control::RedButtonQuestCheck() {}
[[gnu::weak]] void Game_Control::CheckCostArt() {}
[[gnu::weak]] void Game_Control::CheckCostSpecialArt() {}
[[gnu::weak]] void Game_Control::CheckCostStore1() {}
[[gnu::weak]] void Game_Control::CheckCostStore2() {}
[[gnu::weak]] void Game_Control::CheckCostArena() {}
[[gnu::weak]] void Game_Control::RankArena_Calculate(bool is_my_player) {}
// A result is needed even from an idle body, since running off the end of a function that returns
// a value is undefined. The empty braces build it without naming how a Decimal is made.
[[gnu::weak]] Decimal Game_Control::PowerUnitCalculation(Ref<Unit> unit) { return {}; }
[[gnu::weak]] void Game_Control::CheckArtSet(Ref<Unit> targetUnit) {}
[[gnu::weak]] void Game_Control::CheckBestArtefact(bool heroIsEmpty) {}
[[gnu::weak]] void Game_Control::SwitchEquipInfo(bool load) {}
[[gnu::weak]] void Game_Control::CheckCanUpgradeHero() {}
[[gnu::weak]] void Game_Control::Lvl_Up_Unit_Start() {}
[[gnu::weak]] void Game_Control::Lvl_Up_Unit_End() {}
[[gnu::weak]] void Game_Control::Lvl_Up_Unit_Left() {}
[[gnu::weak]] void Game_Control::BlinkEvolutionStart() {}
[[gnu::weak]] void Game_Control::PowerFormation() {}
[[gnu::weak]] void Game_Control::CheckConnectLeaderHeroFormation() {}
[[gnu::weak]] void Game_Control::CheckConnectLeaderHeroFormationLoad() {}
[[gnu::weak]] void Game_Control::load_frame_rate() {}
[[gnu::weak]] void Game_Control::store_frame_rate() {}
// Where a method overrides a virtual one, as wake does in other components, it needs a definition
// even if no code calls it by name, because the class's table of virtual functions points to it.
[[gnu::weak]] void Game_Control::wake() {}
[[gnu::weak]] void Game_Control::first_step() {}
[[gnu::weak]] void Game_Control::step() {}
// These tasks have nothing to wait for, so a caller that awaits several in a row passes through
// them without a pause for the server.
[[gnu::weak]] Task<> LoadData::LoadAllOnStart() { co_return; }
[[gnu::weak]] Task<> LoadData::UpdateCountryFromServer() { co_return; }
[[gnu::weak]] void LoadData::CheckLoadComplete() {}
[[gnu::weak]] Task<> LoadData::FinishStartupLoad() { co_return; }
// The address, form and parser are taken by value, so the coroutine has its own copies and doesn't
// depend on the caller's objects across a wait. The text parameters of LoadMineGoldExp and
// ShowPanelReward follow the same rule.
[[gnu::weak]] Task<> LoadData::start_up_load(int number, std::string url, Form form, Parser parse,
                                             bool waits_after_failure) {
    co_return;
}
[[gnu::weak]] Task<> LoadData::LoadVipInfo() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckSkins() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadPlayerLeaders() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadArtCollection() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadUnitCollection() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadGemCollection() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadEveryDayReward() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadSevenDayGift() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadStartValues() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadDungeonState(bool check_reward) { co_return; }
[[gnu::weak]] Task<> LoadData::LoadNewDayState() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckRankReward() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckArenaReward() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadEliteCampaign() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadEliteFormation() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadLabyrinthFormation() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckShop() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckPrivateMail() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadArtefactInventory() { co_return; }
[[gnu::weak]] Task<> LoadData::GetAchievenemntQuestLoad() { co_return; }
[[gnu::weak]] Task<> LoadData::GetAchievenemntDailyWeaklyLoad() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadHeroInventory() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckCampaignStars() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckCampaignStarsElite() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckMarket() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadSummonData() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadMineGoldExp(std::string load_mode) { co_return; }
[[gnu::weak]] Task<> LoadData::LoadBossFormation() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadGuildTree() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckDungeonAfkTime() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadMastery() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadSpecialArtefactInventory() { co_return; }
[[gnu::weak]] Task<> LoadData::LoadBlockedPlayers() { co_return; }
[[gnu::weak]] Task<> LoadData::CheckReferralReward(bool check_reward) { co_return; }
// For bool the empty braces give false, the value with which GetDataValue and show_trials report
// an answer that can't be read.
[[gnu::weak]] bool LoadData::ParseStartValuesSecond(const std::string& answer) { return {}; }
// SummonToDB hands over the whole answer, heroes and avatars included, and only after the heroes
// have been accepted. It passes false for addCount.
[[gnu::weak]] void LoadData::GetInventory(const std::string& dataLoad, bool addCount) {}
[[gnu::weak]] void LoadData::GetInventoryHeroes(const std::string& dataLoad, bool showReward,
                                                bool summonFromInventory) {}
[[gnu::weak]] void LoadData::GetInventoryArt(const std::string& dataLoad) {}
[[gnu::weak]] void LoadData::GetInventoryArtSpecial(const std::string& dataLoad) {}
[[gnu::weak]] void LoadData::UnitGetArtefact() {}
[[gnu::weak]] void LoadData::GetPassivePreview(const std::string& subStrings) {}
[[gnu::weak]] void LoadData::GetPassivePreviewLab(const std::string& subStrings) {}
[[gnu::weak]] void LoadData::GetAchievement() {}
[[gnu::weak]] void LoadData::GetAchievementDailyWeakly() {}
[[gnu::weak]] void LoadData::M_GetArenaTop(bool smooth) {}
[[gnu::weak]] void LoadData::M_GetStore() {}
[[gnu::weak]] void LoadData::wake() {}
[[gnu::weak]] void LoadData::set_up_main_screen() {}
// If an ordinary definition sits in a static library, the linker doesn't fetch it merely to
// replace a weak one that already satisfies the call. Such a definition has to be linked as an
// object file, or be pulled in by another symbol of its file.
[[gnu::weak]] Task<> SendData::UpgradeHeroes() { co_return; }
[[gnu::weak]] void SendData::M_SaveArenaDefenders() {}
[[gnu::weak]] Task<> SendData::SaveArenaDefenders() { co_return; }
[[gnu::weak]] Task<> SendData::ShowPanelReward(std::string rewards) { co_return; }
[[gnu::weak]] Task<> SendData::CheckMail() { co_return; }
[[gnu::weak]] Task<> SendData::CheckPrivate(bool checkBlock) { co_return; }
[[gnu::weak]] void SendData::M_Purchase_Key() {}
[[gnu::weak]] void HeroStatCalculator::Unit_Control(int numberUnit) {}
// The result is an empty string, so callers can join or show it without a check for null.
// CheckNumber below gives the same for every amount.
[[gnu::weak]] std::string HeroStatCalculator::CheckEvolutionLine(int type, int grade) { return {}; }
[[gnu::weak]] void HeroStatCalculator::Calculate_Max_Stats(int stars, bool evol_info, bool campaing_info,
                                                           int PreLevelUpgrade, bool is_player, int levelUnit) {}
[[gnu::weak]] void HeroStatCalculator::reset_account_bonuses() {}
[[gnu::weak]] std::string IntToText::CheckNumber(const Decimal& value, bool resources) { return {}; }
// LoadData_TrialInfo sends "Error: trial_closed" here when a trial is closed today, and then ends.
// With this body the player is told nothing.
[[gnu::weak]] void ErrorList::CheckError(const std::string& ErrorValue) {}
[[gnu::weak]] void ErrorList::ShowErrorPanel(const std::string& ErrorValue, bool showText) {}
[[gnu::weak]] Task<> ErrorList::ShowLoadError() { co_return; }
[[gnu::weak]] void ErrorCheck::step() {}
[[gnu::weak]] void CheckSession::focus(bool has_focus) {}
[[gnu::weak]] Task<> CheckNewDay::Check() { co_return; }
[[gnu::weak]] void Server_select::OpenPanelNewServer() {}
// For int the empty braces give 0, whatever the grade. While these four are linked, star counts
// and level caps are 0 as well, which matters to a caller that divides by one or takes it as a
// limit.
[[gnu::weak]] int form_index(int grade) { return {}; }
[[gnu::weak]] int star_count(int grade) { return {}; }
[[gnu::weak]] int level_cap(int grade) { return {}; }
[[gnu::weak]] int passive_entry(int grade, int stars) { return {}; }
