// Artefacts are forged into better ones or taken apart.
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/experience_table.h"
#include "items/disassembly.h"
#include "server/battle.h"
#include "server/chat.h"
#include "server/storage.h"

namespace practice {

namespace {

std::vector<Artefact> give_away(Account& account, std::string_view ids) {
    std::vector<Artefact> given;
    for (const std::string_view id : split(ids, mark::dash))
        given.push_back(take_from_bag(account, read_int(id).value_or(0)));
    return given;
}

// What goes in decides what comes out: of ten, each gives it its type with a chance of one in ten, and so its class.
std::string forge(Account& account, const Fields& fields) {
    constexpr size_t needed = 10;
    // Chosen while the ingredients are still in the bag and hold their ids.
    const int id = next_artefact_id(account);
    const std::vector<Artefact> given = give_away(account, fields.text("Items"));
    const int rarity = given.front().rarity + 1;
    const bool alike = std::ranges::all_of(given, [&](auto& art) { return art.rarity == rarity - 1; });
    const std::vector<int>& costs = experience().artefact_forging_cost;  // by rarity from 2 on
    // rarity is already that of the result, so ten of rarity 1 cost costs[0]. With five costs, 6
    // would be the highest rarity that can be forged.
    if (given.size() != needed || !alike || rarity - 2 >= std::ssize(costs)) throw not_possible;
    pay(account.gold, costs[rarity - 2]);

    // Type and class bonus are drawn separately and may come from two different ingredients.
    Artefact& forged = make_artefact(account, id, any_of(given).type, rarity);
    forged.class_bonus = any_of(given).class_bonus;
    ++forged.root_level;  // better than what the player finds
    constexpr int mythic = 6;
    if (forged.rarity == mythic) tell_everybody(account, fields, {"5", join(forged.type), join(forged.set)});
    return join(forged.id, forged.set, forged.type, forged.rarity, forged.class_bonus, formatted("{0}", forged.value),
                forged.root_level);
}

int ingots_of(const Artefact& artefact) {
    const std::vector<int>& row = table("disassembly");
    // The sixth number for ingots stands at the end of the row, behind the four bonuses. at()
    // throws if the row is too short.
    return returned_ingots({.ingots = {row.at(0), row.at(1), row.at(2), row.at(3), row.at(4), row.at(9)},
                            .bonuses = {row.at(5), row.at(6), row.at(7), row.at(8)}},
                           artefact.rarity, artefact.upgrade);
}

std::string take_apart(Account& account, std::string_view ids) {
    int ingots = 0;
    // The artefacts are already out of the bag here; their ingots are added up and paid in one
    // sum.
    for (const Artefact& artefact : give_away(account, ids)) ingots += ingots_of(artefact);
    earn(account.items["Ingot"], ingots);
    return std::to_string(ingots);
}

std::string take_one_apart(Account& account, const Fields& fields) {
    return take_apart(account, fields.text("IdArtifact"));
}

std::string take_many_apart(Account& account, const Fields& fields) {
    const std::string ids = fields.text("Value");
    // The game's list ends with a dash, which is cut off here so that no empty id follows the last
    // one. Text without a dash is used whole. ids must stay a variable, because the views passed
    // on point into it.
    return take_apart(account, before_last(ids, mark::dash).value_or(ids));
}

}  // namespace

static const SessionOperations workshop_operations = {
    {"blacksmith.php", "m_createItem", forge},
    {"stat_set.php", "m_DisassembleArt", take_one_apart},
    {"stat_set.php", "m_StartMassDismantle", take_many_apart},
};

}  // namespace practice
