// Reads the designer's files of the practice server, and keeps its state.
#pragma once

#include <filesystem>

#include "server/account.h"

namespace practice {

// The designer's texts stand among an answer's fields: one that would break it throws with its place.
void check_texts(const std::filesystem::path& folder);

// The state kept in the file; the practice accounts alone when there is none yet. A file that can't be read is set
// aside, and they begin anew.
World load_world(const std::string& file);

// Puts the new state in the old one's place. A crash on the way leaves the old one whole.
void save_world(const World& world, const std::string& file);
// The same for any file. A full disk refuses the request.
void save_file(const std::filesystem::path& file, std::string_view bytes);

// What a player owns who enters for the first time, from data/server/accounts: "new" has next to nothing, "rich" much.
Account new_account(int server, int id, int64_t now, const std::string& name = "rich");
// Logins that are there from the start lead to the rich one.
std::string account_of(const std::string& mail, const std::string& otherwise);

// A row of numbers that is the same for every player, from data/server/tables.json.
const std::vector<int>& table(const std::string& name);

// 32 letters and digits that nobody can guess.
std::string random_text();

std::string hash_password(const std::string& password);
bool is_password(const std::string& password, const std::string& hash);

}  // namespace practice
