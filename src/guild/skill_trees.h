// The two trees of skills: the guild's, whose levels its leaders buy, and the player's own. Both have the same 24
// places, which turn another face to the player.
#pragma once

#include "engine/engine.h"

class GuildSkillTree;

struct SkillTrees {
    std::vector<Ref<GuildSkillTree>> array_GSkillTree;
    bool _VipTreeUpgrade = false;  // today's free level was taken
    int selectedTree = 1;          // 1 the guild's, 2 the player's own
    int selectedNumberTree = 0;    // the skill whose window is open, from 1

    void OpenTree(int value);
    void OpenTreeSkillInfo(int number);
    void M_PurchaseSkillTree();
    void M_FreeTreeSkill();  // of a skill that the server chooses
    void ShowEffectText(int number, const GuildSkillTree& targetSkill);

    SCENE_NODES(Panel_Guild_Tree, Text_have_guild_coin_root, Text_tree_have_coin_guild, Text_have_pers_coin_root,
                Text_tree_have_coin_personal)
    SCENE_NODES(Arrow_openGuildTree, Arrow_openPersTree, icon_coin_guild, icon_coin_personal)
    SCENE_NODES(SkillsWindow, freeTreeSkillEffect)  // the light that falls on a free level

    // A skill's window
    SCENE_NODES(image_skill_preview, text_level_skill_preview, text_name_tree_skill, text_info_tree_skill,
                text_current_bonus_tree, text_next_bonus_tree)
    SCENE_NODES(Icon_treeResourse, Text_TreeCostBuy, Button_SkillPurchase, text_notEnoughtRights)
};
