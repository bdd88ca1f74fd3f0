// The way into the game: version, login, registration, session, and what is asked of all servers at once.
#include "engine/text.h"
#include "server/guilds.h"
#include "server/storage.h"

namespace practice {

namespace {

// Lets a player in and settles which of his games a request may touch. A login or a guest's
// registration gives out a token, which stands for the player on all servers. open_session takes
// it, finds or makes his account on the asked server and gives out a session text. session_account
// then wants both token and session, while token_owner and asking_account are content with the
// token. Mail, password, reset code and session lie in the Player, so all his accounts share them.
constexpr int newest_server = 3;

// The member pointer says what to search by, mail or token. The result points into world.players,
// so it must not be kept while players are added or erased.
Player* find_player(World& world, std::string Player::*secret, const std::string& value) {
    const auto found = std::ranges::find(world.players, value, secret);
    // An empty value finds nobody. Guests have an empty mail, and a login without mail would
    // otherwise meet the first of them.
    return value.empty() || found == world.players.end() ? nullptr : &*found;
}

std::string newest_version(World&, const Fields& fields) { return join(newest_server, fields.newest_client); }

std::string log_in(World& world, const Fields& fields) {
    Player* player = find_player(world, &Player::mail, fields.text("mailPost"));
    // An unknown mail and a wrong password get the same refusal. That an account is blocked is
    // told only after the right password.
    if (!player || !is_password(fields.text("passwordPost"), player->password_hash)) throw unknown_login;
    if (player->blocked) throw account_blocked;
    // Without any account this is the end, and the answer is the token alone. Otherwise the server
    // he last opened a session on follows it.
    const auto latest = std::ranges::max_element(player->accounts, {}, &Account::last_login);
    return latest == player->accounts.end() ? player->token : join(player->token, latest->server);
}

std::string register_guest(World& world, const Fields&) {
    return "KEY:" + (world.players.emplace_back().token = random_text());
}

// Whoever deletes the server's file keeps a token in the game's settings: it begins anew instead of locking him out.
// Once a game has begun here, an unknown token is that of a deleted account.
void restore_lost_player(World& world, const std::string& token) {
    // open_session raises last_id for each new account, so the number differs from that of a fresh
    // World once a game has begun.
    if (world.last_id != World().last_id) return;
    const bool ours = token.size() == 32 && token.find_first_not_of("0123456789abcdef") == std::string::npos;
    // A guest may have registered without opening a session yet. His token is known then, and must
    // not be added twice.
    if (ours && !find_player(world, &Player::token, token)) world.players.emplace_back().token = token;
}

// The first session on a server begins a new game there. The day changes here too, before anything is loaded.
std::string open_session(World& world, const Fields& fields) {
    // Has to come before token_owner, which refuses an unknown token. It may also add a player, so
    // the reference is taken afterwards.
    restore_lost_player(world, fields.text("tokenPost"));
    Player& player = token_owner(world, fields);
    auto account = std::ranges::find(player.accounts, fields.server, &Account::server);
    if (account == player.accounts.end()) {
        const auto& [begins_with, levels_won] = fields.beginning;
        // Inserting can make the old iterator invalid, so the one that insert returns replaces it.
        account = player.accounts.insert(
            account, new_account(fields.server, ++world.last_id, fields.now, account_of(player.mail, begins_with)));
        if (levels_won) win_levels(*account, *levels_won);
    }
    if (account->day < day_number(fields.now)) begin_day(*account, fields.now);
    account->last_login = fields.now;
    // There is one session for each player, not for each server: opening one here ends the one
    // before, wherever it was opened.
    player.session = random_text();
    return join(player.session, fields.newest_client);
}

std::string games_on_all_servers(World& world, const Fields& fields) {
    return std::to_string(newest_server) + "⁐" +
           join_rows(token_owner(world, fields).accounts, [](const Account& account) {
               return join(account.server, account.level, account.avatar, account.last_login, account.frame,
                           account.labyrinth.reputation);
           });
}

// There is no post here: the code comes as a letter within the game. It becomes the new password.
std::string send_reset_code(World& world, const Fields& fields) {
    Player& player = token_owner(world, fields);
    if (player.mail.empty()) throw not_possible;
    const std::string code = random_text().substr(0, 10);
    // Only the hash is kept, and a second request replaces it, so the latest code alone is good.
    // The old password works until reset_password.
    player.reset_code = hash_password(code);
    for (Account& account : player.accounts) add_letter(account, fields.now, "Code: " + code);
    return "1";
}

// The same code again is the password already: the first answer got lost.
std::string reset_password(World& world, const Fields& fields) {
    Player& player = token_owner(world, fields);
    const std::string code = fields.text("codeConfirm");
    if (player.reset_code.empty() && is_password(code, player.password_hash)) return "1";
    if (player.reset_code.empty() || !is_password(code, player.reset_code)) throw not_possible;
    // The hash of the code moves over to the password and leaves reset_code empty, which is how a
    // repeated request is recognised above.
    player.password_hash = std::exchange(player.reset_code, "");
    for (Account& account : player.accounts)
        std::erase_if(account.letters, [&](const Letter& letter) { return letter.theme == "Code: " + code; });
    return "1";
}

constexpr Refusal mail_taken{"Error: mail_taken"}, wrong_password{"Error: wrong_password"},
    unfit_password{"Error: 004"}, unfit_mail{"Error: 007"};

// Both ends belong to the range, 5 and 20. It is asked when a password is chosen, not at login.
bool is_login_password(const std::string& password) {
    return length_in_units(password) >= 5 && length_in_units(password) <= 20;
}

// A guest gets a login.
std::string register_mail(Account&, const Fields& fields) {
    Player& player = *fields.player;
    const std::string mail = fields.player_text("emailPost"), password = fields.text("passwordPost");
    // A mail once set stays: this operation cannot replace it.
    if (!player.mail.empty()) throw not_possible;
    if (length_in_units(mail) < 5 || length_in_units(mail) > 60) throw unfit_mail;
    if (!is_login_password(password)) throw unfit_password;
    if (find_player(*fields.world, &Player::mail, mail)) throw mail_taken;
    player.mail = mail;
    player.password_hash = hash_password(password);
    return "1";
}

std::string change_password(Account&, const Fields& fields) {
    Player& player = *fields.player;
    // A guest has no password to change and gets the same refusal as a wrong old one.
    if (player.mail.empty() || !is_password(fields.text("Old_Pass"), player.password_hash)) throw wrong_password;
    if (!is_login_password(fields.text("New_Pass"))) throw unfit_password;
    player.password_hash = hash_password(fields.text("New_Pass"));
    return "1";
}

// With his games on all servers. A guest has no password: he writes a word instead.
std::string delete_player(Account&, const Fields& fields) {
    const Player& player = *fields.player;
    const std::string written = fields.text("Pass");
    const bool sure =
        player.mail.empty() ? upper(trim(written)) == "DELETE" : is_password(written, player.password_hash);
    if (!sure) throw wrong_password;
    // Guilds are left first, while the accounts still exist.
    for (const Account& account : player.accounts) take_out_of_guild(*fields.world, account);
    // The token is copied into the lambda: erasing moves later players into the gap, and player
    // would then refer to somebody else. Afterwards neither player nor fields.player may be used.
    std::erase_if(fields.world->players, [token = player.token](const Player& one) { return one.token == token; });
    return "1";
}

}  // namespace

Player& token_owner(World& world, const Fields& fields) {
    Player* player = find_player(world, &Player::token, fields.text("tokenPost"));
    if (!player) throw unknown_login;
    if (player->blocked) throw account_blocked;
    return *player;
}

Account& session_account(World& world, Fields& fields) {
    Player& player = token_owner(world, fields);
    const auto account = std::ranges::find(player.accounts, fields.server, &Account::server);
    // A player who never opened a session has an empty one, which must not match an empty field.
    if (player.session.empty() || player.session != fields.text("Session") || account == player.accounts.end())
        throw session_taken_over;
    // The operations on mail, password and deletion read the player from here, as they are handed
    // only his account.
    fields.player = &player;
    return *account;
}

// Asks for no session. PlayerServ goes before Serv when both are sent, and a server where he has
// no account is refused.
Account& asking_account(World& world, const Fields& fields) {
    Player& player = token_owner(world, fields);
    const int server = fields.number(fields.has("PlayerServ") ? "PlayerServ" : "Serv");
    const auto account = std::ranges::find(player.accounts, server, &Account::server);
    if (account == player.accounts.end()) throw not_possible;
    return *account;
}

static const WorldOperations entry_operations = {
    {"stat_get.php", "m_lastVersionServer", newest_version},
    {"login.php", "", log_in},
    {"guest.php", "", register_guest},
    {"session.php", "", open_session},
    {"stat_get.php", "m_playerOtherServer_New", games_on_all_servers},
    {"mail.php", "m_restorePassword", send_reset_code},
    {"mail.php", "m_resetPassword", reset_password},
};
static const SessionOperations login_operations = {
    {"stat_set.php", "m_Registration", register_mail},
    {"stat_set.php", "m_ChangePass", change_password},
    {"stat_set.php", "m_DeleteAcc", delete_player},
};

}  // namespace practice
