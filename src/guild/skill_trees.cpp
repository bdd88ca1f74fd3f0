/*
 * Runs the window of the two skill trees: turning from one to the other, opening a skill, buying a
 * level and taking the free one. The trees table holds what differs between them, so the same
 * functions serve both. OpenTree sets selectedTree and OpenTreeSkillInfo sets selectedNumberTree;
 * showing and buying a level depend on both. Levels, coins and limits change only after the server
 * has agreed.
 */
#include "guild/skill_trees.h"

#include "engine/numbers.h"
#include "engine/words.h"
#include "guild/guild.h"
#include "guild/guild_rules.h"
#include "guild/guild_skill_tree.h"
#include "heroes/roster.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "player/energy_control.h"
#include "shop/iap_control.h"
#include "shop/vip_levels.h"

OPERATIONS(Guild, OpenTree, OpenTreeSkillInfo, M_PurchaseSkillTree, M_FreeTreeSkill)

namespace {

using Skill = GuildSkillTree;

// What differs between the trees.
struct Tree {
    // These point to members, not to values, so one row serves every skill: skill.*tree.level
    // reads the level of whichever skill is at hand.
    int Skill::*level;
    Ref<Node> Skill::*level_text, Skill::*icon;
    int Guild::*coins;
    int coin;  // its picture among the items
    int (*price)(int level);
    std::string name, info;  // how the keys of its texts begin
};
// The guild's tree is at 0 and the player's own at 1. tree_of and take_free_level count on this
// order.
const Tree trees[] = {{&Skill::level_guild, &Skill::text_level_guild, &Skill::skill_sprite_guild, &Guild::coin_guild,
                       14, guild_skill_price, "tree_guild_name_", "tree_guild_info_"},
                      {&Skill::level_pers, &Skill::text_level_personal, &Skill::skill_sprite_pers,
                       &Guild::coin_personal, 13, own_skill_price, "tree_pers_name_", "tree_pers_info_"}};

const Tree& tree_of(const Guild& guild) { return trees[guild.selectedTree == 1 ? 0 : 1]; }

// Skills are numbered from 1 and the list from 0. Before any skill's window was opened the number
// is 0, which becomes -1, no place in the list; the wider type keeps the subtraction from
// overflowing.
Ref<Skill> open_skill(const Guild& guild) {
    return at(guild.array_GSkillTree, std::int64_t(guild.selectedNumberTree) - 1);
}

// Keeps the level, its text and the icon in step. Clearing the material gives the icon its
// colours, which matters when the level goes from 0 to 1.
void raise(Skill& skill, const Tree& tree) {
    skill.*tree.level = sum(skill.*tree.level, 1);
    (skill.*tree.level_text)->text = std::to_string(skill.*tree.level);
    (skill.*tree.icon)->material.clear();
}

// Two of the player's own skills raise limits that are kept here, and these have to grow along
// with the level. The skill is counted from 0, so callers pass its number less 1.
void widen(int skill) {
    if (skill == own_skill::more_energy) {
        EnergyControl::Max_Energy = sum(EnergyControl::Max_Energy, 1);
        EnergyControl::EC->show_energy(EnergyControl::Cur_Energy);
    } else if (skill == own_skill::more_places) {
        Game_Control::Max_Unit = sum(Game_Control::Max_Unit, 1);
        show_roster_size();
    }
}

void count_down_to_free_level() { Game_Control::GC->showTimerGuildFreeTree = Game_Control::GC->showTimerNewDay = true; }

void offer_free_level(const Guild& guild) {
    const IAP_Control& shop = *IAP_Control::IAPC;
    const bool offered = guild.selectedTree != 1 && shop.CurrentVipLevel >= vip_of_free_skill;
    shop.Button_GetFreeTreeSkill->show(offered);
    // If today's level was already taken, the button still shows, and the countdown is switched on
    // as well.
    if (offered && guild._VipTreeUpgrade) count_down_to_free_level();
}

void show_level_for_sale(Guild& guild) {
    const Tree& tree = tree_of(guild);
    Skill& skill = *open_skill(guild);
    const int price = tree.price(skill.*tree.level);
    // Anyone may buy levels of his own tree, but the guild's need an officer or the leader.
    // Without that right a note replaces the button, while a lack of coins only disables it.
    const bool may_buy = guild.selectedTree != 1 || guild.player_rights >= officer;
    guild.text_level_skill_preview->text = std::to_string(skill.*tree.level);
    guild.Text_TreeCostBuy->text = std::to_string(price);
    guild.Button_SkillPurchase->show(may_buy);
    guild.text_notEnoughtRights->show(!may_buy);
    enable(guild.Button_SkillPurchase, guild.*tree.coins >= price);
    guild.ShowEffectText(guild.selectedNumberTree, skill);
}

Task<> buy_level(Guild& guild) {
    const Blocked blocked;
    Form form = session_form("m_upgradeSkillTree");
    form.add("typeTree", guild.selectedTree).add("numberSkill", guild.selectedNumberTree);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    const Ref<Skill> skill = open_skill(guild);
    if (reply && skill) {
        const Tree& tree = tree_of(guild);
        int& coins = guild.*tree.coins;
        // The price depends on the level that is being left, so it must be taken before raise:
        // going from 5 to 6 costs price(5).
        coins = difference(coins, tree.price((*skill).*tree.level));
        guild.show_coins();
        raise(*skill, tree);
        if (guild.selectedTree != 1) widen(guild.selectedNumberTree - 1);
        show_level_for_sale(guild);
    }
    co_await seconds(0.25);
}

void shine_on(const Skill& skill, const Guild& guild) {
    // The light is the skill's child just long enough to be set to its position, then moves under
    // SkillsWindow as the first child. Setting the position after the second move would lose the
    // tie to the skill.
    const Ref<Node> light = guild.freeTreeSkillEffect;
    light->set_parent(skill.node());
    light->position = {};
    light->set_parent(guild.SkillsWindow, true);
    light->set_sibling_index(0);
    light->play();
}

Task<> take_free_level(Guild& guild) {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_freeTreeSkill"), {.changes = true});
    // The answer is the number of the skill that was raised. A failed or unreadable answer gives
    // 0, which finds no skill, so nothing changes and the free level remains on offer.
    const int number = reply ? read_int(reply.text).value_or(0) : 0;
    if (const Ref<Skill> skill = at(guild.array_GSkillTree, std::int64_t(number) - 1)) {
        // The free level belongs to the player's own tree, so the row is fixed here and doesn't
        // follow selectedTree.
        raise(*skill, trees[1]);
        widen(number - 1);
        shine_on(*skill, guild);
        guild._VipTreeUpgrade = true;
        enable(IAP_Control::IAPC->Button_GetFreeTreeSkill, false);
        IAP_Control::IAPC->Red_Point_VIP_FreeTree->hide();
        count_down_to_free_level();
    }
    co_await seconds(0.25);
}

}  // namespace

void SkillTrees::OpenTree(int value) {
    if (Control_Panel::ignores_presses()) return;
    selectedTree = value;
    // Any value but 1 counts as the player's own tree, just as in tree_of.
    const bool own = value != 1;
    const Guild& guild = *Guild::GLD;
    const Tree& tree = tree_of(guild);
    // Each place carries both faces, and one of them is shown. Its text is written anew because
    // read_guild_skills sets the levels without touching the texts.
    for (auto& skill : array_GSkillTree) {
        skill->guild->show(!own);
        skill->personal->show(own);
        ((*skill).*tree.level_text)->text = std::to_string((*skill).*tree.level);
    }
    for (auto& part : {Arrow_openPersTree, icon_coin_guild}) part->show(!own);
    for (auto& part : {Arrow_openGuildTree, icon_coin_personal}) part->show(own);
    offer_free_level(guild);
}

void SkillTrees::OpenTreeSkillInfo(int number) {
    // Stored before the lookup, since open_skill reads it, and so does buy_level later on.
    selectedNumberTree = number;
    Guild& guild = *Guild::GLD;
    const Ref<Skill> skill = open_skill(guild);
    if (!skill) return;
    const Tree& tree = tree_of(guild);
    image_skill_preview->picture = ((*skill).*tree.icon)->picture;
    Icon_treeResourse->picture = Game_Control::GC->icon_items[tree.coin];
    text_name_tree_skill->text = localized(tree.name + std::to_string(number));
    text_info_tree_skill->text = localized(tree.info + std::to_string(number));
    show_level_for_sale(guild);
}

void SkillTrees::M_PurchaseSkillTree() { Guild::GLD->start(buy_level(*Guild::GLD)); }
void SkillTrees::M_FreeTreeSkill() {
    if (!Control_Panel::ignores_presses()) Guild::GLD->start(take_free_level(*Guild::GLD));
}
