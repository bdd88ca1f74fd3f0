// The guild's windows: its boards, what a rank may do to a member, the settings, and the ways to rename or leave it.
#include "engine/rich_text.h"
#include "guild/guild.h"
#include "guild/guild_rules.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/load_data.h"
#include "player/friend_info.h"

OPERATIONS(SwitchButton, SwitchGuildFolder)

namespace {

// Their rows fade in when the answer is there.
bool open_guild_board(Control_Panel& button) {
    Guild& guild = *Guild::GLD;
    // The old rows are made invisible before the request starts, so that they don't pass for the
    // new answer.
    for (auto& row : guild.Array_Guild_Leader) row->CV->opacity = 0;
    Game_Control::block_alpha_leader = true;
    button.start(guild.GetLeader_Guild());
    return true;
}

bool open_history(Control_Panel& button) {
    Guild& guild = *Guild::GLD;
    // The lines of the last visit are hidden first, since the new history may have fewer of them.
    for (auto& row : guild.Text_History_Guild) row->hide();
    guild.Scroll_History_Guild->hide();  // an empty one tells that nothing has happened
    Game_Control::block_alpha_leader = true;
    button.start(guild.GetHistoryGuild());
    return true;
}

// Everything is copied from the row in the list, so the window needs no request of its own and
// shows what the row showed when it was tapped.
void show_member(const Guild& guild, const Friend_info& row) {
    guild.Online_image_GuildC->picture = row.Online_Image->picture;
    guild.Text_online_timeGuildC->text = row.Text_online_time->text;
    guild.member_avatar_imageGuildC->picture = row.friend_avatar_image->picture;
    guild.Text_member_levelGuildC->text = row.Text_Friend_level->text;
    guild.Text_member_nameGuildC->text = row.Text_Friend_Name->text;
}

// The button stands in the member's row. Officers rule plain members, leaders everybody.
bool open_member(Control_Panel& button) {
    Guild& guild = *Guild::GLD;
    // The button itself doesn't know its member, so the row is looked for among its parents.
    const Ref<Friend_info> row = button.node()->get_in_parents<Friend_info>();
    const bool leads = guild.player_rights == guild_leader, is_officer = row->guild_rights == officer,
               is_plain = row->guild_rights == plain_member;
    // A leader passes with any row, an officer with a plain member's row, and everybody else gets
    // false. This stands before the first change, so a refused tap keeps the former
    // SelectedMember.
    if (!leads && !(guild.player_rights == officer && is_plain)) return false;

    guild.SelectedMember = row;
    show_member(guild, *row);
    guild.Ramka_control_leader->show(leads);
    guild.Ramka_control_admin->show(!leads);
    // An officer can be lowered and a plain member raised. The row of a leader gets neither
    // button.
    guild.Button_down_member->show(is_officer);
    guild.Button_up_member->show(is_plain);
    // With two officers already there, the button is still shown for a plain member but can't be
    // used.
    enable(guild.Button_up_member, guild.haveAdmin < most_officers);
    // Leadership goes to officers, so a plain member has to be raised first.
    enable(guild.Button_newLeader, is_officer);
    return true;
}

// Makes the guild's present sign the starting point of the changes. Settings and flag picker share
// it, so that both begin from the same three numbers.
void change_from_own_flag(Guild& guild) {
    guild.guild_flag_type_change = guild.guild_flag_type;
    guild.guild_flag_color_change = guild.guild_flag_color;
    guild.guild_flag_logo_change = guild.guild_flag_logo;
}

bool open_settings(Control_Panel&) {
    Guild& guild = *Guild::GLD;
    // The ranks are ordered numbers, 3, 6 and 9, so officers and leaders both pass the first
    // comparison.
    const bool may_change = guild.player_rights >= officer, leads = guild.player_rights == guild_leader;
    guild.Ramka_guild_admin->show(may_change);
    guild.Ramka_guild_member->show(!may_change);
    // Plain members see their own frame, and the fields for changes are not filled in for them.
    if (!may_change) return true;
    // A leader can dissolve the guild and an officer can leave it, so one of the two buttons is
    // shown.
    guild.Button_DismissGuild->show(leads);
    guild.Button_ExitGuild->show(!leads);

    // Text and pictures are taken from the guild's page, which therefore has to be filled before
    // the settings open.
    guild.Input_GuildInfoChange->text = with_live_tags(guild.Text_RootGuildInfo->text);
    guild.GuildChangeFlag->picture = guild.GuildFlagRoot->picture;
    guild.GuildChangeLogo->picture = guild.GuildLogoRoot->picture;
    guild.Text_LanguageChangeGuild->text = Guild::language_text(guild.guild_language);
    guild.Text_NeedLvlChangeGuild->text = Guild::requirement_text(guild.guild_requirement);
    // From here on the changes go into these copies, and the guild's own values stay as they are.
    guild.guild_language_change = guild.guild_language;
    guild.guild_requirement_change = guild.guild_requirement;
    change_from_own_flag(guild);
    // Opening the settings anew drops a choice that was not saved. With the flag still set,
    // open_flag_picker would not start from the guild's own sign.
    guild.changesInGuild = false;
    return true;
}

// It goes on from what was chosen before, as long as that waits to be saved.
bool open_flag_picker(Control_Panel&) {
    Guild& guild = *Guild::GLD;
    // The pictures come from the settings window and not from the page, so a choice that was
    // accepted but not yet saved is seen here too.
    guild.SelectGuildFlagChange->picture = guild.GuildChangeFlag->picture;
    guild.SelectGuildLogoChange->picture = guild.GuildChangeLogo->picture;
    if (!guild.changesInGuild) change_from_own_flag(guild);
    // The picker gets a third set of numbers. Closing it without accepting thus leaves the second
    // set, that of the settings, untouched.
    guild.temp_guild_flag_type_change = guild.guild_flag_type_change;
    guild.temp_guild_flag_color_change = guild.guild_flag_color_change;
    guild.temp_guild_flag_logo_change = guild.guild_flag_logo_change;
    return true;
}

// For a guild still to be founded there are no numbers of a Guild to copy, just the two pictures
// of the founding window.
bool open_picker_of_new_guild(Control_Panel&) {
    const Game_Control& menu = *Game_Control::GC;
    menu.SelectGuildCreateFlagChange->picture = menu.SelectGuildCreateFlag->picture;
    menu.SelectGuildCreateLogoChange->picture = menu.SelectGuildCreateLogo->picture;
    return true;
}

// Both buttons wait until something fitting is written.
bool begin_renaming_guild(Control_Panel&) {
    const Guild& guild = *Guild::GLD;
    // The field is emptied together with switching off the button, so a name left from last time
    // can't be sent with one tap.
    guild.Input_Change_NameGuild->text.clear();
    enable(guild.Button_Change_NameGuild, false);
    Game_Control::GC->mark_price(guild.Text_cost_change_GuildName, renaming_price, Game_Control::Crystals);
    return true;
}

bool begin_dismissing_guild(Control_Panel&) {
    // The name must be written anew each time the window opens, since an old entry would make the
    // check worthless.
    Guild::GLD->Input_GuildInfoAcceptDismiss->text.clear();
    enable(Guild::GLD->Button_AcceptDismissGuild, false);
    return true;
}

// Next time the guild opens with its first tab again. That changes when hardly anything is left to be seen of it.
Task<> go_back_to_first_tab() {
    // Without the wait the tabs would visibly change while the window is still closing.
    co_await seconds(0.15);
    Guild::GLD->Button_guild_switch_info->SwitchGuildFolder();
}
void leave_guild_window() {
    Guild& guild = *Guild::GLD;
    // This takes both timers off the screen. The work_timer flags, which tell that they run, are
    // left alone.
    guild.showTimerExpedition_progress = guild.showTimerExpedition_root = false;
    guild.start(go_back_to_first_tab());
}

// The windows are found by name, so a panel that gets another name in the scene needs the same
// change here. Panel_GuildChange_Flag belongs to the settings of an existing guild,
// Panel_Change_Flag to the founding of a new one.
ENGINE_AT_START({
    const std::pair<const char*, PanelPreparation> windows[] = {{"Panel_Leaders_Guild", open_guild_board},
                                                                {"Panel_History_Guild", open_history},
                                                                {"Panel_ControlPlayer", open_member},
                                                                {"Panel_ChangeGuildInfo", open_settings},
                                                                {"Panel_GuildChange_Flag", open_flag_picker},
                                                                {"Panel_Change_Flag", open_picker_of_new_guild},
                                                                {"Panel_Accept_Change_NameGuild", begin_renaming_guild},
                                                                {"Panel_Accept_DissmisGuild", begin_dismissing_guild}};
    for (auto& [name, prepare] : windows) panel_preparations()[name] = prepare;
    panel_endings()["Panel_Guild"] = leave_guild_window;
    panel_endings()["Panel_Guild_Tree"] = [] {
        // Both flags go off with the skill tree's window, in which these timers are shown.
        Game_Control::GC->showTimerNewDay = Game_Control::GC->showTimerGuildFreeTree = false;
    };
})

}  // namespace

void SwitchButton::SwitchGuildFolder() {
    // A tap on the open tab ends here, so it doesn't load the members a second time. GetGuildInfo
    // relies on this too when it selects the first tab without asking which one is open.
    if (PrevSelectedGuild == this) return;
    take_place_of(PrevSelectedGuild, Game_Control::GC->Selected_Guild);
    // The members are asked for again at each change to their tab, so the list follows what has
    // happened meanwhile.
    if (Target->name == "Scroll_members_folder") start(LoadData::LD->LoadMembersGuild());
    // leave_guild_window puts this flag back when the guild's window closes.
    if (Target->name == "Panel_Expedition") Guild::GLD->showTimerExpedition_progress = true;
}
