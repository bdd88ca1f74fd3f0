// The player's friends, who are made up like everybody else: they accept after a while, ask too, and send hearts.
#include "friends/friends.h"
#include "campaign/campaign_map.h"
#include "server/operations.h"
#include "server/profiles.h"

namespace practice {

namespace {

// Keeps the player's friendships and the daily exchange of hearts in account.town.friends. A
// person moves from asking or asked into friends through admit, either when the player accepts or
// when let_them_answer finds that enough time has passed. Nothing runs in the background: requests
// that show friends or those asked call let_them_answer first. People are known by id, and their
// rows are worked out from their rank whenever they are shown. begin_day_of_friends clears the
// hearts and may bring one new request.
constexpr Refusal enough_friends{"Error: enough_friends"};

// Refuses before anything is changed. It removes the id from both lists of requests, so nobody is
// a friend and still waiting, but it does not check that he was in either.
void admit(Friends& all, int id) {
    if (std::ssize(all.friends) >= most_friends) throw enough_friends;
    std::erase(all.asking, id);
    all.asked.erase(id);
    all.friends.push_back(id);
}

void let_them_answer(Account& account, int64_t now) {
    constexpr int seconds_to_answer = 60;
    Friends& all = account.town.friends;
    // A copy, because admit erases from all.asked while the loop runs.
    const auto asked = all.asked;
    // Asked at 1000, he is a friend from 1060 on. When the list is full he stays among the asked
    // until a place is free, so admit does not throw here.
    for (auto [id, since] : asked)
        if (now >= since + seconds_to_answer && std::ssize(all.friends) < most_friends) admit(all, id);
}

void need_among(const std::vector<int>& people, int id) {
    if (!std::ranges::count(people, id)) throw not_possible;
}

// Most send a heart every day, and the others answer one.
bool heart_waits(const Friends& all, int id) {
    // Somebody with id 7 sends by himself; id 9 divides by 3 and waits for a heart first.
    const bool sends = id % 3 || std::ranges::count(all.hearts_sent, id);
    return sends && !std::ranges::count(all.hearts_taken, id);
}

// Each is there once in a while, one more often than another.
int seconds_away(int id, int64_t now) { return int((now + 977 * id) % (400 * (1 + id % 9 * (id % 9)))); }

std::string request_row(const Account& account, int id) {
    const Person person = neighbour(account, rank_of(id));
    return join(person.id, person.name, person.level, person.avatar, person.server, person.frame, person.reputation);
}

std::string friend_list(Account& account, const Fields& fields) {
    let_them_answer(account, fields.now);
    const Friends& all = account.town.friends;
    return join_rows(all.friends, [&](int id) {
        const Person person = neighbour(account, rank_of(id));
        const bool taken = std::ranges::count(all.hearts_taken, id);
        // The heart field is 2 when already taken, 1 when one waits and 0 when there is none.
        return join(person.id, person.name, person.level, person.avatar, person.server, person.frame,
                    seconds_away(id, fields.now), taken ? 2 : heart_waits(all, id),
                    std::ranges::count(all.hearts_sent, id), person.reputation);
    });
}

std::string who_asks(Account& account, const Fields&) {
    return join_rows(account.town.friends.asking, [&](int id) { return request_row(account, id); });
}

std::string who_was_asked(Account& account, const Fields& fields) {
    // Whoever has accepted by now leaves this list before it is shown.
    let_them_answer(account, fields.now);
    return join_rows(account.town.friends.asked, [&](auto& asked) { return request_row(account, asked.first); });
}

// On the levels of the shown difficulty that they have come to.
template <int ranking>
std::string friends_on_the_map(World& world, const Fields& fields) {
    Account& account = asking_account(world, fields);
    let_them_answer(account, fields.now);
    std::vector<std::string> rows;
    for (const int id : account.town.friends.friends) {
        const Person person = neighbour(account, rank_of(id));
        // A friend without progress stands on the first level instead of 0.
        const int place = std::max(1, progress_of(person, account.town.friends.days)[ranking]);
        // Places run on through the difficulties: the first levels_of_a_map of them are difficulty
        // 1, and the next place begins difficulty 2.
        if ((place - 1) / levels_of_a_map + 1 != fields.number("difficult")) continue;
        rows.push_back(join(person.id, person.name, person.level, person.avatar, person.server, place, person.frame,
                            person.reputation));
    }
    return join(rows);
}

std::string ask_for_friendship(Account& account, const Fields& fields) {
    Friends& all = account.town.friends;
    const int id = fields.number("TargetId");
    // An id without a rank belongs to nobody who could become a friend.
    if (!rank_of(id) || std::ranges::count(all.friends, id)) throw not_possible;
    // He has asked already, so both want it, and he is a friend at once without the wait.
    if (std::ranges::count(all.asking, id)) return admit(all, id), "DoubleAccept";
    if (std::ssize(all.friends) >= most_friends) throw enough_friends;
    // Asking again changes nothing: emplace keeps the first time, so the wait does not start over.
    all.asked.emplace(id, fields.now);
    return "Done";
}

std::string accept_friend(Account& account, const Fields& fields) {
    const int id = fields.number("player_accept_id");
    // admit would take in any id, so the request must be looked for first.
    need_among(account.town.friends.asking, id);
    admit(account.town.friends, id);
    return "1";
}

std::string reject_friend(Account& account, const Fields& fields) {
    if (!std::erase(account.town.friends.asking, fields.number("player_reject_id"))) throw not_possible;
    return "Done_Reject";
}

std::string withdraw_request(Account& account, const Fields& fields) {
    if (!account.town.friends.asked.erase(fields.number("player_cancel_id"))) throw not_possible;
    return "Done_Cancel";
}

std::string end_friendship(Account& account, const Fields& fields) {
    // His hearts of the day stay noted, so becoming friends again brings no second one that day.
    if (!std::erase(account.town.friends.friends, fields.number("player_delete_id"))) throw not_possible;
    return "Done_Delete";
}

// Costs the player nothing. It does not look whether one was sent today; the callers do.
void send_heart(Account& account, int id) {
    account.town.friends.hearts_sent.push_back(id);
    count_quest(account, quest::hearts_sent, 1);
}

// Raises both the store of hearts and the count of today. Callers ask heart_waits first, or the
// same heart would be earned twice.
void take_heart(Account& account, int id) {
    account.town.friends.hearts_taken.push_back(id);
    earn(account.hearts, 1);
    earn(account.hearts_today, 1);
    count_achievement(account, achievement::hearts_collected, 1);
}

std::string send_one_heart(Account& account, const Fields& fields) {
    const Friends& all = account.town.friends;
    const int id = fields.number("Friend_id");
    need_among(all.friends, id);
    if (std::ranges::count(all.hearts_sent, id)) throw not_possible;
    send_heart(account, id);
    return "1";
}

std::string take_one_heart(Account& account, const Fields& fields) {
    const int id = fields.number("Friend_id");
    need_among(account.town.friends.friends, id);
    if (!heart_waits(account.town.friends, id)) throw not_possible;
    take_heart(account, id);
    return "1";
}

// Sending goes first because some friends only answer. With friends 3 and 4 and nothing exchanged
// yet, both are sent to and both give; the other way round, 3 would give nothing until the next
// request.
std::string exchange_all_hearts(Account& account, const Fields&) {
    const Friends& all = account.town.friends;
    int sent = 0, taken = 0;
    for (const int id : all.friends)
        if (!std::ranges::count(all.hearts_sent, id)) send_heart(account, id), ++sent;
    for (const int id : all.friends)
        if (heart_waits(all, id)) take_heart(account, id), ++taken;
    return join(account.hearts_today, account.hearts, taken, sent);
}

std::string unblock_player(Account& account, const Fields& fields) {
    const int id = fields.number("block_id");
    if (!std::erase_if(account.blocked, [&](const Person& person) { return person.id == id; })) throw not_possible;
    return "1";
}

}  // namespace

// Gives 2 for a friend, 1 for somebody asked and 0 for the rest. Those who ask the player are
// among the rest, so begin_day_of_friends looks for them separately.
int relation_to(const Account& account, int id) {
    const Friends& all = account.town.friends;
    if (!rank_of(id)) return not_a_possible_friend;
    return std::ranges::count(all.friends, id) ? 2 : all.asked.contains(id) ? 1 : 0;
}

// Hearts can be sent anew, and somebody else would like to be a friend.
void begin_day_of_friends(Account& account, int days_passed) {
    constexpr size_t patient_people = 5;
    Friends& all = account.town.friends;
    all.hearts_sent.clear();
    all.hearts_taken.clear();
    // Friends advance on the campaign maps by this count, so days on which the player stayed away
    // have to be included.
    all.days += days_passed;
    // The day alone decides who it is. The remainder runs from 0 to people - 1, and the 1 added
    // makes it a rank. One person is tried, however many days have passed.
    const int somebody = rival(int(account.day * 37 % people) + 1).id;
    const bool known = relation_to(account, somebody) || std::ranges::count(all.asking, somebody);
    // With five requests unanswered no sixth is added, and that day's person is passed over.
    if (!known && all.asking.size() < patient_people) all.asking.push_back(somebody);
}

static const SessionOperations friend_operations = {
    {"stat_get.php", "m_friendlist_New", friend_list},
    {"stat_get.php", "m_friendlist_income_New", who_asks},
    {"stat_get.php", "m_friendlist_outcome_New", who_was_asked},
    {"stat_set.php", "m_addFriend", ask_for_friendship},
    {"stat_set.php", "m_acceptFriend", accept_friend},
    {"stat_set.php", "m_rejectFriend", reject_friend},
    {"stat_set.php", "m_cancelRequestFriend", withdraw_request},
    {"stat_set.php", "m_deleteFriend", end_friendship},
    {"stat_set.php", "m_SendHearth", send_one_heart},
    {"stat_set.php", "m_GetHearth", take_one_heart},
    {"stat_set.php", "m_SendGetAllHearth", exchange_all_hearts},
    {"stat_set.php", "m_UnblockPlayer", unblock_player},
};
// One function serves both maps: the number chooses which progress counts, 0 for the campaign and
// 1 for the elite one.
static const WorldOperations map_operations = {
    {"stat_get.php", "m_friendCampaign_New", friends_on_the_map<0>},
    {"stat_get.php", "m_friendCampaign_elite_New", friends_on_the_map<1>},
};

}  // namespace practice
