// A node that code reaches for though no scene fills it in is missed in silence: writes vanish, reads give defaults.
#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/text.h"
#include "program/game_files.h"
#include "scripted_network.h"

namespace {

using Names = std::set<std::string>;

// What features still to come will fill, and the components that no scene has yet. It ends empty.
const char* const known_gaps = R"(
absent: Chat_text_info Drift Expedition GoogleServicesChecker Guild_Leader Stick Zone_Labyrinth
Battle_Control: Blur_Gray_Camera CS Canvas_Background Canvas_Result_Battle Pause_Arena Tutorial_Show_Click_ExitBattle
Bosses: Background_boss
CharacterMovement: Joystick_circle joystick
Chat: Background_ChatImage BlockPlayer_Prefab Button_Close_Answer Button_guild Content_Block Input_Text_Chat
    Ramka_Selected_Skill_chat Red_Point_Chat Red_Point_Chat_Mini Text_Accept_Block_Chat Text_AnswerAdress
    Text_Chat_Guild Text_Skill_Info_Chat Text_Skill_Info_Chat_name array_Chat_another_player ramka_for_Send_Message
Control_Panel: BlurCanvas DisableCanvas EnableCanvas
DungeonControl: Canvas_Coordinate_Dungeon Canvas_Underground DungeonCameraGrid Grid_Dungeon icon_getdung
EveryDay: Button_7DayGift Button_Get Button_Get7Day Red_Point_7Day Red_Point_7DayGetGift Text_button_Get7DayReward
Feedback: Button_StartFeedback Panel_Feedback
Game_Control: All_Avatar_list All_Avatar_list_skin All_objects_Mail Background_bottom_hero_info
    Background_bottom_leader_info Background_chat Background_panel_heroes Button_BackStore Button_CloseStoreRefresh
    Button_GetRewardFirstGift Canvas_Background Canvas_Root_PanelsPopup Canvas_Root_PanelsPopup2 Evolution_blinks_line
    Icon_Rank_root Info_Guild_iap Input_Change_Count_Key Input_Change_Slogan Input_Search_Player Leader_Top_Player
    Log_console Map_Button_Back_canvas Map_Button_Back_canvas_Elite Map_Ramka_canvas Map_Ramka_canvas_Elite
    Panel_MapLabInfo Panel_SelectAdventure Panel_Store Panel_StoreRefresh ParticleForLeader_History_Left
    ParticleForLeader_History_Right Ramka_passive_info_leader Rank_Another_Player Red_Point_Adventure
    Red_Point_Arena_Reward Red_Point_Arena_rank Red_Point_EveryDay Red_Point_EveryDayButton Red_Point_FirstPurchase
    Red_Point_FirstPurchase_Root Red_Point_LabChange Scroll_Store_canvas Scroll_View_Chat_Global Scroll_View_Chat_Guild
    Scroll_View_Chat_Player Scroll_View_Friends Selected_Ads Selected_Guild Selected_chat Selected_friends
    Selected_store Text_GetFreeTreeSkill Text_NoResultSearchFriend Text_button_GetEveryDay Text_day_hearths
    Text_market_haveCrystal Text_market_haveGold Text_market_haveIngot Text_market_haveRune_e Text_market_haveRune_f
    Text_market_haveRune_i Text_refreshStore_newDay Text_timer_lab_rune back_block_unit_evol_coll_2
    back_block_unit_evol_coll_3 friend_hearth_root icon_blacksmith icon_block_unit_evol_coll_off_2
    icon_block_unit_evol_coll_off_3 icon_block_unit_evol_coll_on_2 icon_block_unit_evol_coll_on_3
    icon_skill_info_leader
Guild: Array_Guild_Leader Button_AcceptDismissGuild Button_Change_NameGuild Button_DismissGuild Button_ExitGuild
    Button_down_member Button_guild_switch_info Button_newLeader Button_up_member Content_expedition GuildChangeFlag
    GuildChangeLogo GuildFlagRoot GuildLogoRoot Input_Change_NameGuild Input_GuildInfoAcceptDismiss
    Input_GuildInfoChange Online_image_GuildC Panel_Guild_Tree Ramka_control_admin Ramka_control_leader
    Ramka_guild_admin Ramka_guild_member SelectGuildFlagChange SelectGuildLogoChange Sliding_Area_expedition
    Text_History_Guild Text_LanguageChangeGuild Text_NeedLvlChangeGuild Text_RootGuildInfo Text_cost_change_GuildName
    Text_guild_exp_warning Text_have_pers_coin_root Text_member_levelGuildC Text_member_nameGuildC
    Text_online_timeGuildC Text_tree_have_coin_personal arrayExpedition member_avatar_imageGuildC
GuildSkillTree: skill_sprite_guild skill_sprite_pers
IAP_Control: BackgroundGold Button_GetFreeTreeSkill Button_MonthBasic Button_MonthPremium Button_purchase_newbie
    IAP_special_1 IAP_special_2 IAP_special_3 IAP_special_4 IAP_special_5 IAP_special_6 Input_receipt_mail_help
    Newbie_iap_1 Newbie_iap_2 Newbie_iap_3 Newbie_iap_4 Newbie_iap_5 Newbie_iap_6 Next_vip ParticleCrystals Prev_vip
    Purchase_Campaign_progress Purchase_Campaign_progress2 Purchase_Dungeon_progress Purchase_Dungeon_progress2
    Purchase_eq_leg_1 Purchase_eq_leg_2 Purchase_eq_leg_3 Purchase_gift_vip Purchase_vip_go Red_Point_FreeVipRoot
    Red_Point_FreeVipRoot2 Red_Point_VIP_Daily Red_Point_VIP_FreeTree Scroll_newbie Text_CampaignActive_1
    Text_CampaignActive_2 Text_CardActiveBasic Text_CardActivePremium Text_DungeonActive_1 Text_DungeonActive_2
    Text_GetFreeVipPoints Text_InfoEquipLevel Text_daysLeftCardBasic Text_daysLeftCardPremium Text_info_needGuild
    Text_limit_newbie_4 Text_limit_newbie_5 Text_limit_newbie_6 Text_monthCardPremVip Text_monthCardVip
    Text_timer_newbiepack
InterstitialController: Button_GetRewardCrystalAds Text_Count_Crystal_Ad
Item: Artefact_collection Icon_costResourse Text_StoreCost Text_stat_art_2
Labyrinth: Button_BlessZone Button_ChangeLocationLab Button_CurseZone Button_RefreshLabLevel
    Button_Select_Hero_Labyrinth Button_UpgradeZone Button_WinLab_auto Image_Preview_zone_1 Image_Preview_zone_2
    Text_Have_Energy_Lab Text_LabChangeMapCost Text_bless_zone_button Text_cost_zone_exp Text_cost_zone_gold
    Text_cost_zone_ingot Text_curse_zone_button Text_preview Text_preview_zone_1 Text_preview_zone_2 Text_zone_have_exp
    Text_zone_have_gold Text_zone_have_ingot ZoneLab icon_auto_available icon_rune_upgrade_zone_1
    icon_rune_upgrade_zone_2 text_best_synt_chance_after text_best_synt_chance_before text_rune_income_1
    text_rune_income_2
Map_Labyrinth: CircleCanEnter Icon_Buff Icon_Debuff Near_line Near_location Text_count_Buff Text_level_location
RewardedAds: Button_ADS_EnergyRestore Text_ads_active Text_time_infoTimeEnergy Text_time_rootTimeEnergy
    root_iconTimeEnergy
Story: Array_Story Tutorial_Show_Click_Artefact_armor Tutorial_Show_Click_Artefact_left
    Tutorial_Show_Click_Artefact_upgrade2 Tutorial_Show_Click_Evolution Tutorial_Show_Click_Left_lvl_up
SwitchButton: RedPointChat TargetCanvas Text_namePlayer
Tutorial: Button_FirstGift Button_Open_Labyrinth
)";

// Without comments and the lists that only declare members for scenes.
std::string read_code() {
    std::string code;
    for (auto& file : std::filesystem::recursive_directory_iterator(game_folder() / "src")) {
        if (!file.is_regular_file()) continue;
        const std::string text = read_file(file).value();
        for (std::string_view line : split(text, "\n")) (code += line.substr(0, line.find("//"))) += ' ';
    }
    std::string spoken;
    for (std::size_t at = 0, list; at < code.size(); at = std::min(code.find(')', list), code.size())) {
        list = std::min({code.find("MEMBERS(", at), code.find("SCENE_NODES(", at), code.size()});
        spoken += code.substr(at, list - at);
    }
    return spoken;
}

Names words_of(const std::string& code) {
    Names words;
    std::string word;
    for (char c : code) {
        if (std::isalnum(static_cast<unsigned char>(c)) || c == '_') {
            word += c;
        } else if (!word.empty()) {
            words.insert(std::exchange(word, ""));
        }
    }
    return words;
}

void note_what_scenes_fill(Names& present, Names& filled) {
    for_each_node([&](Node& node) {
        for (auto& component : node.components()) {
            const Type& type = component->type();
            present.insert(type.name);
            for (auto& [name, member] : type.members) {
                if (!member.kind->redirect) continue;
                member.kind->redirect(member.place(*component), [&](Object* filling) {
                    filled.insert(type.name + "." + name);
                    return filling;
                });
            }
        }
    });
}

Names find_gaps() {
    new_device();
    read_game_files();
    Names present, filled, gaps;
    for (auto scene : {"Login", "Main", "Battle", "Battle_Generator", "Labyrinth", "Advertisement"}) {
        load_scene(scene);
        advance(0);
        note_what_scenes_fill(present, filled);
    }
    const std::string code = read_code();
    const Names used = words_of(code);
    for (auto& [name, type] : Type::all()) {
        if (code.find("class " + name + " ") == code.npos) continue;  // or a test's own
        for (auto& [member, kind] : type->members) {
            const std::string whole = name + "." + member;
            if (kind.kind->refer && used.contains(member) && !filled.contains(whole))
                gaps.insert(present.contains(name) ? whole : "absent." + name);
        }
    }
    return gaps;
}

Names read_known_gaps() {
    Names gaps;
    std::string component;
    for (const std::string& word : types::words(known_gaps)) {
        if (word.ends_with(':')) {
            component = word.substr(0, word.size() - 1) + ".";
        } else {
            gaps.insert(component + word);
        }
    }
    return gaps;
}

std::string only_in(const Names& these, const Names& those) {
    std::string names;
    std::ranges::for_each(these, [&](auto& name) { names += those.contains(name) ? "" : name + " "; });
    return names;
}

TEST(Scenes, FillWhatTheCodeUses) {
    const Names gaps = find_gaps(), known = read_known_gaps();
    EXPECT_EQ(only_in(gaps, known), "") << "no scene fills these";
    EXPECT_EQ(only_in(known, gaps), "") << "these are filled or no longer used: take them off the list";
}

}  // namespace
