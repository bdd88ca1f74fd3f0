/*
 * Asks the server for another player's profile and spreads the answer over the panel.
 * CheckAnotherPlayer hides the content, sends the request and hands the text to OtherPlayer::show,
 * which cuts it into relation, team and profile fields. The two tables of lines say which field
 * goes to which text. The team has to be shown before the leader, because the leader's mark is
 * worked out from the heroes standing in the slots. The content appears again only after the whole
 * answer has been accepted.
 */
#include "player/other_player.h"

#include "engine/text.h"
#include "engine/words.h"
#include "formations/slot.h"
#include "guild/guild.h"
#include "heroes/hero_look.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/book_shares.h"

namespace {

// The highest field used below is 16, so 17 are needed. Raise this number together with any new
// field of a higher index.
constexpr std::size_t profile_fields = 17;

// Joins a field's index with the key of its words and the text that shows it. A field equal to
// `none` becomes a dash: "0" does so for the dungeon and the guild, an empty text for the place in
// the arena.
struct ProfileLine {
    int field;
    const char* words;
    Ref<Node> OtherPlayer::*text;
    std::string_view none = "-";  // shown as "-"
};
constexpr ProfileLine profile_lines[] = {
    {3, "ArenaPlace", &OtherPlayer::Text_Another_Player_ArenaPlace, ""},
    {4, "PositionCampaign", &OtherPlayer::Text_Another_Player_Campaing},
    {5, "PositionDungeon", &OtherPlayer::Text_Another_Player_Dungeon, "0"},
    {9, "AnotherPlayerGuild", &OtherPlayer::Text_Another_Player_Guild, "0"},
    {12, "PositionCampaignElite", &OtherPlayer::Text_Another_Player_Campaing_Elite},
    {16, "AnotherPlayerLab", &OtherPlayer::Text_Another_Player_Labyrinth}};

// Like ProfileLine, but the field is first turned by share_of_book into a share of `whole`.
struct BookLine {
    int field, whole;
    const char* words;
    Ref<Node> OtherPlayer::*text;
};
constexpr BookLine book_lines[] = {
    {6, whole_book::artefacts, "AnotherPlayerCollection", &OtherPlayer::Text_Another_Player_Collection},
    {7, whole_book::heroes, "AnotherPlayerCollectionUnit", &OtherPlayer::Text_Another_Player_Collection_Unit},
    {8, whole_book::gems, "AnotherPlayerCollectionGem", &OtherPlayer::Text_Another_Player_Collection_Gem}};

}  // namespace

// At most one of the three is visible. Any other text, such as the empty one from offer_what_fits,
// hides them all.
void OtherPlayer::show_relation(std::string_view relation) const {
    Button_AddFriend->show(relation == "0");
    Text_Friend_Send_Request->show(relation == "1");
    Text_Friend_AlreadyFriend->show(relation == "2");
}

void OtherPlayer::offer_what_fits(int player, const std::string& list, std::string_view relation) const {
    // Rows of these lists have the buttons themselves.
    static const std::set<std::string_view> friend_lists = {"friendlist", "friendIn", "friendlistOut",
                                                            "friendlistSearch", "campaignmap"};
    // The test for himself is made only outside the friend lists. Tapped in "arena" with relation
    // "0", a stranger gets the buttons to befriend and to write to him; the player himself gets
    // neither.
    const bool from_friends = friend_lists.contains(list), invited = list == "refer";
    const bool himself = !from_friends && player == Game_Control::Player_ID;
    show_relation(from_friends || invited || himself ? "" : relation);
    Button_DeleteFriend->show(list == "friendlist");
    Button_Send_Message->show(!invited && !himself && list != "chatBlock");
    Button_DeleteRef->show(invited);
    Button_Send_Message_ref->show(invited);
}

void OtherPlayer::show_progress(const Fields& profile) const {
    Game_Control& menu = *Game_Control::GC;
    // If the points are no number, the arena counts 0 points and the power is shown as "0",
    // whatever field 1 says. The points must be stored before RankArena_Calculate(false) is
    // called.
    const auto points = read_int(profile[0]);
    Game_Control::AnotherPlayerArenaRankExp = points.value_or(0);
    Text_Power_Another_Player->text = points ? IntToText::CheckNumber(profile[1]) : "0";
    menu.RankArena_Calculate(false);
    Text_Another_Player_Slogan->text = profile[2];
    for (auto& [field, words, text, none] : profile_lines)
        (this->*text)->text = localized(words, profile[field] == none ? "-" : profile[field]);
    for (auto& [field, whole, words, text] : book_lines)
        (this->*text)->text = localized(words, share_of_book(profile[field], whole));
}

// The flag's number is its shape and its colour.
void OtherPlayer::show_guild(const Fields& profile) const {
    const bool has_guild = profile[9] != "0";
    Guild_anotherplayer_flag->show(has_guild);
    if (!has_guild) return;
    const Guild& guilds = *Guild::GLD;
    // The tens are the shape and the last digit the colour: 47 gives shape 4 and colour 7. An
    // unreadable number counts as 0.
    const int flag = read_int(profile[10]).value_or(0);
    Guild_anotherplayer_flag->picture = guilds.flag(flag / 10, flag % 10);
    Guild_anotherplayer_logo->picture = at(guilds.Guild_emblem, read_int(profile[11]).value_or(0));
}

// Places that the answer doesn't tell of stay as they are.
void OtherPlayer::show_team(std::string_view team) const {
    // Each record holds type, grade, level, gold and skin, and its position in the list is its
    // place in the team.
    for (std::size_t place = 0; const Fields& hero : records(split(team, mark::dash), 5)) {
        const Ref<Slot> slot = at(Game_Control::GC->Player_Slot_AnotherHero, place);
        // The place moves on here, before the record is checked, so an unreadable hero doesn't
        // shift those after him.
        const Ref<Node> empty = at(Empty_Slot_AnotherHero, place++);
        int grade = 0;
        bool gold = false;
        if (!slot || !take_fields(hero, {{0, slot->Type}, {1, grade}, {3, gold}, {4, slot->Skin}})) continue;
        // Type 0 is an empty place: the slot gives way to its empty picture and the dressing is
        // skipped.
        slot->node()->show(slot->Type != 0);
        empty->show(slot->Type == 0);
        if (!slot->Type) continue;
        dress(card_of(*slot), slot->Type, grade, gold, slot->Skin);
        slot->Text_Level->text = hero[2];
    }
}

// A mark links him with the heroes of his own type.
void OtherPlayer::show_leader(const Fields& profile) const {
    Slot_Leader& leader = *Leader_AnotherLeader;
    const bool gold = profile[15] != "0";
    bool linked = false;
    // An unreadable leader is treated as none: type 0 hides him and his particles and rules out
    // any link below.
    if (!take_fields(profile, {{13, leader.type}, {14, leader.grade}})) leader.type = 0;
    for (const auto& part : {leader.Leader_root, ParticleForLeader_AnotherLeader}) part->show(leader.type != 0);
    if (leader.type) dress(card_of(leader), leader.type, leader.grade, gold);
    ParticleForLeader_AnotherLeader->particles->colour = leader.BackEllipse->colour;
    for (auto& slot : Game_Control::GC->Player_Slot_AnotherHero) {
        // Being shown matters as well as the type, because without a team the slots are only
        // hidden and keep the types of the player seen before.
        const bool same = leader.type && slot->node()->shown() && slot->Type == leader.type;
        slot->Leader_Connect->show(same);
        linked |= same;
    }
    // The leader has his own mark when at least one hero has matched.
    leader.Leader_Connect->show(linked);
}

// The answer is the relation, perhaps a double bar and the team, then a double line and the
// profile. Both checks come before the first change, so a refused answer leaves the panel as it
// was.
bool OtherPlayer::show(const std::string& answer, int player, const std::string& list) const {
    const auto head = before_first(answer, mark::double_line);
    if (!head) return false;
    const Fields profile = split(*after_first(answer, mark::double_line), mark::dash);
    if (profile.size() < profile_fields) return false;
    offer_what_fits(player, list, split(*head, mark::double_bar)[0]);
    if (const auto team = after_first(*head, mark::double_bar)) {
        show_team(*team);
    } else {
        // No double bar means that no team was sent, so the heroes of the last profile must be
        // cleared away.
        for (auto& slot : Game_Control::GC->Player_Slot_AnotherHero) slot->node()->hide();
        for (auto& empty : Empty_Slot_AnotherHero) empty->show();
    }
    show_progress(profile);
    show_guild(profile);
    show_leader(profile);
    return true;
}

Task<> LoadData::CheckAnotherPlayer(int player_send_id, std::string openfrom) {
    const Blocked blocked;
    const OtherPlayer& profile = *OtherPlayer::OP;
    const Ref<Node> content = profile.Alpha_Panel_Another_PlayerInfo;
    // Hidden before the request, so the last player's data can't be seen under the new name; if
    // the request fails or the answer is refused, it stays hidden.
    content->hide();
    const Filling filling(content);
    const Form form = session_form("m_get_another_player_0433",
                                   {{"player_add_id", player_send_id}, {"Serv", ServerUrls::ActiveServer}});
    const Reply reply = co_await post(ServerUrls::OtherStatGetUrl, form, {.players_words = true});
    if (!reply || !profile.show(reply.text, player_send_id, openfrom)) co_return;
    // Made transparent before it is shown, so that it doesn't stand there in full before play
    // starts.
    content->opacity = 0;
    content->show();
    content->play();
}
