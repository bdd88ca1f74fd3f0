// All that guilds are shown on, with a server that answers by operation:
//
//     answers["m_kickMember"] = "7";
//     guild.m_KickMember();
//     run(0.5f);
#pragma once

#include <gtest/gtest.h>

#include "chat/chat.h"
#include "engine/words.h"
#include "guild/expedition.h"
#include "guild/guild.h"
#include "guild/guild_search.h"
#include "guild/guild_skill_tree.h"
#include "menu/switch_button.h"
#include "menu/win_battle_reward.h"
#include "player/friend_info.h"
#include "quests/quest.h"
#include "shop/iap_control.h"
#include "stage.h"

// Sets up the menu, chat, shop and guild on a stage whose network replies from a map of answers. A
// test puts an answer under the name of an operation, starts the call and runs the stage until the
// reply has had its effect. page() writes an answer describing a guild, and load_page() sends it
// through the loader. Afterwards sent() and last() look into the network's record of requests,
// while error() and achieved() read what the player would see of the outcome.
struct GuildScene : testing::Test, Stage {
    Game_Control& menu = *Game_Control::GC;
    Chat& chat = *add<Chat>();
    IAP_Control& shop = *add<IAP_Control>();
    Guild& guild = *add<Guild>();
    std::map<std::string, std::optional<std::string>> answers;  // none: the transfer fails

    GuildScene() {
        // The map is read when a request comes in, so a test may change an answer between two
        // calls. An operation that was never set gets an empty entry here, and its transfer fails.
        network.reply = [this](auto&, const Form& form) { return answers[form["MethodType"]]; };
        answers["m_getguildInfo"] = page("Night Shift", 3, 9);
        // The sizes have to fit the answers: page() writes 24 skill levels, and the longest list
        // of expeditions has seven rows.
        guild.array_GSkillTree = several<GuildSkillTree>(24);
        guild.arrayExpedition = several<Expedition>(7);
        guild.array_MembersGuild = several<Friend_info>(6);
        guild.Array_Guild_Leader = several<Guild_Leader>(6);
        menu.GuildSearchArray = several<GuildSearch>(4);
        menu.All_quest_Achievement = several<Quest>(30);
        menu.reward_slot = several<Win_Battle_Reward>(21);
        // The names carry the index, so a test can tell from the picture which colour was picked.
        for (int colour = 0; colour < 10; ++colour) {
            guild.Guild_flag_type2.emplace_back("Round_" + std::to_string(colour));
            guild.Guild_emblem.emplace_back("Emblem_" + std::to_string(colour));
        }
        guild.Button_guild_switch_info = add<SwitchButton>();
        make_window(menu.Panel_Guild, {guild.Panel_Root_Guild});
        make_window(guild.Panel_ControlPlayer, {});
        make_window(guild.Panel_Accept_DissmisGuild, {});
        make_window(guild.Panel_ChangeGuildInfo, {});
    }

    // It closes as a whole, with what stands on it.
    static void make_window(Ref<Node> window, const Nodes& parts) {
        window->add<Control_Panel>()->Target = window;
        for (auto& part : parts) part->set_parent(window);
    }

    // Fields after the leading 1 are divided by long dashes, and the skill levels follow the last
    // sign. The 13 is flag type 1 with colour 3, 77 is the guild's number, and 8—20 are its
    // members and their limit.
    static std::string page(const std::string& name, int level, int rank, const std::string& info = "We dig.") {
        std::string answer = "1⊡" + name + "—" + std::to_string(level) + "—" + info + "—13—2—5—1—77—8—20—" +
                             std::to_string(rank) + "—Ann—3600—1100┬";
        // Skill 4 has level 2 and the others 0; the first is written without a separator in front.
        for (int skill = 0; skill < 24; ++skill) answer += skill == 4 ? "—2" : skill ? "—0" : "0";
        return answer;
    }

    void load_page(const std::string& answer) {
        answers["m_getguildInfo"] = answer;
        LoadData::LD->start(LoadData::LD->GetGuildInfo());
        run(0.5f);
    }

    int sent(const std::string& operation) const {
        // Counts from the start of the test, with nothing reset in between, so later checks
        // compare totals.
        return int(std::ranges::count_if(network.sent, [&](auto& one) { return one.form["MethodType"] == operation; }));
    }
    const Form& last(const std::string& operation) const {
        // The index is compared before it is lowered, so the unsigned value ends properly at 0 and
        // an empty record goes straight to the exception.
        for (std::size_t i = network.sent.size(); i-- > 0;)
            if (network.sent[i].form["MethodType"] == operation) return network.sent[i].form;
        throw std::runtime_error(operation + " was never sent");
    }
    static std::string error() { return ErrorList::ErList->Text_error->text; }
    static int achieved(int number) { return Game_Control::GC->All_quest_Achievement.at(number)->CurrentValue; }
};
