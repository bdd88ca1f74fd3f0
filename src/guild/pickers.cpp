// Arrows that step through the emblems, flags, languages and entry levels of a guild that is being founded, or whose
// settings are being changed.
#include "engine/random.h"
#include "guild/guild.h"
#include "guild/guild_rules.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

// Steps through the choices for a guild's sign, language and entry level, in two separate sets of
// fields. For a new guild the Game_Control methods change the guild's main fields, begin_founding
// gives them their first values, and show_choice draws the picker from them. For an existing guild
// the Guild methods change fields ending in _change, and its sign passes through temp_ fields
// first. Nothing is sent from here; the requests that found a guild or change its settings read
// these fields later.
OPERATIONS(Game_Control, SwitchGuildEmblem, SwitchGuildFlagType, SwitchGuildFlagColor, SwitchGuildLanguage,
           SwitchGuildNeedLevel, AcceptSwitchEmblem)
OPERATIONS(Guild, ChangeGuildLanguage, ChangeGuildNeedLevel, ChangeGuildFlagColor, ChangeGuildFlagType,
           ChangeGuildFlagEmblem, AcceptSwitchChangeEmblem)

namespace {

// The highest values, counted from 0: three shapes, ten colours and five languages. Shape and
// colour are sent to the server as one digit each, so neither may go past 9.
constexpr int last_shape = 2, last_colour = 9, last_language = 4;

// From the last one on to 0, and back.
void turn(int& value, int last, bool forward) {
    // With a last of 4, forward runs 3, 4, 0 and back runs 1, 0, 4. A value beyond the last goes
    // to 0 on the way forward, but comes down by one on the way back.
    if (forward) {
        value = value < last ? value + 1 : 0;
    } else {
        value = value >= 1 ? value - 1 : last;
    }
}

void show_choice() {
    const Guild& guild = *Guild::GLD;
    auto& menu = *Game_Control::GC;
    menu.SelectGuildCreateLogoChange->picture = at(guild.Guild_emblem, guild.guild_flag_logo);
    menu.SelectGuildCreateFlagChange->picture = guild.flag(guild.guild_flag_type, guild.guild_flag_color);
    menu.Text_LanguageCreateGuild->text = Guild::language_text(guild.guild_language);
    menu.Text_NeedLvlCreateGuild->text = Guild::requirement_text(guild.guild_requirement);
}

// Chance proposes the signs of a new guild.
bool begin_founding(Control_Panel&) {
    const Game_Control& menu = *Game_Control::GC;
    const bool affordable = menu.mark_price(menu.Text_cost_createGuild, founding_price, Game_Control::Crystals);
    enable(menu.Button_Accept_Create_Guild, affordable, menu.Button_yellow);
    for (auto& field : {menu.Input_GuildNameCreate, menu.Input_GuildInfoCreate}) field->text.clear();

    Guild& guild = *Guild::GLD;
    // The upper bound of random_int is left out of the draw, hence the plain size here and the + 1
    // below: shapes come from 0 to 2, colours from 0 to 9.
    guild.guild_flag_logo = random_int(0, int(guild.Guild_emblem.size()));
    guild.guild_flag_type = random_int(0, last_shape + 1);
    guild.guild_flag_color = random_int(0, last_colour + 1);
    guild.guild_language = 0;
    guild.guild_requirement = 1;
    show_choice();
    // Copies the pictures from the picker to the founding window, so it has to follow show_choice,
    // which has just set them.
    Game_Control::GC->AcceptSwitchEmblem();
    return true;
}
ENGINE_AT_START(panel_preparations()["Panel_CreateGuild"] = begin_founding;)

void show_changed_sign(const Guild& guild) {
    guild.SelectGuildFlagChange->picture =
        guild.flag(guild.temp_guild_flag_type_change, guild.temp_guild_flag_color_change);
    guild.SelectGuildLogoChange->picture = at(guild.Guild_emblem, guild.temp_guild_flag_logo_change);
}

// 0, 1, 5, 10, 15 and so on up to 100, and round again.
int next_level(int level) {
    // The first steps are uneven and are handled one by one; from 5 on each adds 5, as from 95 to
    // 100. A level above 100 stays as it is.
    if (level == 0) return 1;
    if (level == 1) return 5;
    if (level == 100) return 0;
    return level < 100 ? level + 5 : level;
}

// The way back: 100, 95 and so on to 5, then 1, 0 and round to 100. Since 1 and 5 have returned
// earlier, the test for less than 10 catches 0, and also levels between the steps: 7 would go to
// 100.
int previous_level(int level) {
    if (level == 1) return 0;
    if (level == 5) return 1;
    return level < 10 ? 100 : level - 5;
}

void turn_level(int& level, bool forward) { level = forward ? next_level(level) : previous_level(level); }

}  // namespace

void Game_Control::SwitchGuildEmblem(bool forward) {
    turn(Guild::GLD->guild_flag_logo, int(Guild::GLD->Guild_emblem.size()) - 1, forward);
    show_choice();
}

// A new shape comes in a colour of its own choice.
void Game_Control::SwitchGuildFlagType(bool forward) {
    turn(Guild::GLD->guild_flag_type, last_shape, forward);
    Guild::GLD->guild_flag_color = random_int(0, last_colour + 1);
    show_choice();
}

void Game_Control::SwitchGuildFlagColor(bool forward) {
    turn(Guild::GLD->guild_flag_color, last_colour, forward);
    show_choice();
}

void Game_Control::SwitchGuildLanguage(bool forward) {
    turn(Guild::GLD->guild_language, last_language, forward);
    show_choice();
}

void Game_Control::SwitchGuildNeedLevel(bool forward) {
    turn_level(Guild::GLD->guild_requirement, forward);
    show_choice();
}

// Only pictures are copied, because the Switch methods have already written the values themselves.
void Game_Control::AcceptSwitchEmblem() {
    SelectGuildCreateLogo->picture = SelectGuildCreateLogoChange->picture;
    SelectGuildCreateFlag->picture = SelectGuildCreateFlagChange->picture;
}

// Language and entry level have no temp_ stage: an arrow changes the pending value at once. The
// guild itself follows only when ChangeGuildInfo succeeds.
void Guild::ChangeGuildLanguage(bool forward) {
    turn(guild_language_change, last_language, forward);
    Text_LanguageChangeGuild->text = language_text(guild_language_change);
}

void Guild::ChangeGuildNeedLevel(bool forward) {
    turn_level(guild_requirement_change, forward);
    Text_NeedLvlChangeGuild->text = requirement_text(guild_requirement_change);
}

void Guild::ChangeGuildFlagColor(bool forward) {
    turn(temp_guild_flag_color_change, last_colour, forward);
    show_changed_sign(*this);
}

void Guild::ChangeGuildFlagType(bool forward) {
    turn(temp_guild_flag_type_change, last_shape, forward);
    temp_guild_flag_color_change = random_int(0, last_colour + 1);
    show_changed_sign(*this);
}

void Guild::ChangeGuildFlagEmblem(bool forward) {
    turn(temp_guild_flag_logo_change, int(Guild_emblem.size()) - 1, forward);
    show_changed_sign(*this);
}

// Takes the sign from the picker into the pending settings, values and pictures together, so the
// settings window shows what ChangeGuildInfo will send.
void Guild::AcceptSwitchChangeEmblem() {
    guild_flag_type_change = temp_guild_flag_type_change;
    guild_flag_color_change = temp_guild_flag_color_change;
    guild_flag_logo_change = temp_guild_flag_logo_change;
    GuildChangeFlag->picture = SelectGuildFlagChange->picture;
    GuildChangeLogo->picture = SelectGuildLogoChange->picture;
    changesInGuild = true;
}
