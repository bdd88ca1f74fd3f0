// What the guild's page shows, and how it is left.
#include "chat/guild_channel.h"
#include "engine/words.h"
#include "guild/guild.h"
#include "guild/guild_rules.h"
#include "guild/guild_skill_tree.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

void Guild::show_sign(Ref<Node> flag_image, Ref<Node> emblem, int code, int logo) const {
    // The tens are the shape and the units the colour: 27 is shape 2, colour 7. ParseGuildInfo
    // divides the same way, so both must change together.
    const auto [type, color] = std::div(code, 10);
    flag_image->picture = flag(type, color);
    emblem->picture = at(Guild_emblem, logo);
}

void Guild::show_progress() const {
    // This is 5400 at level 0 and 6000 at level 1, so the division below has no zero under it from
    // level 0 up.
    const double needed = guild_experience(level);
    Text_RootNameGuild->text = guild_name + " <#A6A6A6>(id:" + std::to_string(guild_id) + ")";
    Text_Guild_Change_name->text = guild_name;
    Text_RootLvlGuild->text = localized("guild_levelguild", level);
    Text_RootMembersGuild->text = localized("guild_members", current_player, max_player);
    Text_Guild_Exp->text = formatted("{0}/{1}", exp, needed);
    // The price of a level is a double, which keeps the fraction: 3000 of 6000 sets the bar to
    // 0.5.
    Slider_ExpGuild_Bar->slider->set(static_cast<float>(exp / needed));
    show_coins();
}

void Guild::show_description(std::string_view text) const {
    Text_RootGuildInfo->text = text;
    Guild_rootInfoEmpty->show(text.empty());
    // The language comes from guild_language and not from an argument, so that has to be set
    // before the call.
    Text_RootLanguageGuild->text = localized("guild_language") + language_text(guild_language);
}

void Guild::close() {
    // The windows that lie over the page come first and the page itself last.
    for (auto& part : {Panel_Confirm_kick, Panel_Confirm_leader, Panel_ControlPlayer, Button_AcceptExitGuild,
                       Panel_Accept_DissmisGuild, Panel_ChangeGuildInfo, Panel_Root_Guild})
        Control_Panel::close_around(part);
}

void Guild::forget() {
    // Rank 0 lies below plain_member, so open_member refuses and open_settings offers no changes.
    player_rights = 0;
    Panel_Root_Guild->hide();
    forget_expeditions();
    // The guild's levels go back to 0 and their pictures to grey, while level_pers, the player's
    // own levels, stays. read_levels takes the grey away again.
    for (auto& skill : array_GSkillTree) {
        skill->level_guild = 0;
        skill->skill_sprite_guild->material = Game_Control::GC->Grayscale;
    }
    close_guild_channel();
}
