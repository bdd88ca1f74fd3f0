// Sends the player's changes to the server and applies what it answers.
// One class; each feature's requests stand in a source file of their own.
#pragma once

#include "engine/engine.h"
#include "net/request.h"

class RewardStars;
class SelectAvatar;

class SendData : public Component {
public:
    static inline Ref<SendData> SD;

    bool block_arenasave_exit = false;  // the arena defence has changes that aren't saved
    bool defence_save_failed = false;   // it was left all the same

    // The player's name and looks. Their panel closes when the server has taken the choice.
    void M_ChangeName() { start(ChangeName()); }
    Task<> M_ChangeAvatar(Ref<SelectAvatar> chosen);  // also one in a skin
    Task<> M_ChangeAvatarFrame(Ref<SelectAvatar> chosen);
    Task<> M_ChangeChatFrame(Ref<SelectAvatar> chosen);

    // The account window: what is written there. A guest deletes his account with the word DELETE.
    Task<> M_NewSlogan();
    Task<> M_Registration();
    Task<> M_Change_Pass();
    Task<> M_DeleteAcc();
    Task<> M_ActivateCode();  // brings the gift of a code

    // Of the letter that is read.
    Task<> M_GetMailReward();
    Task<> M_DeleteMail();

    // Heroes. Afterwards they defend the arena anew, as soon as the hero panel is left.
    bool afterUpgradeUnitSaveArena = false;
    Task<> UpgradeHeroes();
    static Task<> Summon_Inv_Hero(std::string id, Ref<Node> hero);  // a card of the bag into the roster
    void M_Summon_Inv_Hero();                                       // Item::SelectedHero
    void StartFastLvlUp();
    Task<> AddCollectionUnitRequest();  // the chosen hero into the collection book
    void M_DismissUnit();               // the selected hero, for good
    void M_OtkatUnit();                 // the same for one with red stars
    void M_ResetUnit();                 // to level 1
    void M_ChangeEvolution();           // into the form that was chosen
    void M_Expansion_Heroes_Slots();    // more places in the roster
    void M_Evolution();                 // into the form that the open fusion makes

    // Artefacts of the selected hero.
    Task<> EquipArtifact();  // Item::SelectedArtefact
    Task<> EquipBestArtifact();
    void M_EquipBestArt();
    void M_UnequipArtifact(bool all);
    void M_UpgradeArtifact();
    void CancelUpgrade();
    void M_AddCollection();   // into the collection book: the chosen artefact, or on its page of heroes the chosen hero
    void M_DisassembleArt();  // the one whose information is open
    void M_SaveArenaDefenders();
    Task<> SaveArenaDefenders();

    // Guilds: founding one, joining one, leaving and dissolving the player's own, and its settings.
    void M_CreateGuild();
    Task<> JoinGuild(int selectedGuild);
    void M_ExitFromGuild();
    void M_DissolveGuild();
    void M_ChangeGuildInfo() { start(ChangeGuildInfo()); }
    Task<> ChangeGuildInfo();

    // Battles, each fought by the mode's formation.
    void M_LaunchBattleCampaing();
    void M_LaunchBattleCampaingElite();
    void M_LaunchBattleArena();
    void M_LaunchBattleDungeon();
    void M_LaunchBattleTrial();
    void M_LaunchBattleBossGlobal();

    // A run through the labyrinth, and the battles in it.
    void M_LaunchLab();
    Task<> LaunchLab();
    Task<> LaunchBattleLabyrinth();

    // From the battle screen: the last battle as it was, or a new one like it.
    Task<> fight_again(bool as_it_was);

    // Reports of how a battle ended. The answers fill the battle's result screen. Nobody leaves a victory before the
    // server has taken note of it: a report that got no answer can be sent again.
    void M_Battle_Win();
    void M_Battle_Lose();
    void Reconnect();
    void ExitToMainMenu();

    // Battles that the heroes win by themselves, and energy from bottles: as many as their sliders say. The second
    // parts follow the announcement of a new player level.
    void M_AutoBattle();
    void M_AutoBattleElite();
    void M_PurchaseEnergy();
    void AutoBattle_Part2();
    void AutoBattle_Part2_Elite();

    // A lamp on the selected cell of the dungeon shows the cells around it.
    void M_NewZoneDungeon();
    Task<> NewZoneDungeon();

    // Rewards and marks.
    Task<> ShowPanelReward();
    void VisualGetRewardCampaingStarsAndStore(const std::string& dataload);
    Task<> GetRewardStars(int StarReward, Ref<RewardStars> slot);  // of the campaign's map
    Task<> GetRewardStarsElite(int StarReward, Ref<RewardStars> slot);
    Task<> CheckMail();
    Task<> CheckPrivate();  // marks the private chats in which something new stands
    void M_CreateChat();    // with the player whose card is open
    void M_DeleteChat();    // the private chat that is open
    void M_Purchase_Key();
    // Of finished quests, by their place in the list, from 1.
    void M_getRewardQuestDaily(int TypeQuest);
    void M_getRewardQuestWeekly(int TypeQuest);
    void M_getRewardQuestAchievement(int TypeQuest);
    // The arena: other opponents, and the crystals for the player's place and rank.
    void M_RefreshEnemy() { start(RefreshEnemy()); }
    Task<> RefreshEnemy();
    Task<> RefreshEnemyQuietly();
    void M_GetRewardArena();
    void M_GetRewardRankArena();

protected:
    void wake() override { SD = this; }

private:
    Task<> ChangeName();
    Task<> CreateChat();
    Task<> DeleteChat();
    Task<> BattleWinGeneratorRoutine();
    Task<> report_victory();
    Task<> report_defeat();
    Task<> FastUpgradeHeroRequest();
    Task<> EvolveHeroRequest();
    Task<> UnequipArtifactRequest();
    Task<> UnequipAllArtifactRequest();
    Task<> UpgradeArtifactRequest();
    Task<> AddCollectionRequest();
    Task<> ask_for_new_mail();
    RunningTask mail_check;
};
