// The levels of both guild skill trees, and whether today's free level was taken.
#include "engine/words.h"
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "settings/composed_texts.h"
#include "shop/iap_control.h"

// Fetches the 24 levels of both skill trees, writes them into the skill objects and sets the
// button and mark of the free level to match. The whole answer is parsed before anything is
// stored, so an unreadable one changes nothing. The text of the free offer is also registered
// among the composed texts, and is left alone once the level is taken.
static void offer_free_level() {
    if (!Guild::GLD->_VipTreeUpgrade) Game_Control::GC->Text_GetFreeTreeSkill->text = localized("FreeUpgrade");
}
ENGINE_AT_START(composed_texts().push_back(offer_free_level);)

static void show_free_level(bool taken) {
    Guild::GLD->_VipTreeUpgrade = taken;
    if (!taken) return offer_free_level();
    const auto& shop = *IAP_Control::IAPC;
    enable(shop.Button_GetFreeTreeSkill, false);
    shop.Red_Point_VIP_FreeTree->hide();
}

static bool read_guild_skills(const std::string& answer) {
    std::array<int, 24> guild_levels{}, own_levels{};
    bool free_level_taken = false;
    // Skill i takes fields i and 24 + i, so the sixth one reads fields 5 and 29; field 48 is the
    // flag.
    if (!take_fields(split(answer, mark::dash), {{0, guild_levels}, {24, own_levels}, {48, free_level_taken}}))
        return false;

    for (int i = 0; i < 24; ++i) {
        const auto skill = at(Guild::GLD->array_GSkillTree, i);
        // A list with fewer places ends the loop early, and the free level is still shown.
        if (!skill) break;
        skill->level_guild = guild_levels[i];
        skill->level_pers = own_levels[i];
        // A learned skill has its colours.
        if (skill->level_guild) skill->skill_sprite_guild->material.clear();
        if (skill->level_pers) skill->skill_sprite_pers->material.clear();
    }
    show_free_level(free_level_taken);
    return true;
}

Task<> LoadData::LoadGuildTree() {
    return start_up_load(22, ServerUrls::StatGetUrl, session_form("m_GetGuildTree"), read_guild_skills);
}
