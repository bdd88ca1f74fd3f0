// Sends the player's changes to the server and applies what it answers.
// One class; each feature's requests stand in a source file of their own.
#pragma once

#include "engine/engine.h"
#include "net/request.h"

class SendData : public Component {
public:
    static inline Ref<SendData> SD;

    bool block_arenasave_exit = false;  // the arena defence has changes that aren't saved

    // Heroes.
    Task<> UpgradeHeroes();
    static Task<> Summon_Inv_Hero(std::string id, Ref<Node> hero);  // a card of the bag into the roster
    void M_SaveArenaDefenders();
    Task<> SaveArenaDefenders();

    // Battles, each fought by the mode's formation.
    void M_LaunchBattleCampaing();
    void M_LaunchBattleCampaingElite();
    void M_LaunchBattleArena();
    void M_LaunchBattleDungeon();
    void M_LaunchBattleTrial();
    void M_LaunchBattleBossGlobal();
    void M_LaunchLab();

    // Rewards and marks.
    Task<> ShowPanelReward(std::string rewards);
    Task<> CheckMail();
    Task<> CheckPrivate(bool checkBlock);
    void M_Purchase_Key();
    void M_RefreshEnemy();  // other opponents in the arena

protected:
    void wake() override { SD = this; }

private:
    Task<> ask_for_new_mail();
    RunningTask mail_check;
};
