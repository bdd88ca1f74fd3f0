// Loads the player's whole state from the server: at the start all of it, later what a panel needs.
// One class; each feature's requests and parsers stand in a source file of their own.
// What is new doesn't go in here: it is a component of its own with requests of its own, as MassDismantle is.
#pragma once

#include "engine/engine.h"
#include "net/request.h"

class Item;

class LoadData : public Component {
public:
    static inline Ref<LoadData> LD;
    static inline bool _battleSceneIsReady = false, _firstLoadAvatars = false, _firstLoadAvatarsSkin = false,
                       firstOpenArena = true;

    // Of the start-up request with that flag number: it has ended in this pass; its answer was read, for good.
    std::array<bool, 37> ready_check_load{}, complete_load{};
    bool all_load = false;  // the main screen is set up
    int load_retry = 0;     // failed passes
    static constexpr float load_step = 0.013888889f;

    SCENE_NODES(LoadBar, Background_1, Logo_back, Effects_loadData, Canvas_Army)
    SCENE_NODES(Server_away)  // after the last pass; a tap on it begins again

    Task<> LoadAllOnStart();
    Task<> UpdateCountryFromServer();
    void CheckLoadComplete();
    void begin_again();
    Task<> FinishStartupLoad();

    // The frame of a start-up request: posts, hands an answer to its parser, and counts, whatever happens. A parser
    // reads the whole answer before it applies any of it, and says false when it can't be read.
    using Parser = std::function<bool(const std::string& answer)>;
    struct Manner {
        bool waits_after_failure = true;
        bool players_words = false;  // as a request's options have it
    };
    Task<> start_up_load(int number, std::string url, Form form, Parser parse, Manner manner);
    Task<> start_up_load(int number, std::string url, Form form, Parser parse) {
        return start_up_load(number, std::move(url), std::move(form), std::move(parse), Manner{});
    }
    // Its pieces, for the requests that count in their own way.
    bool read_start_up_answer(int number, const Reply& reply, const Parser& parse);
    void end_start_up_load(int number, bool moves_bar);

    // Start-up requests, in the order of their start.
    Task<> LoadVipInfo();
    Task<> CheckSkins();
    Task<> LoadPlayerLeaders();
    Task<> LoadArtCollection();
    Task<> LoadUnitCollection();
    Task<> LoadGemCollection();
    Task<> LoadEveryDayReward();
    Task<> LoadSevenDayGift();
    Task<> LoadStartValues();
    Task<> LoadDungeonState(bool check_reward);
    Task<> LoadNewDayState();
    Task<> CheckRankReward();
    Task<> CheckArenaReward();
    Task<> LoadEliteCampaign();
    Task<> LoadEliteFormation();
    Task<> LoadLabyrinthFormation();
    Task<> CheckShop();
    Task<> CheckPrivateMail();
    Task<> LoadArtefactInventory();
    Task<> GetAchievenemntQuestLoad();
    Task<> GetAchievenemntDailyWeaklyLoad();
    Task<> LoadHeroInventory();
    Task<> CheckCampaignStars();
    Task<> CheckCampaignStarsElite();
    Task<> CheckMarket();
    Task<> LoadSummonData();
    Task<> LoadMineGoldExp(std::string load_mode);
    Task<> LoadBossFormation();
    Task<> LoadGuildTree();
    Task<> CheckDungeonAfkTime();
    Task<> LoadMastery();
    Task<> LoadSpecialArtefactInventory();
    Task<> LoadBlockedPlayers();
    Task<> CheckReferralReward(bool check_reward);

    // Sections of the start values, out of the whole answer. False: it can't be read, and nothing has changed.
    bool ParseStartValues(const std::string& answer);        // the player himself
    bool ParseStartValuesSecond(const std::string& answer);  // the roster
    void ParseStartValuesThird(const std::string& answer);   // the campaign
    void CheckGuildExpedition(const std::array<int, 18>& fields);
    void GetCampaingFormation(const std::string& answer);
    void GetArenaFormation(const std::string& answer);
    void GetArenaAttackFormation(const std::string& answer);
    // The whole answer is the formation.
    void GetFormation_Labyrinth(const std::string& answer);
    void GetFormation_Boss(const std::string& answer);

    void ParseEliteCampaignProgress(const std::string& answer);

    void AddLeaderToPlayer(int type, int grade, bool gold);

    // The bag: item lists and cards.
    void GetInventory(const std::string& dataLoad, bool addCount);
    void GetInventoryHeroes(const std::string& dataLoad, bool showReward, bool summonFromInventory);
    void GetInventoryArt(const std::string& dataLoad);
    void GetInventoryArtSpecial(const std::string& dataLoad);
    void UnitGetArtefact();

    // The game worlds, and the player's character on each.
    Task<> CheckServers();
    void ParseServerList(const std::string& answer);

    // Passive skills, told as icons with a text: of the evolution that is open, of the enemy whose preview is open, and
    // the same in a labyrinth run. Loading asks the server for those of a hero type.
    void GetPassive(const std::string& subStrings, bool is_player);
    void GetPassivePreview(const std::string& subStrings);
    void GetPassivePreviewLab(const std::string& subStrings);
    Task<> LoadPassive(int Type, int Grade, bool is_evol, bool is_player);

    // Avatars and frames, when their panel opens.
    Task<> StartLoadAvatar();
    void ParseAvatarList(const std::string& answer);
    void FillAvatarPanel();  // those of skins
    void CheckExclusiveFrames(const std::string& answer);
    Task<> SmoothShowAvatars();
    Task<> SmoothShowAvatarSkins();
    Task<> SmoothShowAvatarFrames();

    // Who waits on the campaign level that was tapped, and what it gives, from the map's own texts. False: such a text
    // can't be read, and nothing has changed.
    void M_GetCampanyInfo();
    bool ParseCampaignLevelInfo(const std::string& preview);
    void ParseCampaignLevelExtra(const std::string& preview);
    void M_GetCampanyInfoElite();
    bool ParseCampaignLevelInfoElite(const std::string& preview);

    // The player's past arena battles, and who did what in one of them, by its place in the list.
    Task<> LoadArenaHistory();
    void M_GetArenaHistory() { start(LoadArenaHistory()); }
    void ParseArenaHistory(const std::string& answer);
    Task<> LoadBattleStats(int value);
    void M_LoadBattleStats(int value) { start(LoadBattleStats(value)); }

    // Adds the letters of an answer.
    void GetMail(const std::string& dataLoad);

    // Quests, as the server's answers list them.
    void GetAchievement(const std::string& dataLoad);
    void GetAchievementDailyWeakly(const std::string& dataLoad);
    void M_GetAchievenemntQuest();
    Task<> GetAchievenemntQuest();
    static void FillQuestRewardSlot(Ref<Item> slot, int code, std::string_view count);

    void M_GetRewardForeverKey(int value);  // 2 silver, 3 gold
    Task<> LoadForeverKeyReward(int value);

    Task<> LoadData_Dungeon();  // from the menu into the dungeon

    // The player's guild, or those that he can join. Only a first look isn't a refresh: their list fades in.
    void M_GetGuildInfo(bool refresh);
    Task<> GetGuildInfo();
    void ParseGuildInfo(const std::string& answer);
    void ShowSearchGuildInfo(const std::string& dataLoad);
    void ParseGuildMembers(const std::string& answer);

    // The arena's best players and what their places earn. A smooth list appears row by row.
    void M_GetArenaTop(bool smooth);
    Task<> GetArenaTop(bool smooth);
    void ParseArenaTop(const std::string& answer);
    Task<> GetArenaRewardPreview();

    // The board of the world boss, and what the boss screen tells of the player's place there.
    void M_GetLeadersBossGlobalPreview();
    Task<> LoadGlobalBossPreview();
    void M_GetLeadersBossGlobalButtons(bool smooth);
    Task<> LoadGlobalBossLeaderboard(bool smooth);

    // The trials, and what one of them asks for, from 1.
    Task<> LoadData_Trial();
    Task<> LoadTrialsQuietly();
    void M_LoadData_TrialInfo(int number);
    Task<> LoadData_TrialInfo(int number);

    // Who guards the selected cell of the dungeon.
    Task<> GetDungeonEnemyPreview();
    bool ParseDungeonEnemyPreview(const std::string& answer);

    // How far the player's friends have come on the campaign maps, for the difficulty that is shown.
    void M_FriendsCampaing() { start(FriendsCampaing()); }
    Task<> FriendsCampaing();
    Task<> FriendsCampaingElite();
    void ParseFriendsCampaignProgress(const std::string& answer);
    void ParseFriendsCampaignProgressElite(const std::string& answer);

    Task<> CheckAnotherPlayer(int player_send_id, std::string openfrom);
    void M_GetLeaders();
    // The player's friends, who asks to be one, and whom he has asked.
    static inline bool friend_needSmooth = false;  // the next list of friends fades in
    Task<> LoadFriends();
    Task<> LoadFriends_Income();
    Task<> LoadFriends_Outcome();
    Task<> LoadMembersGuild();
    Task<> M_GetStore(bool all);  // the goods of all tabs, or of the one that is shown
    void M_Load_Dung2h();         // uses mine items, as many as their slider says

protected:
    void wake() override;

private:
    Task<> load_mine_income();
    Task<> use_mine_items(std::string item);
    void set_up_main_screen();

    RunningTask country_look_up;
};
