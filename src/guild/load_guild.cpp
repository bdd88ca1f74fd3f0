// The guild's window: the page of the player's guild or, while he is in none, the guilds that he can join.
#include "engine/text.h"
#include "engine/words.h"
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"
#include "menu/control_panel.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/friend_info.h"

OPERATIONS(LoadData, M_GetGuildInfo)
ENGINE_AT_START(panel_preparations()["Panel_Guild"] = [](Control_Panel&) {
    // Opening the window is no refresh, so a list of guilds from last time is hidden and the new
    // one fades in.
    LoadData::LD->M_GetGuildInfo(false);
    return true;
};)

void LoadData::M_GetGuildInfo(bool refresh) {
    Guild& guild = *Guild::GLD;
    // ShowSearchGuildInfo reads this when the answer comes, so it is set before the request. A
    // refresh leaves the old list in sight until then and replaces it without fading.
    guild.needSmothSearch = !refresh;
    if (!refresh) guild.Panel_Find_Guild->hide();
    start(GetGuildInfo());
}

Task<> LoadData::GetGuildInfo() {
    const Blocked blocked;
    Guild& guild = *Guild::GLD;
    const Filling filling(guild.Panel_Root_Guild->parent());
    const Reply reply =
        co_await post(ServerUrls::ViewerStatGetUrl, viewer_form("m_getguildInfo"), {.players_words = true});
    // Without an answer neither the guild nor the lists are changed.
    if (!reply) co_return;
    // A 0 before the boxed dot means that he is in no guild, and what follows is the list of
    // proposed guilds. Otherwise the guild itself follows.
    if (before_last(reply.text, mark::boxed_dot) == "0") {  // perhaps he was put out
        // The old guild is cleared before the list is shown, or its rank and skills would go on
        // counting.
        guild.forget();
        co_await seconds(0.1);
        ShowSearchGuildInfo(reply.text);
        // Proposals can be refreshed, while a search can be closed. search_guilds sets the two
        // buttons the other way round.
        guild.Button_RefreshGuilds->show();
        // A visible close button tells that a search was shown until now, so its words go.
        // Otherwise the player may be writing there, and his text stays.
        if (guild.Button_CloseSearchGuild->shown()) guild.Input_GuildSearch->text.clear();
        guild.Button_CloseSearchGuild->hide();
    } else {
        guild.showTimerExpedition_root = true;
        // The rows may still show members from the last visit.
        for (auto& row : guild.array_MembersGuild) row->node()->hide();
        guild.Button_guild_switch_info->SwitchGuildFolder();
        ParseGuildInfo(reply.text);
    }
}

static void read_levels(const Guild& guild, std::string_view answer) {
    std::array<int, 24> levels{};
    // If the levels can't be read, all skills stay as they were.
    if (!take_fields(split(answer, mark::dash), {{0, levels}})) return;
    for (std::size_t i = 0; i < std::min(levels.size(), guild.array_GSkillTree.size()); ++i) {
        GuildSkillTree& skill = *guild.array_GSkillTree[i];
        skill.level_guild = levels[i];
        // Learned skills lose their grey here. Level 0 leaves the material alone, and it is forget
        // that turns skills grey again.
        if (skill.level_guild) skill.skill_sprite_guild->material.clear();
    }
}

void LoadData::ParseGuildInfo(const std::string& answer) {
    Guild& guild = *Guild::GLD;
    // The answer has three parts: a mark of membership up to the boxed dot, the guild's fields up
    // to the tee, and behind it the skill levels.
    const std::string_view body = after_first(answer, mark::boxed_dot).value_or("");
    // Without a tee the whole body is taken as the guild's fields.
    const Fields fields = split(before_last(body, mark::tee).value_or(body), mark::dash);
    int flag = 0;
    // Places 0, 2 and 11 are left out because they are texts: name, description and leader. The
    // flag goes into a local number first, as it holds shape and colour in one. If this fails, the
    // method ends before anything is shown.
    if (!take_fields(fields, {{1, guild.level, 0},
                              {3, flag},
                              {4, guild.guild_flag_logo},
                              {5, guild.guild_requirement},
                              {6, guild.guild_language},
                              {7, guild.guild_id},
                              {8, guild.current_player},
                              {9, guild.max_player},
                              {10, guild.player_rights},
                              {12, guild.exp, 0},
                              {13, guild.coin_guild}}))
        return;
    guild.guild_name = fields[0];
    // A flag of 27 gives shape 2 and colour 7. They are kept apart because the settings change
    // them one by one.
    guild.guild_flag_type = flag / 10;
    guild.guild_flag_color = flag % 10;
    guild.show_sign(guild.GuildFlagRoot, guild.GuildLogoRoot, flag, guild.guild_flag_logo);
    // This and the next call read the members filled above, so they must come after take_fields
    // and the name.
    guild.show_progress();
    guild.show_description(fields[2]);
    guild.Text_RootLeaderGuild->text = localized("guild_leader", fields[11]);
    if (const auto levels = after_first(answer, mark::tee)) read_levels(guild, *levels);

    // The pages change places last, when the texts are already new, so the former ones are not
    // seen.
    guild.Panel_Find_Guild->hide();
    guild.Panel_Root_Guild->show();
}
