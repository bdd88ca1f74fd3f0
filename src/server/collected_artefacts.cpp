// Artefacts that players give up for the collection.
#include "collection/collection.h"
#include "server/operations.h"

namespace practice {

// Moves an artefact from the player's bag into his collection, which holds each combination of
// rarity, upgrade, set and type only once.
static std::string collect_artefact(Account& account, const Fields& fields) {
    constexpr int highest_rarity = 4;
    const Artefact given = take_from_bag(account, fields.number("IdArtifact"));
    const std::array place{given.rarity, given.upgrade, given.set, given.type};
    // Both limits are still allowed themselves: rarity 4 passes and 5 is refused.
    if (given.rarity > highest_rarity || given.upgrade > Collection::highest_collected_upgrade ||
        std::ranges::count(account.artefact_collection, place))
        throw not_possible;
    account.artefact_collection.push_back(place);
    return "1";
}

static const SessionOperations collection_operations = {{"stat_set.php", "m_addCollection", collect_artefact}};

}  // namespace practice
