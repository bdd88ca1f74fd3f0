/*
 * Turns the server's short news records into chat lines and pop-ups, and keeps the player's choice
 * of which to see. The first field of a record picks the function that words it; the text goes to
 * its row and, if the news is fresh and wanted, into a queue that Chat::step() plays one by one.
 * The choices sit in one table that links a stored setting, a flag and a check mark. Changing one
 * has the chat's rows filtered again, except for the switch of the main screen.
 */
#include "chat/chat_news.h"

#include "campaign/campaign_map.h"
#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "engine/platform.h"
#include "engine/words.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "menu/game_control.h"
#include "net/take_fields.h"
#include "settings/composed_texts.h"
#include "story/tutorial.h"

OPERATIONS(Chat, SwitchNotifSettings, SwitchShowChatMainScreen)

// --- What they tell ---

namespace {

// Empty: the news can't be read.
using Teller = std::string (*)(const Fields& news, NamedHero& hero);

// The place of the server differs: field 5 in news of heroes, field 4 in the others. Callers check
// the number of fields first.
std::string player_of(const Fields& news, std::size_t server) {
    return "<#FFCD70>" + std::string(news[1]) + " (s" + std::string(news[server]) + ")";
}

// More than five fields are needed because the callers go on to read field 5. A type and grade
// without a form name make the news unreadable.
bool read_hero(const Fields& news, NamedHero& hero) {
    return news.size() > 5 && take_fields(news, {{2, hero.Type}, {3, hero.Grade, 0}}) &&
           !form_name(hero.Type, hero.Grade).empty();
}

// His name can be tapped.
std::string link_to(const NamedHero& hero, const std::string& before_name) {
    // One key serves both as the link's target and to look up the name that is shown.
    const std::string key = "name_" + form_name(hero.Type, hero.Grade);
    return "<u><link=\"" + key + "\">" + before_name + localized(key) + "</link></u>";
}

// Kinds 1 and 2 share this function and differ only in the wording. A 0 in field 4 means an
// ordinary leader, anything else a gold one.
std::string tell_of_leader(const Fields& news, NamedHero& hero) {
    if (!read_hero(news, hero)) return "";
    hero.is_leader = true;
    const std::string way = news[0] == "1" ? "Notif_symbol_" : "Notif_contract_";
    return player_of(news, 5) + localized(way + (news[4] == "0" ? "leader" : "gold_leader")) +
           (hero.Grade < 9 ? " <#C760FF>" : " <#FF4B4B>") + link_to(hero, "");
}

std::string tell_of_evolution(const Fields& news, NamedHero& hero) {
    if (!read_hero(news, hero)) return "";
    // Only stars beyond the fifth are told: a grade with 7 stars puts "2* " before the name, one
    // with 5 puts nothing.
    const int red_stars = star_count(hero.Grade) - 5;
    return player_of(news, 5) + localized(news[4] == "0" ? "Notif_evol_unit" : "Notif_evol_gold_unit") +
           link_to(hero, red_stars > 0 ? std::to_string(red_stars) + "* " : "");
}

// With the last level of a difficulty its name is told.
std::string tell_of_victory(const Fields& news, NamedHero&) {
    static constexpr const char* colours[] = {"#AFAFAF", "#00E500", "#00CAFF", "#C760FF", "#FF4B4B"};
    if (news.size() < 5 || (news[3] != "n" && news[3] != "e")) return "";
    std::string text = player_of(news, 4) + localized(news[3] == "n" ? "Notif_camp" : "Notif_camp_elite");
    // The last level of the second map gives difficulty 2, so the second colour and "Dif_2". An
    // unreadable level becomes 0, which also divides evenly; the test for at least 1 keeps it from
    // reading before the first colour.
    const int level = read_int(news[2]).value_or(0), difficulty = level / levels_of_a_map;
    if (level % levels_of_a_map == 0 && difficulty >= 1 && difficulty <= std::ssize(colours))
        text += formatted(" <{0}>", colours[difficulty - 1]) + localized("Dif_" + std::to_string(difficulty));
    return text;
}

std::string tell_of_artefact(const Fields& news, NamedHero&) {
    if (news.size() < 5) return "";
    return player_of(news, 4) + localized("Notif_myth") + "</color> <gradient=\"MythicText\">" +
           localized("art_type_" + std::string(news[2])) + " " + localized("art_set_" + std::string(news[3])) +
           "</gradient>";
}

// Leaders won by symbols and by contracts, evolved heroes, campaign victories and mythic artefacts.
const std::map<std::string_view, Teller> tellers = {{"1", tell_of_leader},
                                                    {"2", tell_of_leader},
                                                    {"3", tell_of_evolution},
                                                    {"4", tell_of_victory},
                                                    {"5", tell_of_artefact}};

}  // namespace

// Returns false and leaves the target's text alone if the kind is unknown or the record can't be
// read. The flag language means that old news are only being worded again.
bool ChatNews::ShowTextNotification(const std::string& data, Ref<Node> target_text, bool language) {
    const Fields news = split(data, "_");
    const auto teller = tellers.find(news[0]);
    if (teller == tellers.end()) return false;
    NamedHero hero;
    const std::string text = teller->second(news, hero);
    if (text.empty()) return false;
    target_text->text = text;
    // Done for news without a hero too: an empty one then replaces whatever hero the text was
    // linked to before.
    if (auto* item = target_text->get<ChatClickItem>()) item->hero = hero;
    // Only the pop-up depends on this; the row's own text has been written already.
    const bool pops_up =
        !_firstLaunch && !language && !Chat::CH->Panel_Chat->shown() && Tutorial::is_open(Tutorial::LevelFor_Chat);
    // The kinds in the table are single digits, so the first character is the whole kind.
    if (pops_up && shows_news(data[0] - '0')) array_notification_achievement.push_back(text);
    return true;
}

void Chat::tell_news_again() {
    for (auto& row : array_Chat_global)
        if (row->type_notification) ShowTextNotification(row->dataNotification, row->Text_notification, true);
    // Times are put into words as well, so the rows of all three lists are renewed, not just the
    // news.
    for (auto* rows : {&array_Chat_global, &array_Chat_guild, &array_Chat_another_player})
        for (auto& row : *rows) {
            row->show_time();
            if (row->is_audio) row->show_voice_time();
        }
    // The main screen holds a copy of the last line, which would otherwise stay in the former
    // language.
    CheckChatBlockAndUnblockMessage();
}
ENGINE_AT_START(composed_texts().push_back([] { Chat::CH->tell_news_again(); });)

void ChatNews::ShowNotificationRoot() {
    // One at a time: the next waits until the animation has ended, and the order of arrival is
    // kept.
    if (array_notification_achievement.empty() || Notification_player_achievement->playing()) return;
    Text_Root_Notification->text = array_notification_achievement.front();
    array_notification_achievement.erase(array_notification_achievement.begin());
    Notification_player_achievement->play();
}

// --- Which of them the player wants ---

namespace {

struct Choice {
    const char* key;  // of the stored setting
    bool ChatNews::*on;
    Ref<Node> ChatNews::*check_mark;
};
using N = ChatNews;
// The order matters. SwitchNotifSettings() takes a place counted from 1, so 9 is income_window,
// and SwitchShowChatMainScreen() takes the last entry. A new choice therefore has to go before the
// last one, and the numbers passed in have to match.
const Choice choices[] = {{"income_leader", &N::income_leader, &N::Galka_Chat_leader_income},
                          {"income_evolution", &N::income_evolution, &N::Galka_Chat_evolution_income},
                          {"income_campaign", &N::income_campaign, &N::Galka_chat_campaign_income},
                          {"income_myth", &N::income_myth, &N::Galka_Chat_myth_income},
                          {"outcome_leader", &N::outcome_leader, &N::Galka_Chat_leader_outcome},
                          {"outcome_evolution", &N::outcome_evolution, &N::Galka_Chat_evolution_outcome},
                          {"outcome_campaign", &N::outcome_campaign, &N::Galka_chat_campaign_outcome},
                          {"outcome_myth", &N::outcome_myth, &N::Galka_Chat_myth_outcome},
                          {"income_window", &N::income_window, &N::Galka_Chat_window},
                          {"showChatMainScreen", &N::showChatMainScreen, &N::Galka_ChatMainScreen}};

void show(const Choice& choice, const ChatNews& news) {
    (news.*choice.check_mark)->colour = news.*choice.on ? news.enable_galka : news.disable_galka;
    // The small chat and the button that opens the chat replace each other, so exactly one of them
    // is asked to show.
    news.MiniChat->show(news.showChatMainScreen);
    news.Button_Open_Chat->show(!news.showChatMainScreen);
}

void turn(const Choice& choice, ChatNews& news) {
    news.*choice.on = !(news.*choice.on);
    // Stored at once under the choice's key, from which load_chat_settings() reads it at the next
    // start.
    platform.settings.set(choice.key, news.*choice.on);
    show(choice, news);
}

}  // namespace

void ChatNews::load_chat_settings() {
    for (const Choice& choice : choices) {
        // A setting that was never stored counts as on. The main screen's choice is loaded last,
        // so the final show() leaves the small chat and its button right.
        this->*choice.on = platform.settings.get(choice.key, true);
        show(choice, *this);
    }
}

void ChatNews::SwitchNotifSettings(int type) {
    // The upper bound also refuses the last entry, which has its own switch.
    if (type < 1 || type >= std::ssize(choices)) return;
    turn(choices[type - 1], *this);
    // Rows already on screen are hidden or shown to suit the new choice.
    Chat::CH->CheckChatBlockAndUnblockMessage();
    Game_Control::GC->Scroll_View_Chat_Global->scroll->position.y = 0;
}

void ChatNews::SwitchShowChatMainScreen() { turn(choices[std::size(choices) - 1], *this); }

// Kinds start at 1, and the first two, leaders by symbol and by contract, share one setting. Kind
// 3 reads the third entry, income_evolution.
bool ChatNews::shows_news(int type) const {
    const bool wanted[] = {income_leader, income_leader, income_evolution, income_campaign, income_myth};
    return at(wanted, type - 1);
}
