// The first section of the start values: the player himself.
#include "campaign/campaing_level.h"
#include "chat/chat.h"
#include "chat/guild_channel.h"
#include "engine/rich_text.h"
#include "engine/words.h"
#include "friends/friends.h"
#include "guild/guild.h"
#include "labyrinth/labyrinth.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "settings/composed_texts.h"
#include "settings/feedback.h"
#include "shop/rewarded_ads.h"
#include "shop/store.h"
#include "story/story.h"
#include "story/tutorial.h"
#include "summon/chest_keys.h"

namespace {

// Needs nothing but the active server, so it can run again by itself. It is registered among the
// composed texts and is also called by show_name.
void name_server() {
    const Game_Control& menu = *Game_Control::GC;
    menu.Text_CurrentServer->text = localized("CurrentServer", ServerUrls::ActiveServer);
    menu.Text_Champions_server->text = localized("CurrentServer_champion", ServerUrls::ActiveServer);
}
ENGINE_AT_START(composed_texts().push_back(name_server);)

void show_name(std::string_view name) {
    // Player_ID and Player_Level must have been taken from the answer before this runs.
    const Game_Control& menu = *Game_Control::GC;
    menu.Text_id->text = "<#FFCA61>Id:<#ffff> " + std::to_string(Game_Control::Player_ID);
    name_server();
    menu.show_name(std::string(name));
    menu.show_player_level();
}

// Registration and the change of password exclude each other: is_registered decides which of the
// two panels is there, so it has to be set first.
void show_account(std::string_view mail) {
    const Game_Control& menu = *Game_Control::GC;
    menu.Text_mail_account->text = mail;
    menu.Panel_Change_Password->show(Game_Control::is_registered);
    menu.Panel_Registration->show(!Game_Control::is_registered);
}

// With 2 the button of the gift is hidden and nothing else is touched. With 0 or 1 the reward
// button and both red points follow the state: off at 0, on at 1. Other values change nothing.
void show_first_purchase_gift() {
    const Game_Control& menu = *Game_Control::GC;
    if (menu.FirstPurchase == 2) Tutorial::TUT->Button_FirstGift->hide();
    if (menu.FirstPurchase != 0 && menu.FirstPurchase != 1) return;
    const bool ready = menu.FirstPurchase == 1;
    enable(menu.Button_GetRewardFirstGift, ready);
    menu.Red_Point_FirstPurchase->show(ready);
    menu.Red_Point_FirstPurchase_Root->show(ready);
}

void close_feedback() {
    const Ref<Node> button = Feedback::FB->Button_StartFeedback;
    enable(button, false);
    button->button_on = false;
}

}  // namespace

// Works in two stages: the values are taken into the shared state first, then the menus are drawn
// from it. The result is false only when the main numbers can't be read, and then no menu has been
// touched.
bool LoadData::ParseStartValues(const std::string& answer) {
    // Only the text before the last double line belongs to the player; without such a line the
    // whole answer is taken.
    const Fields fields = split(before_last(answer, mark::double_line).value_or(answer), mark::dash);
    Game_Control& menu = *Game_Control::GC;
    Store& store = *Store::ST;
    int experience = 0, energy = 0, advertisement_seconds = 0;
    const bool readable = take_fields(fields, {{0, Game_Control::Player_ID},
                                               {2, Game_Control::Player_Level},
                                               {3, experience},
                                               {4, Game_Control::Gold},
                                               {5, Game_Control::Crystals},
                                               {6, energy},
                                               {7, EnergyControl::Max_Energy},
                                               {8, Game_Control::Max_Unit},
                                               {11, EnergyControl::EC->TimeRestore},
                                               {12, Game_Control::ArenaRankExp},
                                               {17, store.StoreRefresh1},
                                               {18, store.StoreRefresh2},
                                               {19, store.StoreRefresh3},
                                               {21, Game_Control::Hearths},
                                               {22, Game_Control::DayHearths},
                                               {23, menu.freeSummon},
                                               {24, advertisement_seconds},
                                               {26, Story::TutorialStep},
                                               {27, Campaing_Level::CL->total_lastLevel},
                                               {28, menu.FirstPurchase},
                                               {30, Feedback::alreadyshowedFeedback},
                                               {49, Campaing_Level::CL->total_lastLevel_elite},
                                               {50, menu.reputation},
                                               {51, store.StoreRefresh4}});
    // The fields read by plain index below rely on this check: it has already asked for field 51,
    // which is beyond them.
    if (!readable) return false;
    // A level below 1 is raised to 1 and a negative limit of energy to 0 before anything is shown
    // with them.
    Game_Control::Player_Level = std::max(Game_Control::Player_Level, 1);
    EnergyControl::Max_Energy = std::max(EnergyControl::Max_Energy, 0);
    Game_Control::Selected_Avatar = fields[9];
    // Any text but "0" means yes, here and for the changed name.
    Game_Control::is_registered = fields[10] != "0";
    Game_Control::AlreadyChangeName = fields[15] != "0";
    Game_Control::Selected_Frame = fields[16];

    show_name(fields[1]);
    menu.show_experience(experience);
    menu.show_gold();
    menu.show_crystals();
    // Energy below 0 is shown as 0.
    EnergyControl::EC->show_energy(std::max(energy, 0));
    RewardedAds::RA->show_energy_timer(advertisement_seconds);
    menu.show_avatar();
    menu.show_frame();
    Friends::count_hearts_of_the_day();
    menu.Input_Change_Slogan->text = with_live_tags(fields[13]);
    show_account(fields[25]);
    if (menu.freeSummon == 1) offer_free_summon(true);
    show_first_purchase_gift();
    if (Feedback::alreadyshowedFeedback) close_feedback();
    // Field 14 is "0" for a player without a guild; the chat is told so and its guild channel is
    // closed.
    if (fields[14] == "0") {
        Chat::CH->noGuild = true;
        close_guild_channel();
    }
    // True stands for the player himself. OtherPlayer::show_progress passes false, after it has
    // set the other player's points.
    menu.RankArena_Calculate(true);
    Labyrinth::Lab->CheckReputation();

    // Lacking guild values are no failure: the player's own part has been shown by now, so the
    // result is still true.
    if (!take_fields(fields, {{29, Guild::GLD->coin_personal}})) return true;  // in no guild
    Guild::GLD->show_coins();
    std::array<int, 18> expeditions{};
    // The 18 numbers start at field 31 and so end at 48, right before field 49 that was taken
    // above. If they can't be read, only the expeditions are left out.
    if (take_fields(fields, {{31, expeditions}})) CheckGuildExpedition(expeditions);
    return true;
}
