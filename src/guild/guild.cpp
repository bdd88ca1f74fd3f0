/*
 * Turns the numbers that describe a guild into the pictures and texts that its page, its settings
 * and the list of guilds show.
 */
#include "guild/guild.h"

#include "engine/words.h"
#include "guild/expedition.h"
#include "guild/guild_skill_tree.h"
#include "menu/int_to_text.h"

MEMBERS(Guild, Guild_emblem, Guild_flag_type1, Guild_flag_type2, Guild_flag_type3, array_GSkillTree, arrayExpedition)

Picture Guild::flag(int type, int color) const {
    const std::vector<Picture>* shapes[] = {&Guild_flag_type1, &Guild_flag_type2, &Guild_flag_type3};
    // Type 1 with colour 3 is the fourth picture of Guild_flag_type2. A type that has no list
    // gives an empty picture.
    const auto* colours = at(shapes, type);
    return colours ? at(*colours, color) : Picture();
}

void Guild::show_coins() const {
    // Each sum stands in two places, on the root page and in the skill tree, and both are set
    // together so that they agree.
    Text_have_guild_coin_root->text = Text_tree_have_coin_guild->text = IntToText::CheckNumber(coin_guild, true);
    Text_have_pers_coin_root->text = Text_tree_have_coin_personal->text = IntToText::CheckNumber(coin_personal, true);
}

std::string Guild::language_text(int language) { return localized("guild_language_" + std::to_string(language)); }

std::string Guild::requirement_text(int level) {
    // Level 0 is no level here but a closed guild, so it gets words of its own.
    return level == 0 ? localized("guild_not_recruiting") : localized("Lvl_unit", level);
}
