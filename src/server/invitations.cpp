// Whom the player has invited, how far they come, and what that brings him; and who has invited him.
#include "engine/numbers.h"
#include "engine/text.h"
#include "player/invitation_steps.h"
#include "server/operations.h"
#include "server/storage.h"

namespace practice {

namespace {

constexpr Refusal no_inviter{"Error: no_inviter"};
constexpr std::string_view code_begin = "FRIEND";
constexpr int most_invited = 6, rewards_of_track = 5, players_of_final_reward = 3;
constexpr int final_rewards = 30, own_rewards = 32;  // where they begin among all

// Which rewards were taken. Then the six players whom one can invite, with 0 for an empty place.
std::string invitations(Account& account, const Fields&) {
    return join(0, account.town.post.rewards_of_invitations,
                join_rows(padded(account.invited, most_invited), [](const Invited& invited) {
                    const Person& person = invited.person;
                    return join(person.id, person.name, person.level, person.avatar, person.server, person.frame,
                                person.reputation, invited.seconds_away, invited.progress);
                }));
}

// The others keep their places, beside which their rewards stand.
std::string forget_invited(Account& account, const Fields& fields) {
    const int id = fields.number("refID");
    for (Invited& invited : account.invited)
        if (id && invited.person.id == id) {
            invited = {};
            return invitations(account, fields);
        }
    throw not_possible;
}

void take_once(Account& account, int reward) {
    if (std::exchange(account.town.post.rewards_of_invitations.at(reward), true)) throw not_possible;
}

// The better half of the tracks has the better gifts. Answers the hero, if it is one.
std::string give_place(Account& account, bool better, int place) {
    const std::vector<int>& gifts = table("invitation_gifts");
    const int gift = 2 * (place + (better ? rewards_of_track : 0));
    const std::string given = give_reward(account, gifts.at(gift), gifts.at(gift + 1));
    return std::string(after_first(given, mark::dash).value_or(""));
}

// "rew_1_2" names a track and the place in it. Told from 0.
std::array<int, 2> asked_reward(const Fields& fields, const char* pattern, int tracks) {
    int track = 0, place = 0;
    if (std::sscanf(fields.text("reward").c_str(), pattern, &track, &place) != 2) throw not_possible;
    if (track < 1 || track > tracks || place < 1 || place > rewards_of_track) throw not_possible;
    return {track - 1, place - 1};
}

Invited invited_at(const Account& account, int place) { return padded(account.invited, most_invited).at(place); }

std::string reward_for_friend(Account& account, const Fields& fields) {
    const auto [track, place] = asked_reward(fields, "rew_%d_%d", most_invited);
    const Invited invited = invited_at(account, track);
    if (invited.person.id != fields.number("RefId") || !has_reached(steps_of_friends, place, invited.progress))
        throw not_possible;
    take_once(account, rewards_of_track * track + place);
    return give_place(account, track >= players_of_final_reward, place);
}

std::string own_reward(Account& account, const Fields& fields) {
    const auto [track, place] = asked_reward(fields, "rew_my_%d_%d", std::size(own_steps));
    if (!rank_of(read_int(account.town.post.inviter).value_or(0))) throw no_inviter;
    if (!has_reached(own_steps[track], place, level_reached(account.campaign))) throw not_possible;
    take_once(account, own_rewards + rewards_of_track * track + place);
    return give_place(account, track > 0, place);
}

// A frame, for three who have come to the end.
std::string final_reward(Account& account, const Fields& fields) {
    const int number = fields.number("number");
    if (number != 1 && number != 2) throw not_possible;
    for (int i = 0; i < players_of_final_reward; ++i)
        if (invited_at(account, players_of_final_reward * (number - 1) + i).progress < steps_of_friends.back())
            throw not_possible;
    take_once(account, final_rewards + number - 1);
    return "1";
}

std::string name_inviter(Account& account, const Fields& fields) {
    std::string& inviter = account.town.post.inviter;
    const std::string code = fields.text("CodeRef");
    const int id = read_int(after_first(code, code_begin).value_or("")).value_or(0);
    if (!rank_of(id) || code != invitation_code(id)) throw unknown_code;
    if (!inviter.empty()) throw not_possible;
    return inviter = std::to_string(id);
}

}  // namespace

std::string invitation_code(int id) { return std::string(code_begin) + std::to_string(id); }

bool has_final_reward(const Account& account, int number) {
    return account.town.post.rewards_of_invitations.at(final_rewards + number - 1);
}

void close_invitation(Account& account) {
    std::string& inviter = account.town.post.inviter;
    if (account.level == last_level_of_invitation && inviter.empty()) inviter = "0";
}

// And another comes along while a place is free. The last three places open with the frame that the first three earn.
void let_invited_players_play(Account& account) {
    constexpr int levels_a_day = 15, first_rank = 120, ranks_of_place = 7;
    for (Invited& invited : account.invited)
        if (invited.person.id) invited.progress = sum(invited.progress, levels_a_day);
    const int places = has_final_reward(account, 1) ? most_invited : players_of_final_reward;
    account.invited = padded(account.invited, most_invited);
    const auto free = std::ranges::find(account.invited, 0, [](const Invited& invited) { return invited.person.id; });
    const int place = int(free - account.invited.begin());
    if (place < places)
        *free = {rival(first_rank + ranks_of_place * place + int(account.day % ranks_of_place)), 3600, 0};
}

static const SessionOperations invitation_operations = {
    {"stat_get.php", "m_checkRef", invitations},           {"stat_get.php", "m_DeleteRef", forget_invited},
    {"stat_set.php", "m_activateRef", name_inviter},       {"stat_set.php", "m_GetRewardReferral", reward_for_friend},
    {"stat_set.php", "m_GetRewardReferralMy", own_reward}, {"stat_set.php", "m_GetRewardReferralFinal", final_reward},
};

}  // namespace practice
